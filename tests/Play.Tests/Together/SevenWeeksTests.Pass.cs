/*
 * Claims prizes tile by tile and settles the rest when the pass has ended. What was reached is
 * worked out from the points and the authored tiers, and _prizesClaimed holds what was already
 * taken, so the end owes the difference. BuyPremium sets _hasPremium, which adds the paid track to
 * that sum.
 */
namespace Gildenrow.Tests.Together;

// The passes of March and April. What the player doesn't claim from a tile is owed at the month's end.
public sealed partial class SevenWeeksTests
{
    /// <summary>
    /// ClaimFromThePass passes this prize over, so that with premium something is still owed at the
    /// end.
    /// </summary>
    const string EndOfPass = "end of the pass", LeftUntilTheEnd = "Paid_0";

    readonly HashSet<string> _prizesClaimed = [];
    bool _hasPremium;

    Dictionary<string, Money> prizesReached => Promises.PassPrizes(SeasonPassService.GetProgressRepository().challengePoints, _hasPremium);

    void OpenThePass()
    {
        TapOnTheStreet("pass-button");
        Play("wait-for close-pass\nwait 1");
        while (Helper.OnScreen("claim-tasks").Any())
        {
            Tap("claim-tasks");
            Play(2.5f);
        }
    }

    void ClaimFromThePass()
    {
        // The index counts from zero, so claims begin at index 6, the seventh season.
        if (player.seasonIndex + 1 < 7)
            return;
        OpenThePass();
        // One call claims one tile at most.
        var ready = Dialog<SeasonPassDialog>()!.GetAllInChildren<ChallengeGoalRewardDisplay>().Find(static tile =>
            tile.ClaimButton.activeInHierarchy && Helper.CanBeTouched(tile.ClaimButton) && tile.ProgressBarReward.Id != LeftUntilTheEnd);
        if (ready == null)
            return;
        var prize = ready.ProgressBarReward.Id;
        Assert.True(_prizesClaimed.Add(prize), $"{prize} is offered again.");
        _ledger.Note(prize, prizesReached[prize]);
        ObjDriver.Touch(ready.ClaimButton);
        Play(1);
    }

    void BuyPremium()
    {
        OpenThePass();
        Tap("activate", "buy-premium", "sheet-first");
        Play("wait-for hooray");
        _hasPremium = true;
    }

    void CollectTheEndedPass()
    {
        Play("wait 6\nexpect pass-count !\nexpect pass-time FINISHED");
        TapOnTheStreet("pass-button");
        Play("wait-for collect-owed");
        // With Free_0, Paid_0 and Free_1 reached and both free ones claimed, only Paid_0 is owed.
        // The sum has to be taken before the claims and the premium are reset below.
        var owed = prizesReached.Where(prize => !_prizesClaimed.Contains(prize.Key)).Select(static prize => prize.Value);
        _ledger.Note(EndOfPass, Money.Sum(owed));
        Tap("collect-owed");
        // The next pass uses the same keys again, such as Free_0.
        _prizesClaimed.Clear();
        _hasPremium = false;
    }
}
