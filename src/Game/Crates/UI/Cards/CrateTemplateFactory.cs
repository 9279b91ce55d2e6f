/*
 * Chooses a template by the reward's type and its data, creates the card and sets it up for the
 * current content mode. GenerateCard calls MakeCard, which passes on to a helper for money,
 * counted stacks, unlocks or avatars. When nothing fits, the result is null after a logged error,
 * so callers have to handle a missing card. The switches for badge, info icon and progress display
 * apply to the cards that this factory makes.
 */
namespace Gildenrow;

/// <summary>Makes the card of a reward. Random rewards have none before they are resolved.</summary>
public class CrateTemplateFactory : CardFactory<CrateItemDataBase>
{
    AssetReferenceTemplate _currencyCardTemplate = new(), _avatarCardTemplate = new(),
        _characterCrateTemplate = new(), _repeaterCrateTemplate = new(), _costumeCrateTemplate = new(),
        _characterCardCrateTemplate = new(), _repeaterCardCrateTemplate = new(), _costumeCardCrateTemplate = new(),
        _businessCardCrateTemplate = new(), _characterUnlockShardCardTemplate = new(), _timeSkipShardCardTemplate = new();
    /// <summary>
    /// The content mode below counts only while it is forced; otherwise the player's current mode
    /// is asked for on each call.
    /// </summary>
    bool _forceContentMode = false, _newNotificationState = true, _infoIconState = true;
    UserData.Content _contentMode = UserData.Content.None;

    public CardProgressDisplayMode cardProgressDisplayMode = CardProgressDisplayMode.PROGRESS_BAR;
    /// <summary>
    /// Used for unlocks of characters, repeaters and costumes alike; counted cards and shards use
    /// the mode above.
    /// </summary>
    public CardProgressDisplayMode characterProgressDisplayMode = CardProgressDisplayMode.NONE;

    public UserData.Content GetContentMode() => _forceContentMode ? _contentMode : UserDataService.instance.contentMode;

    /// <summary>
    /// The parent is ignored: the caller has to place the returned card itself.
    /// </summary>
    public override SceneObject? GenerateCard(CrateItemDataBase data, SceneObject? parent) => GenerateCard(data);

    public override SceneObject? GenerateCard(CrateItemDataBase data)
    {
        var card = MakeCard(data);
        if (card == null)
            Log.Error($"No card can show the {data.GetCrateContentType()} of {data.GetType().Name} {data.name}");
        return card?.sceneObject;
    }

    /// <summary>
    /// The patterns also demand the data behind an item, so a character item without characterData
    /// falls through to null like an unknown type. An avatar needs its template as well.
    /// </summary>
    CardDisplayBase? MakeCard(CrateItemDataBase item) => item switch
    {
        CurrencyCrateItemData => MakeMoney(item),
        CardCrateItemData cards => MakeCards(cards),
        CharacterCrateItemData { characterData: { } person } => MakeUnlock(_characterCrateTemplate, person),
        RepeaterCrateItemData { repeaterData: { } repeater } => MakeUnlock(_repeaterCrateTemplate, repeater),
        CostumeCrateItemData { costumeData: { } costume } => MakeUnlock(_costumeCrateTemplate, costume),
        ShardCrateItemData { shard: { } shard } => WithInfoIcon(MakeStack(TemplateOf(shard.shardData), item, shard)),
        AvatarCrateItemData { avatarData: { } avatar } when _avatarCardTemplate.asset is { } template => MakeAvatar(template, avatar),
        _ => null,
    };

    CurrencyPileCardDisplay MakeMoney(CrateItemDataBase item)
    {
        var card = Stage.Create<CurrencyPileCardDisplay>(_currencyCardTemplate.asset!);
        card.Setup(item.GetCurrencyType(), item.generatedQuantity, GetContentMode());
        return card;
    }

    /// <summary>
    /// An item may resolve to different things depending on the content mode. The first lookup that
    /// finds something decides the template, in the order character, repeater, costume, business;
    /// if none does, the result is null.
    /// </summary>
    UpgradableCardDisplay? MakeCards(CardCrateItemData item)
    {
        var content = GetContentMode();
        return item.GetCharacterData(content) is { } person ? MakeStack(_characterCardCrateTemplate, item, person)
            : item.GetRepeaterData(content) is { } repeater ? MakeStack(_repeaterCardCrateTemplate, item, repeater)
            : item.GetCostumeData(content) is { } costume ? MakeStack(_costumeCardCrateTemplate, item, costume)
            : item.GetBusinessData(content) is { } business ? MakeStack(_businessCardCrateTemplate, item, business)
            : null;
    }

    /// <summary>
    /// An unsupported kind of shard throws here, unlike an unsupported item, which ends as null
    /// with a logged error. A new kind needs a template and a case.
    /// </summary>
    AssetReferenceTemplate TemplateOf(IShardData shard) => shard switch
    {
        IAbstractCharacterUnlockShardData => _characterUnlockShardCardTemplate,
        ITimeSkipShardData => _timeSkipShardCardTemplate,
        _ => throw new NotImplementedException(
            $"{nameof(CrateTemplateFactory)} does not support the shard type of the crate reward: {shard.GetType().Name}"),
    };

    /// <summary>
    /// Serves cards and shards. The count loses any fraction in the cast, so 2.5 becomes 2. The
    /// info icon is left to the caller: shards get it through WithInfoIcon, cards don't.
    /// </summary>
    UpgradableCardDisplay MakeStack(AssetReferenceTemplate template, CrateItemDataBase item, IProgressData data)
    {
        var card = Stage.Create<UpgradableCardDisplay>(template.asset!);
        card.stackCount = (int)item.generatedQuantity;
        card.Setup(data, cardProgressDisplayMode, GetContentMode());
        return card;
    }

    /// <summary>
    /// An unlock comes once, so no stack count is set; it can carry the badge for new things
    /// instead.
    /// </summary>
    UpgradableCardDisplay MakeUnlock(AssetReferenceTemplate template, IProgressData data)
    {
        var card = Stage.Create<UpgradableCardDisplay>(template.asset!);
        card.showNewBadge = _newNotificationState;
        card.Setup(data, characterProgressDisplayMode, GetContentMode());
        return WithInfoIcon(card);
    }

    /// <summary>
    /// Sets the icon on or off by this factory's own setting and returns the same card, so that it
    /// can wrap a call. CardGroupRenderer may overrule it afterwards.
    /// </summary>
    UpgradableCardDisplay WithInfoIcon(UpgradableCardDisplay card)
    {
        card.SetInfoIconVisibility(_infoIconState);
        return card;
    }

    /// <summary>
    /// Takes the template itself, since MakeCard has already checked that it is there.
    /// </summary>
    AvatarCardDisplay MakeAvatar(Template template, AvatarData avatar)
    {
        var card = Stage.Create<AvatarCardDisplay>(template);
        card.Setup(avatar);
        card.SetNewNotificationState(_newNotificationState);
        return card;
    }
}
