using System.Globalization;

namespace Gildenrow;

/// <summary>The values that a card shows for a character, costume, business or kind of shard, read from one content's progress.</summary>
public sealed class CardModel
{
    readonly IAbstractCharacterUnlockShardData? _shards;
    readonly UserData.Content _content;
    readonly bool _isVeiled;
    List<CostumeData>? _wardrobe;

    /// <param name="asInCollection">Hides the rarity and influence of locked characters, and shows their shards instead.</param>
    public CardModel(IProgressData data, UserData.Content content, bool asInCollection = false)
    {
        (this.data, _content) = (data, content);
        progress = UserData.current?.GetUserProgressDataFromContent(content);
        character = data switch
        {
            CostumeData costume => UserDataService.instance.GetAbstractCharacterDataFromCostumeData(costume, content),
            Shard { shardData: IAbstractCharacterUnlockShardData shards } => shards.unlockAbstractCharacterData,
            _ => data as AbstractCharacterData,
        };
        if (data is Shard shard)
        {
            _shards = shard.shardData as IAbstractCharacterUnlockShardData;
            return;
        }
        owned = progress?.GetUpgradeableFromData(data.GetAssociatedUpgradeableType(), data);
        _isVeiled = asInCollection && owned == null && data is AbstractCharacterData;
        if (_isVeiled)
            _shards = character!.shardData;
    }

    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;
    static BadgeNotificationService? badges => BadgeNotificationService.current;

    public IProgressData data { get; }
    public UserProgressData? progress { get; }

    /// <summary>The player's instance of the data; null when it isn't owned, and for shards.</summary>
    public IUpgradeable? owned { get; }

    /// <summary>The character that the card shows; for a costume its wearer, for shards the one they unlock.</summary>
    public AbstractCharacterData? character { get; }

    public string name => data.GetDisplayName().ToUpperInvariant();
    public int level => owned?.GetUpgradeLevel() ?? 0;

    /// <summary>Default costumes have no cards of their own.</summary>
    public bool hasCards => data is Shard || owned != null && data != character?.defaultCostume;

    // True when the card counts shards towards an unlock instead of cards towards an upgrade.
    public bool isWonWithShards => _shards != null && (data is Shard || ShardService.GetShardCount(_shards) > 0);
    public Shard? shard =>
        data as Shard ?? (_shards == null ? null : ServiceLocator.instance.GetService<ShardService>()?.GetShard(_shards));

    public int ownedCards => data is Shard held ? ShardService.GetShardCount(held.shardData)
        : _shards != null ? ShardService.GetShardCount(_shards)
        : owned?.GetNumberOfOwnedCards() ?? 0;

    public int requiredCards => _shards != null ? ShardUtilities.GetRequiredShards(_shards) : owned?.GetUpgradeCosts()?.cards ?? 0;

    public float GetProgress(float count) => requiredCards > 0 ? Math.Clamp(count / requiredCards, 0, 1) : 1;

    public string GetCount(float count)
    {
        if (requiredCards > 0)
            return $"{(int)count}/{requiredCards}";
        return owned != null ? UILocalizationSettings.main.complete : ((int)count).ToString(CultureInfo.InvariantCulture);
    }

    public ItemRarity rarity => data.GetRarity();
    public bool hasRarity => data is not Shard && !_isVeiled && data != character?.defaultCostume;

    public string rarityName => _content == UserData.Content.TimeLimitedEvent
        ? EventCommonLocalizationSettings.main.eventString
        : UILocalizationSettings.main.GetRarityString(rarity);

    public Sprite? backing => data is Shard || isWonWithShards ? shard?.GetCardBacking()
        : _isVeiled ? settings.GetPermanentModeCardBackingForRarity(UpgradeableType.Character, ItemRarity.None)
        : settings.GetCardBackingForRarity(data.GetAssociatedUpgradeableType(), rarity, _content);

    /// <summary>The corner icon: what a character influences, or the head of a costume's wearer.</summary>
    public Sprite? kind => !hasRarity || character == null ? null
        : data is CostumeData ? character.defaultHeadSprite
        : settings.artConfigurationData.GetCharacterInfluenceIcon(character, _content);

    public int extraCostumes => UserData.current?.permanentSeasonNumber >= settings.minSeasonForCostumes ? wardrobe.Count : 0;

    /// <summary>One of the person's costumes is still unseen.</summary>
    public bool hasNewCostume => wardrobe.Exists(costume =>
        badges?.IsNewCostume(progress?.GetUpgradeableFromData(UpgradeableType.Costume, costume) as Costume) == true);

    // The person's own costumes but the default one.
    List<CostumeData> wardrobe => _wardrobe ??= (data as AbstractCharacterData)?.GetAllUnlockedNonDefaultCostumeData() ?? [];

    /// <summary>The season that unlocks the character; null in an event, and once that season is past.</summary>
    public int? unlockSeason =>
        _content == UserData.Content.Permanent && character?.unlockSeason >= UserData.current?.seasonIndex ? character.unlockSeason : null;

    public bool isNew => owned switch
    {
        Character person => badges?.IsNewCharacter(person),
        Repeater repeater => badges?.IsNewRepeater(repeater),
        Costume costume => badges?.IsNewCostume(costume),
        _ => _shards != null && badges?.IsNewShard(ShardCurrencyOf(_shards)) == true,
    } ?? false;

    public void MarkSeen()
    {
        switch (owned)
        {
            case Character person:
                badges?.ResetNewCharacterFlag(person);
                break;
            case Repeater repeater:
                badges?.ResetNewRepeaterFlag(repeater);
                break;
            case Costume costume:
                badges?.ResetNewCostumeFlag(costume);
                break;
            default:
                if (_shards != null && ShardCurrencyOf(_shards) is { } shards)
                    badges?.ResetNewShardFlag(shards);
                break;
        }
    }

    static ShardCurrency? ShardCurrencyOf(IShardData data) => UserData.current?.shardCurrencies.GetShardCurrency(data.GetShardType());

    /// <summary>True when the player can pay for the unlock, the next level, or the next level of one of the costumes.</summary>
    public bool isAffordable => owned == null
        ? ServiceLocator.instance.GetService<ShardService>()?.CanUnlockAbstractCharacter(_shards) == true
        : IsPayable(owned) || owned is Character && wardrobe.Exists(costume =>
            progress!.GetUpgradeableFromData(UpgradeableType.Costume, costume) is { } worn && IsPayable(worn));

    static bool IsPayable(IUpgradeable upgradeable) => UserData.current!.CanAffordUpgrade(upgradeable);
}
