namespace Gildenrow.Tests.Together;

// What opens by itself: its promise is noted before it is put away.
public sealed partial class SevenWeeksTests
{
    const string Present = "present";

    readonly HashSet<SceneObject> _cardsRead = [];

    static DialogBase? topDialog => ScreenManager.instance?.GetDialogs().LastOrDefault();

    int presentsThisMonth => _ledger.TimesOf(Present).Count(static time => time.Month == today.Month);

    void GoHome()
    {
        Assert.True(_hand.GoHome(() => ReadTheScreen() != null), $"There is no way home from {topDialog?.name}.");
        if (ReadTheScreen() is not { } answer)
            return;
        answer();
        GoHome();
    }

    /// <returns>The answer to a dialog that Escape would put off.</returns>
    Action? ReadTheScreen()
    {
        switch (topDialog)
        {
            case LoginRewardsDialog:
                return TakeTodaysPresent;
            case EventResultsLeaderboardDialog:
                return CollectTheRank;
            // An offer's parcel was counted at its purchase.
            case CrateDialog trunk when !trunk.name.StartsWith("StarterPack"):
                ReadCards("trunk", trunk.GetInChildren<CrateCardReveal>()?.GetAllInChildren<CurrencyPileCardDisplay>() ?? []);
                break;
            case CreditDialog post:
                ReadCards("post", post.GetAllInChildren<CreditDialogItem>());
                break;
        }
        return null;
    }

    void ReadCards(string reason, IEnumerable<Component> cards)
    {
        foreach (var card in cards.Select(static card => card.sceneObject).Where(_cardsRead.Add))
            _ledger.Note(reason, Reading.Worth(card));
    }

    void TakeTodaysPresent()
    {
        Assert.DoesNotContain(today, _ledger.TimesOf(Present).Select(static time => time.Date));
        _ledger.Note(Present, Promises.Present(presentsThisMonth)!.Value);
        var calendar = topDialog;
        Tap("claim");
        PlayUntil(() => topDialog != calendar);
        Assert.True(_hand.GoHome(() => topDialog == calendar || !calendar.Exists()));
        if (!calendar.Exists())
            return;
        Tap("claim");
        PlayUntil(() => !calendar.Exists());
    }

    void AssertTodaysPresentIsTaken() =>
        Assert.True(_ledger.TimesOf(Present).LastOrDefault().Date == today || Promises.Present(presentsThisMonth) == null, "No present came.");

    void StayUpPastMidnight()
    {
        SleepUntil(today.AddDays(1).AddSeconds(-20));
        GoHome();
        PlayUntil(() => topDialog is LoginRewardsDialog, 90);
    }
}
