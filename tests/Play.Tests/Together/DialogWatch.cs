namespace Gildenrow.Tests.Together;

/// <summary>Looks at every frame that it plays, and notes the dialogs that nobody asked for and what they open over.</summary>
public sealed class DialogWatch(Action<float> play)
{
    readonly HashSet<DialogBase> _known = [];

    public List<string> opened { get; } = [];

    /// <summary>"A over B" for each dialog that came while the player had something else before them.</summary>
    public List<string> intrusions { get; } = [];

    public static string shown => string.Join(' ', ScreenManager.instance.GetDialogs().Select(NameOf));

    public static string NameOf(DialogBase dialog) => dialog.name.Replace("(Clone)", "");

    public void Play(float seconds)
    {
        for (var left = seconds; left > 0; left -= FastRun.Frame)
        {
            play(FastRun.Frame);
            Look();
        }
    }

    /// <summary>What is open now is the player's own doing.</summary>
    public void Begin() => _known.UnionWith(ScreenManager.instance.GetDialogs());

    void Look()
    {
        string? below = null;
        foreach (var dialog in ScreenManager.instance?.GetDialogs() ?? [])
        {
            if (_known.Add(dialog) && ComesByItself(dialog))
                Note(NameOf(dialog), below ?? Sheet.shown?.title ?? Stage.FindFirst<FilmScreen>()?.name);
            below = NameOf(dialog);
        }
    }

    static bool ComesByItself(DialogBase dialog) => dialog is AwayEarningsDialog or LoginRewardsDialog or NewsDialog or PromoDialog
        or BaseCreditDialog or EventLoadingDialog or EventResultsLeaderboardDialog or PlayerProfileFTUEDialog or PlotPointDialog
        or PurchaseSuccessfulDialog or NewSeasonDialog or VideoAdWithBonusConfirmDialog;

    void Note(string dialog, string? below)
    {
        opened.Add(dialog);
        if (below != null)
            intrusions.Add($"{dialog} over {below}");
    }
}
