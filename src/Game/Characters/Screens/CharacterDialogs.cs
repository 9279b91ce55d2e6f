namespace Gildenrow;

/// <summary>Presents somebody whom the player has just won over.</summary>
public abstract class NewAbstractCharacterDialog : DialogBase
{
    [Seam("shows nothing; the caller goes on")]
    public virtual void Setup(AbstractCharacter abstractCharacter, Action? onAnimationComplete) => onAnimationComplete?.Invoke();
}

public class NewCharacterDialog : NewAbstractCharacterDialog;

public class NewRepeaterCharacterDialog : NewAbstractCharacterDialog;

public class NewCostumeDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Show(CostumeData costumeData) { }
}

/// <summary>Somebody of the player's own, with their next upgrade.</summary>
public class UpgradeCharacterCardDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Show(AbstractCharacter abstractCharacter) { }
}

/// <summary>Tells where the cards come from that daze coins can't buy.</summary>
public class LegendaryCardUpgradeDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(IUpgradeable upgradeable) { }
}

/// <summary>Everything that makes a business or a character better.</summary>
public class BonusListingDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(IUpgradeable upgradeable, UserData.Content contentMode) { }
}

/// <summary>What a character or a costume does, for those who may not have it yet.</summary>
public class CharacterInfoDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(AbstractCharacterData abstractCharacterData, UserData.Content contentMode) { }

    [Seam("shows nothing")]
    public void Setup(CostumeData costume, UserData.Content contentMode) { }
}

public class ShardInfoDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(Shard shard, UserData.Content contentMode) { }
}

/// <summary>An amount of one thing has become an amount of another.</summary>
public class ConversionDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(string title, string description, ConversionResult conversionResult) { }
}

public class TimeSkipShardConversionDialog : ConversionDialog
{
    [Seam("shows nothing")]
    public void Setup(string title, string description, IShardData shardData, TimeSkipShardFallback fallbackData) { }
}
