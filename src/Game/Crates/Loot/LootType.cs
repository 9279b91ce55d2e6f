/*
 * Defines what a kind of loot must be able to do: grant its payload, release an offset, and split
 * into sprites for the flight. Subclasses supply those steps, while the base holds the display
 * data, the rules for merging payloads and the lookup of the HUD target. The static properties
 * choose the asset for the content being played.
 */
namespace Gildenrow;

/// <summary>A kind of flying reward.</summary>
public abstract class LootType : DataAsset
{
    LocalizableString? _displayName;
    int _desiredSpriteCount;
    Sprite? _displaySprite;

    public string? displayName => _displayName;
    public int desiredSpriteCount => _desiredSpriteCount;
    public Sprite? displaySprite => _displaySprite;
    public virtual float lootFactor => 1;

    static LootConfigurationSettings settings => DataManager.instance.lootConfigurationData;

    public static LootType? cash => OfContent(settings.cashType, theme => theme.cashLootType);
    public static LootType? liquor => OfContent(settings.liquorType, theme => theme.liquorLootType);
    public static LootType? dazevodaz => settings.dazevodazType;
    public static LootType? card => settings.cardType;
    public static LootType GetLootType(string name) => settings.GetLootType(name);

    public virtual bool CanCombine(LootPayload? amountOrData, LootPayload? otherAmountOrData) =>
        amountOrData is not (null or LootCardData) && otherAmountOrData is not (null or LootCardData);
    /// <summary>
    /// Adds the amounts only, so ask CanCombine first: 5 and 7 become 12, but two card payloads
    /// would lose their dataAsset.
    /// </summary>
    public virtual LootPayload Combine(LootPayload amountOrData, LootPayload otherAmountOrData) =>
        amountOrData.amount + otherAmountOrData.amount;
    public virtual string GetListingDescription(LootPayload amountOrData) =>
        string.Format(System.Globalization.CultureInfo.InvariantCulture, "{0:0}", amountOrData.amount);

    public abstract void Give(LootPayload amountOrData, UserData.Content contentMode);
    public abstract void RemoveOffset(LootPayload amountOrData, int groupId);
    public abstract AudioClip? GetCollectedSound();
    public abstract List<LootSprite> GetSprites(LootPayload amountOrData, int maxSpriteCount);

    public ILootTarget? GetLootTarget() => LootHudManager.current?.GetTarget(this)?.Get<ILootTarget>();

    /// <summary>
    /// An event without theme settings gives null rather than the permanent asset, so callers of
    /// cash and liquor must expect null.
    /// </summary>
    static LootType? OfContent(LootType? permanent, Func<EventThemeSettings, LootType?> pick) => UserDataService.instance.contentMode switch
    {
        UserData.Content.Permanent => permanent,
        UserData.Content.TimeLimitedEvent => DataManager.instance.limitedTimeContent?.themeSettings is { } theme ? pick(theme) : null,
        _ => null,
    };
}

/// <summary>
/// The amount is what one sprite of this rank stands for; SpriteRankLootType divides by it, so it
/// must not be zero.
/// </summary>
public class LootTypeSpriteRank
{
    Sprite? _sprite;
    double _amount = 1;

    public Sprite? sprite => _sprite;
    public double amount => _amount;
}

/// <summary>What one flying piece carries.</summary>
public sealed record LootSprite(LootType lootType, Sprite? sprite, LootPayload amountOrData);
