namespace Gildenrow;

/// <summary>Shows a reward that was granted already.</summary>
public interface IRewardPresentation
{
    /// <param name="onComplete">Called once, when the show is over; never by that of season-pass points, for which nobody waits.</param>
    void Play(Action? onComplete);

    /// <summary>Whether it may also play on top of an open dialog.</summary>
    bool IsSafeToPlayAnywhere();
}

public sealed class RewardPresentation(bool isSafeToPlayAnywhere, Action<Action?> play) : IRewardPresentation
{
    public void Play(Action? onComplete) => play(onComplete);
    public bool IsSafeToPlayAnywhere() => isSafeToPlayAnywhere;

    /// <summary>
    /// For event milestones, ranks and credits: unlocks and avatars are revealed after a pause, everything else flies to the HUD.
    /// </summary>
    public static IRewardPresentation ForEvent(CrateItemDataBase item) => item switch
    {
        CostumeCrateItemData => new RewardPresentation(true, done => RewardShows.AfterPause(item, done)),
        UnlockCrateItemData or AvatarCrateItemData => new RewardPresentation(false, done => RewardShows.AfterPause(item, done)),
        _ => WithQuantity(true, item, RewardShows.Fly),
    };

    /// <summary>For login rewards: unlocks and avatars are shown at once, everything else on a card.</summary>
    public static IRewardPresentation ForLogin(CrateItemDataBase item) => item switch
    {
        UnlockCrateItemData => new RewardPresentation(item is CostumeCrateItemData, done => RewardShows.AtOnce(item, done)),
        AvatarCrateItemData avatar => new RewardPresentation(true, done => RewardShows.ShowAvatar(avatar, done)),
        _ => WithQuantity(true, item, RewardShows.ShowCard),
    };

    /// <summary>For the season pass, whose dialog is hidden during every show but that of currencies and points.</summary>
    public static IRewardPresentation ForSeasonPass(CrateItemDataBase item) => item switch
    {
        CurrencyCrateItemData => WithQuantity(true, item, RewardShows.Fly),
        SeasonPassPointCrateItemData =>
            new RewardPresentation(false, _ => SeasonPassLootablePoints.LootablePoints?.PlayCollectAnimation()),
        UnlockCrateItemData or AvatarCrateItemData =>
            new RewardPresentation(false, done => RewardShows.RevealWithoutPass(item, done)),
        _ => WithQuantity(false, item, RewardShows.FlyWithoutPass),
    };

    // Authored items are shared, so the next draw may roll another quantity before this show has begun.
    static RewardPresentation WithQuantity(bool isSafeToPlayAnywhere, CrateItemDataBase item,
        Action<CrateItemDataBase, double, Action?> show)
    {
        var quantity = item.generatedQuantity;
        return new(isSafeToPlayAnywhere, done => show(item, quantity, done));
    }
}
