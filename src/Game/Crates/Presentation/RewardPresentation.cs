namespace Gildenrow;

/// <summary>Shows a reward that was granted already.</summary>
public interface IRewardPresentation
{
    /// <param name="onComplete">Called once, when the show is over.</param>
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
        _ => new RewardPresentation(true, done => RewardShows.Fly(item, done)),
    };

    /// <summary>For login rewards: unlocks and avatars are shown at once, everything else on a card.</summary>
    public static IRewardPresentation ForLogin(CrateItemDataBase item) => item switch
    {
        UnlockCrateItemData => new RewardPresentation(item is CostumeCrateItemData, done => RewardShows.AtOnce(item, done)),
        AvatarCrateItemData avatar => new RewardPresentation(true, done => RewardShows.ShowAvatar(avatar, done)),
        _ => new RewardPresentation(true, done => RewardShows.ShowCard(item, done)),
    };

    /// <summary>For the season pass, whose dialog is hidden during every show but that of currencies and points.</summary>
    public static IRewardPresentation ForSeasonPass(CrateItemDataBase item) => item switch
    {
        CurrencyCrateItemData => new RewardPresentation(true, done => RewardShows.Fly(item, done)),
        SeasonPassPointCrateItemData => new RewardPresentation(false, RewardShows.FlyPoints),
        UnlockCrateItemData or AvatarCrateItemData =>
            new RewardPresentation(false, done => RewardShows.Reveal(item, RewardShows.WithoutPass(done))),
        _ => new RewardPresentation(false, done => RewardShows.Fly(item, RewardShows.WithoutPass(done))),
    };
}
