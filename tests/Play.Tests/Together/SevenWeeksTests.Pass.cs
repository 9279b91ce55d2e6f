namespace Gildenrow.Tests.Together;

// The passes of March and April. What the player doesn't claim from a tile is owed at the month's end.
public sealed partial class SevenWeeksTests
{
    const string EndOfPass = "end of the pass";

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
        if (player.seasonIndex + 1 < 7)
            return;
        OpenThePass();
        var tiles = Dialog<SeasonPassDialog>()!.GetAllInChildren<ChallengeGoalRewardDisplay>();
        if (tiles.Find(static tile => tile.ClaimButton.activeInHierarchy && Helper.CanBeTouched(tile.ClaimButton)) is not { } ready)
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
        TapOnTheStreet("pass-button");
        Play("wait-for collect-owed");
        _ledger.Note(EndOfPass, Money.Sum(prizesReached.ExceptBy(_prizesClaimed, static prize => prize.Key).Select(static prize => prize.Value)));
        Tap("collect-owed");
        _prizesClaimed.Clear();
        _hasPremium = false;
    }
}
