/*
 * Clears the way to the street while keeping the books on whatever opens by itself. GoHome lets
 * the hand close dialogs until ReadTheScreen returns an answer, runs that answer and goes on.
 * ReadTheScreen also notes the cards of trunks, trade-ins, double avatars and post as it passes,
 * so it is more than a question and may run many times over one dialog. The ledger's present lines
 * double as the record of which days and months have had theirs.
 */
namespace Gildenrow.Tests.Together;

// What opens by itself: its promise is noted before it is put away.
public sealed partial class SevenWeeksTests
{
    const string Present = "present";

    /// <summary>
    /// Cards that were already noted. Without it, each further look at the same open dialog would
    /// count them again.
    /// </summary>
    readonly HashSet<SceneObject> _cardsRead = [];

    static DialogBase? topDialog => ScreenManager.instance?.GetDialogs().LastOrDefault();

    bool hasTodaysPresent => _ledger.TimesOf(Present).Any(static time => time.Date == today);
    int presentsThisMonth => _ledger.TimesOf(Present).Count(static time => time.Month == today.Month);

    void GoHome()
    {
        // The hand stops either at home or at a dialog that needs an answer. No answer means that
        // it is home, and twenty answers without arriving there fail the test.
        for (var answers = 0; answers < 20 && _hand.GoHome(() => ReadTheScreen() != null); answers++)
        {
            if (ReadTheScreen() is not { } answer)
                return;
            answer();
        }
        Assert.Fail($"There is no way home from {topDialog?.name}.");
    }

    /// <summary>Taps a button of the street, whatever opens by itself before it is there.</summary>
    void TapOnTheStreet(string button)
    {
        for (var tries = 0; tries < 30 && !Helper.OnScreen(button).Any(Helper.CanBeTouched); tries++)
            GoHome();
        Tap(button);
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
            case FinaleBossFightDialog when Helper.OnScreen("taps").Any(Helper.CanBeTouched):
                return StrikeTheBoss;
            // An offer's parcel was counted at its purchase.
            case CrateDialog trunk when !trunk.name.StartsWith("StarterPack"):
                ReadCards("trunk", trunk.GetInChildren<CrateCardReveal>()?.GetAllInChildren<CurrencyPileCardDisplay>() ?? []);
                break;
            case TimeSkipShardConversionDialog tradeIn:
                ReadCards("trade-in", tradeIn.GetAllInChildren<ConversionSide>().TakeLast(1));
                // Only the last side of the trade is counted.
                break;
            case DuplicateAvatarDialog duplicate:
                ReadCards("avatar won twice", [duplicate]);
                break;
            case CreditDialog post:
                ReadCards("post", post.GetAllInChildren<CreditDialogItem>());
                break;
        }
        return null;
    }

    void ReadCards(string reason, IEnumerable<Component> cards)
    {
        // Add returns false for a card seen before, which drops it from the loop.
        foreach (var card in cards.Select(static card => card.sceneObject).Where(_cardsRead.Add))
            _ledger.Note(reason, Reading.Worth(card));
    }

    void TakeTodaysPresent()
    {
        Assert.False(hasTodaysPresent, "A second present came.");
        // The number already taken is the index of the next present: with two noted this month,
        // presents[2] is due. The count is read before Note adds to it.
        _ledger.Note(Present, Promises.Present(presentsThisMonth)!.Value);
        var calendar = topDialog;
        Tap("claim");
        PlayUntil(() => topDialog != calendar);
        // The present may open dialogs of its own. Afterwards the calendar is either gone or on
        // top again, and then needs a second claim.
        Assert.True(_hand.GoHome(() => topDialog == calendar || !calendar.Exists()));
        if (!calendar.Exists())
            return;
        Tap("claim");
        PlayUntil(() => !calendar.Exists());
    }

    /// <summary>
    /// A day without a present is right only when the month has none left.
    /// </summary>
    void AssertTodaysPresentIsTaken() =>
        Assert.True(hasTodaysPresent || Promises.Present(presentsThisMonth) == null, "No present came.");

    void StayUpPastMidnight()
    {
        // Twenty seconds before midnight, so that the day turns while the game is running.
        SleepUntil(today.AddDays(1).AddSeconds(-20));
        GoHome();
        PlayUntil(() => topDialog is LoginRewardsDialog, 90);
    }
}
