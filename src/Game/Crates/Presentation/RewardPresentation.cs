namespace Gildenrow;

/// <summary>Shows a reward that was granted already.</summary>
public interface IRewardPresentation
{
    /// <param name="onComplete">Called once, when the show is over.</param>
    void Play(Action? onComplete);

    /// <summary>Also on top of an open dialog.</summary>
    bool IsSafeToPlayAnywhere();
}

public sealed class RewardPresentation(bool isSafeToPlayAnywhere, Action<Action?> play) : IRewardPresentation
{
    public void Play(Action? onComplete) => play(onComplete);
    public bool IsSafeToPlayAnywhere() => isSafeToPlayAnywhere;

    /// <summary>Of milestones, ranks and credits: people wait a moment for their turn, everything else flies to the HUD.</summary>
    public static IRewardPresentation ForEvent(CrateItemDataBase item) => item switch
    {
        CostumeCrateItemData => new RewardPresentation(true, done => RewardShows.AfterPause(item, done)),
        UnlockCrateItemData or AvatarCrateItemData => new RewardPresentation(false, done => RewardShows.AfterPause(item, done)),
        _ => new RewardPresentation(true, done => RewardShows.Fly(item, done)),
    };

    /// <summary>Of the calendar: the player sees it at once, on a card if it isn't somebody.</summary>
    public static IRewardPresentation ForLogin(CrateItemDataBase item) => item switch
    {
        UnlockCrateItemData => new RewardPresentation(item is CostumeCrateItemData, done => RewardShows.AtOnce(item, done)),
        AvatarCrateItemData avatar => new RewardPresentation(true, done => RewardShows.ShowAvatar(avatar, done)),
        _ => new RewardPresentation(true, done => RewardShows.ShowCard(item, done)),
    };

    /// <summary>Of the season pass, which steps aside for everything but money.</summary>
    public static IRewardPresentation ForSeasonPass(CrateItemDataBase item) => item switch
    {
        CurrencyCrateItemData => new RewardPresentation(true, done => RewardShows.Fly(item, done)),
        SeasonPassPointCrateItemData => new RewardPresentation(false, RewardShows.FlyPoints),
        UnlockCrateItemData or AvatarCrateItemData =>
            new RewardPresentation(false, done => RewardShows.Reveal(item, RewardShows.WithoutPass(done))),
        _ => new RewardPresentation(false, done => RewardShows.Fly(item, RewardShows.WithoutPass(done))),
    };
}
