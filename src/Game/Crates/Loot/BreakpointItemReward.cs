/*
 * Fills and flies the badges whose goal is a HUD button, with icon, backing and goal supplied by
 * subclasses. A breakpoint enters through Setup and OnSetup. SetupFromEventReward serves rewards
 * without a step, so no offset is cleared when such a badge ends.
 */
namespace Gildenrow;

/// <summary>The badge of an item reward, which flies to a HUD button. Also used outside breakpoints.</summary>
public abstract class BreakpointItemReward : BreakpointRewardBase
{
    const float DelayOfPresents = 0.25f;

    protected Image _iconImage = null!, _cardBackImage = null!;
    Action? _glow;

    protected override string triggerId => "BREAKPOINT CARD CONSTRUCT: " + _sequence?.crateReward?.GetRewardName();

    protected override void OnSetup(BreakpointSequenceData sequence) => Show(sequence.rewardAmount, sequence.crateReward!);

    public void SetupFromEventReward(double quantity, CrateItemDataBase crateItemData)
    {
        // Has to be set before CreateTrigger, which reads the delay when it starts the timer.
        _actionDelay = DelayOfPresents;
        CreateTrigger();
        Show(quantity, crateItemData);
    }

    void Show(double quantity, CrateItemDataBase item)
    {
        _amountText.text = CountOf(quantity);
        _iconImage.sprite = IconOf(item);
        _cardBackImage.sprite = BackingOf(item);
        (var goal, _glow) = TargetOf(item);
        // Without a button the badge heads for the world origin.
        _moveTowardsPosition = goal?.worldPosition ?? default;
    }

    protected abstract Sprite? IconOf(CrateItemDataBase item);
    protected abstract Sprite? BackingOf(CrateItemDataBase item);
    protected abstract (Placement? goal, Action glow) TargetOf(CrateItemDataBase item);

    protected override void OnNearlyThere()
    {
        _glow?.Invoke();
        UISounds.Play(sounds => sounds.cardHittingHUD);
    }
}
