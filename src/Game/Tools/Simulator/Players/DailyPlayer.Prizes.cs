/*
 * Gives the simulated player what he gets without spending cash. The methods that answer an int
 * are entries in the player's list of choices: Tap tries them in order and stops at the first that
 * answers more than 0, which is the number of taps to wait before the next try. So each handles
 * one prize a call, and whatever is left waits for a later tap. Won marks the sitting as one with
 * a prize, and crates go through Open, which logs them first.
 */
namespace Gildenrow;

// What is given: goals, the boss's crate, the ad bonus, unlocks, deliveries and the free crate.
sealed partial class DailyPlayer
{
    /// <summary>
    /// Turns a fight's seconds into hits and back: 20 seconds allow 100 hits.
    /// </summary>
    const int HitsPerSecond = 5;
    const string Source = "Simulator";

    /// <summary>
    /// Built anew at each read, so it follows the goal service as goals change.
    /// </summary>
    static Goal[] lanes => [GoalService.instance.easyGoal, GoalService.instance.mediumGoal, GoalService.instance.hardGoal];

    int FightBoss()
    {
        if (isEvent || user.goal < season.goalsUntilComplete)
            return 0;
        // A season without a boss skips the fight and the crate, but still ascends below.
        if (season.finaleBossData is { } boss)
        {
            var (bars, seconds) = Fight(boss);
            _simulator.pacing.NoteTime($"boss {user.seasonIndex + 1}", TimeSpan.FromSeconds(seconds));
            // Three emptied bars give the crate at index 2. With none emptied, Max keeps the index
            // at 0, so the first bar's crate is still given.
            if (boss.rewardBars[Math.Max(0, bars - 1)].rewardCrate is { } crate)
                Open(crate, $"season {user.seasonIndex + 1} completion reward: {crate.displayName}");
        }
        // After season 1 the first sitting goes on for a normal sitting's length, or the new street would stand empty until the next.
        if (_sittingEnd == TimeSpan.MaxValue)
            _sittingEnd = played + TimeSpan.FromSeconds(BossFightTaps * _habit.secondsPerTap) + sitting;
        // Comes after the note and the crate, whose labels read the index of the season being
        // finished.
        SimulatedGoal.Ascend();
        return Won(BossFightTaps);
    }

    // What a hit does beyond the end of its bar is lost.
    static (int bars, double seconds) Fight(FinaleBossData boss)
    {
        var power = DataManager.instance.bossConfigurationData.GetPlayerTapPower();
        var (bars, hits, most) = (0, 0.0, (double)boss.duration * HitsPerSecond);
        foreach (var bar in boss.rewardBars)
        {
            // Rounded up for each bar. With power 10 and 10 seconds, 50 hits are allowed: bars of
            // 95 and 400 health take 10 and 40, and both fall. At 401 the second takes 41, which
            // makes 51, so one bar counts and the full 10 seconds are used.
            hits += Math.Ceiling(bar.barHealth / power);
            if (hits > most)
                return (bars, boss.duration);
            bars++;
        }
        return (bars, hits / HitsPerSecond);
    }

    int ClaimGoal()
    {
        var goals = GoalService.instance;
        if (goals.GetClaimableGoal() is not { goalTargetData: { } target } goal)
            return 0;
        // The label and the entry come before CompleteGoal, because the row's goal columns are
        // read at that moment and must still show this goal.
        var label = $"S{user.seasonIndex + 1}-G{user.goal + 1}";
        report.AddEntry("CLAIMED GOAL " + label);
        goals.CompleteGoal(goal, alreadySimulated: true);
        if (goal.goalRewardType == GoalRewardType.Crate)
            Open(target.rewardCrate!, "completing goal " + label);
        else
            goals.GiveAwardsForGoal(target, Source, target.name);
        return Won(DialogTaps);
    }

    // Watches an ad as long as the bonus isn't at its maximum.
    int WatchAd()
    {
        var (bonus, settings) = (DataManager.instance.adBonusData, DataManager.instance.adMediationConfigurationData);
        // With a maximum of 4 hours and an offset of 1 minute, he watches only while less than 3
        // hours 59 minutes remain.
        if (!_habit.films || bonus.GetRemainingTime() >= settings.maxBonusTime - settings.maxBonusDisplayOffset)
            return 0;
        SimulatedAds.Watch();
        // Doesn't go through Won, so a sitting with nothing but ads still counts as one without
        // purchase or prize.
        return DialogTaps;
    }

    int UnlockFromShards()
    {
        var service = ServiceLocator.instance.GetService<ShardService>()!;
        foreach (var shard in service.shards)
        {
            if (shard.shardData is not IAbstractCharacterUnlockShardData data || !service.CanUnlockAbstractCharacter(data))
                continue;
            service.Unlock(data);
            report.AddEntry("UNLOCKED " + data.unlockAbstractCharacterData!.displayName);
            return Won(DialogTaps);
        }
        return 0;
    }

    int CollectFromRepeater()
    {
        var content = UserDataService.instance.contentMode;
        var repeaters = user.repeaters!;
        for (var i = 0; i < repeaters.Count; i++)
        {
            // Must precede the check. Repeaters behind the first ready one are not reached until a
            // later call.
            RepeaterUtilities.StartIfResting(repeaters[i]);
            if (!RepeaterUtilities.IsRepeaterReadyToCollect(repeaters[i].repeaterData!, content))
                continue;
            RepeaterUtilities.ForceCollectFromRepeater(repeaters[i].repeaterData!, content, null);
            report.AddEntry("DELIVERY from " + repeaters[i].GetDisplayName());
            return Won(OneTap);
        }
        return 0;
    }

    int OpenFreeCrate()
    {
        if (UserDataService.instance.timeUntilFreeCrate > TimeSpan.Zero || !isStoreOpen
            || season.seasonCrates.Find(static offer => offer.crateData?.crateType == CrateType.Timer)?.crateData is not { } crate)
            return 0;
        Open(crate, $"free trunk: {crate.displayName} timer");
        return Won(DialogTaps);
    }

    static void Open(CrateData crate, string reason)
    {
        // Logged before opening, so the row shows the holdings without the crate's contents.
        report.AddEntry("CRATE opened from: " + reason);
        CrateOpener.Open(crate, Source, crate.name, "", "");
    }
}
