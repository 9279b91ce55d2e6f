/*
 * Claims goals and moves the player through the seasons. Collect completes one goal, gives its
 * reward and, if that was the season's last, adds the finale reward and ascends. Ascend resets the
 * player and ends the simulation if no season data follows. The order matters, since the finale
 * reward comes from the season being left.
 */
namespace Gildenrow;

public static class SimulatedGoal
{
    static UserData user => UserData.current!;

    /// <summary>Claims one goal. The season ends with the last of all its goals, not at the number that the live game asks for.</summary>
    public static void Collect()
    {
        // Both are read before completion and ascension can change them; season index 0 and goal 0
        // give S1-G1.
        var seasonNumber = user.seasonIndex + 1;
        var label = $"S{seasonNumber}-G{user.goal + 1}";
        if (GoalService.instance.GetClaimableGoal() is not { goalTargetData: { } target } goal)
            return;
        ReportBuilder.instance.AddEntry("CLAIMED GOAL " + label);
        GoalService.instance.CompleteGoal(goal, alreadySimulated: true);
        GiveReward(goal, target, label);

        var season = SeasonService.instance.currentSeasonData!;
        // Read after CompleteGoal: in a season of 30 goals, 29 returns here and 30 goes on to the
        // finale.
        if (user.goal < season.totalGoalsInSeason)
            return;
        GiveFinaleReward(season, seasonNumber);
        Ascend();
    }

    /// <summary>Ends the run when no season is left.</summary>
    public static void Ascend()
    {
        UserDataService.instance.ResetOnAscension(1);
        // After the reset, missing season data is the sign that the last season is over.
        if (SeasonService.instance.currentSeasonData != null)
            return;
        ReportBuilder.instance.AddEntry("♪♫ GAME COMPLETED ♪♫");
        Simulator.instance.HandleSimulationCompleted();
    }

    static void GiveReward(Goal goal, GoalTargetData target, string label)
    {
        var service = UserDataService.instance;
        // A reward type without a case gives nothing, though the goal is already completed and
        // reported.
        switch (goal.goalRewardType)
        {
            case GoalRewardType.Character:
                user.AddUpgradeable(new Character(target.rewardCharacter!), false, "Simulator", "Goal Collect");
                break;
            case GoalRewardType.Crate:
                SimulatedCrate.SimulateCrateOpened(target.rewardCrate!, "completing goal " + label);
                break;
            case GoalRewardType.Cards:
                // The cast cuts off fractions: an amount of 2.9 gives 2 cards.
                service.cards!.AddCards(target.rewardAsset!.asset!, (int)goal.GetRewardAmount(), false);
                break;
            case GoalRewardType.Currency:
                service.AddCurrency(target.rewardCurrency, goal.GetRewardAmount());
                break;
        }
    }

    /// <summary>
    /// Settings that don't fit are logged and cost only the crate; the caller ascends all the same.
    /// </summary>
    static void GiveFinaleReward(SeasonData season, int seasonNumber)
    {
        var settings = Simulator.instance.settings;
        var bars = season.finaleBossData?.rewardBars ?? [];
        if (bars.Count < settings.maxBossReward)
            Log.Error("[SimulatedGoal] Max boss reward exceeds number of possible rewards for S" + seasonNumber);
        else if (settings.minBossReward < 1)
            Log.Error("[SimulatedGoal] Min boss reward must be at least 1");
        else if (bars.ElementAtOrDefault(Chance.Range(settings.minBossReward - 1, settings.maxBossReward - 1))?.rewardCrate is { } crate)
            SimulatedCrate.SimulateCrateOpened(crate, $"season {seasonNumber} completion reward: {crate.displayName}");
    }
}
