/*
 * Holds the badges for currencies, cards and shards, all driven by the base class: a timer starts,
 * the badge is filled, and on the trigger it flies to the HUD. Cash leaves this path and hands its
 * step to a LootExplosion. Cards and shards share BreakpointItemReward, which asks them for an
 * icon, a backing and a goal. A badge releases its step when it is destroyed, unless the step has
 * been handed on before.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Money. Cash bursts into notes, the others fly to their purse.</summary>
public sealed class BreakpointCurrencyReward : BreakpointRewardBase
{
    float _insetPixels = 20;
    Image _currencyImage = null!;
    bool _useAltCurrencyImage;
    UserData.Currency _currency;

    /// <summary>
    /// Evaluated while the base class creates the trigger, which is before OnSetup has filled
    /// _currency, hence the look at the step.
    /// </summary>
    protected override string triggerId => $"BREAKPOINT {(_sequence!.rewardIsIdleCurrency ? "CASH" : "LIQUOR")} CONSTRUCT";

    /// <summary>
    /// Looked up when the badge bursts or arrives and not during setup. A currency without a bar in
    /// this list throws.
    /// </summary>
    ICurrencyBar? purse => _currency switch
    {
        UserData.Currency.Cash => HudManager.instance.idleCurrencyBar,
        UserData.Currency.Liquor => HudManager.instance.softCurrencyBar,
        UserData.Currency.DazeVodaz => HudManager.instance.hardCurrencyBar,
        _ => throw new NotImplementedException($"{_currency} has no purse"),
    };

    protected override void OnSetup(BreakpointSequenceData sequence)
    {
        _currency = sequence.crateReward!.GetCurrencyType();
        var amount = sequence.rewardAmount;
        // Idle currency may be large and is shortened with up to three decimals; the others are
        // truncated, so 7.8 shows 7.
        var number = sequence.rewardIsIdleCurrency
            ? FormattingUtilities.GetFormattedNumber(amount, includeSymbol: false, decimalPlaces: 3)
            : Math.Truncate(amount).ToString("F0", System.Globalization.CultureInfo.InvariantCulture);
        var symbol = FormattingUtilities.GetSymbol(amount, true);
        _amountText.text = symbol == "" ? number : $"{number} <size=60%>{symbol}</size>";
        var settings = DataManager.instance.coreConfigurationData;
        _currencyImage.sprite = _useAltCurrencyImage
            ? settings.GetAltCurrencySpriteFromCurrency(_currency) : settings.GetCurrencySpriteFromCurrency(_currency);
        var hud = HudManager.instance;
        // Idle currency gets the position of the hard currency bar too, but it bursts in place and
        // does not use it.
        var icon = _currency == UserData.Currency.Liquor ? hud.softCurrencyBar?.softCurrencyIcon : hud.hardCurrencyBar?.hardCurrencyIcon;
        _moveTowardsPosition = icon?.worldPosition ?? default;
        KeepInside();
    }

    /// <summary>
    /// Each term is how far the badge sticks out on one side, and zero if it does not. With edge 8,
    /// an area from 7 to 10 gives 0 - 2, so it moves left by 2 and ends at 8.
    /// </summary>
    void KeepInside()
    {
        var area = placement.worldRect;
        var edge = Screen.ToWorld(Screen.size).X - _insetPixels / Screen.UnitsPerWorld;
        placement.worldPosition += new Vector2(Math.Max(0, -edge - area.xMin) - Math.Max(0, area.xMax - edge), 0);
    }

    protected override void OnTriggerComplete()
    {
        // A missing step fails this pattern as well and goes to the base class.
        if (_sequence is not { rewardIsIdleCurrency: true } step)
        {
            base.OnTriggerComplete();
            return;
        }
        var from = placement.worldPosition;
        // The step keeps the explosion so that InterruptSequence can land the notes early. The
        // first flag is off, so no income event is sent, and the offset flag says that the amount
        // is granted already.
        step.explosion = LootExplosion.Explode(LootType.cash, step.rewardAmount, new(from.X, from.Y, 0, "Products"), new(false, "", ""),
            new(true, CurrencyOffset.NO_GROUP_ID), null, step.GetExplosionCompleteListener(), step.GetAllLootCollectedAction());
        purse?.PlayGlow();
        // The notes carry the money from here.
        _sequence = null;
        // Destroying the badge leads to InterruptSequence and so to onComplete. With the step set
        // to null above, that leaves the offset and the step's place in the service alone.
        sceneObject.Destroy();
    }

    protected override void OnNearlyThere() => purse?.PlayGlow();

    /// <summary>
    /// Reached only by badges that fly, as a bursting one is destroyed before it could land.
    /// </summary>
    protected override void OnLanded() =>
        UISounds.Play(sounds => _currency == UserData.Currency.Liquor ? sounds.liquorHittingWallet : sounds.dazeVodazHittingWallet);
}

/// <summary>What flies to a button of the HUD; also outside of a milestone.</summary>
public abstract class BreakpointItemReward : BreakpointRewardBase
{
    const float DelayOfPresents = 0.25f;

    protected Image _iconImage = null!, _cardBackImage = null!;
    Action? _glow;

    /// <summary>
    /// After SetupFromEventReward there is no step, and the id is only the text before it.
    /// </summary>
    protected override string triggerId => "BREAKPOINT CARD CONSTRUCT: " + _sequence?.crateReward?.GetRewardName();

    protected override void OnSetup(BreakpointSequenceData sequence) => Show(sequence.rewardAmount, sequence.crateReward!);

    public void SetupFromEventReward(double quantity, CrateItemDataBase crateItemData)
    {
        // The shorter delay counts only if it is set before the trigger is created.
        _actionDelay = DelayOfPresents;
        CreateTrigger();
        Show(quantity, crateItemData);
    }

    /// <summary>
    /// Both ways in meet here. The goal is read once, so a button that moves later is not followed.
    /// </summary>
    void Show(double quantity, CrateItemDataBase item)
    {
        _amountText.text = CountOf(quantity);
        _iconImage.sprite = IconOf(item);
        _cardBackImage.sprite = BackingOf(item);
        (var goal, _glow) = TargetOf(item);
        _moveTowardsPosition = goal?.worldPosition ?? default;
    }

    protected abstract Sprite? IconOf(CrateItemDataBase item);
    protected abstract Sprite? BackingOf(CrateItemDataBase item);
    protected abstract (Placement? goal, Action glow) TargetOf(CrateItemDataBase item);

    protected override void OnNearlyThere()
    {
        // Runs shortly before the badge arrives, so glow and sound overlap with the end of the
        // flight.
        _glow?.Invoke();
        UISounds.Play(sounds => sounds.cardHittingHUD);
    }
}

public sealed class BreakpointCardReward : BreakpointItemReward
{
    /// <summary>
    /// Only businesses take their picture from a skin; other items bring their own reward icon.
    /// </summary>
    protected override Sprite? IconOf(CrateItemDataBase item) => item.GetProgressData() is BusinessData business
        ? DataManager.instance.GetSkin(business)?.smallIconSprite
        : item.GetRewardIcon();

    protected override Sprite? BackingOf(CrateItemDataBase item) =>
        DataManager.instance.coreConfigurationData.GetCardBackingMiniForRarity(TypeOf(item), item.GetRarity());

    /// <summary>
    /// Falls back to Character, which then also selects the character button and its glow.
    /// </summary>
    static UpgradeableType TypeOf(CrateItemDataBase item) =>
        item.GetProgressData()?.GetAssociatedUpgradeableType() ?? UpgradeableType.Character;

    protected override (Placement? goal, Action glow) TargetOf(CrateItemDataBase item)
    {
        var hud = HudManager.instance;
        var type = TypeOf(item);
        return (hud.GetScreenButtonTransfromForUpgradeableType(type),
            type == UpgradeableType.Business ? hud.PlayBusinessButtonGlow : hud.PlayCharacterButtonGlow);
    }
}

/// <summary>
/// Unlike a card, a shard leaves the choice of button and glow to the HUD, which gets the shard
/// itself.
/// </summary>
public sealed class BreakpointShardReward : BreakpointItemReward
{
    protected override Sprite? IconOf(CrateItemDataBase item) => item.GetRewardIcon();

    protected override Sprite? BackingOf(CrateItemDataBase item) =>
        DataManager.instance.coreConfigurationData.GetCardBackingMiniForCrateItemData(item, UserData.Content.Permanent);

    protected override (Placement? goal, Action glow) TargetOf(CrateItemDataBase item)
    {
        // Needs a ShardCrateItemData with its shardData present; another kind of item throws at
        // the cast.
        var shard = ((ShardCrateItemData)item).shardData!;
        return (HudManager.instance.GetScreenButtonTransformForShard(shard), HudManager.instance.GetScreenButtonGlowActionForShard(shard));
    }
}
