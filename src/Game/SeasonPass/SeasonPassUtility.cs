/*
 * Answers questions about the pass's points, tiers and goals from three sources: settings from
 * SeasonPassService, progress from the saved SeasonPassStatusRepo and active goals from
 * SeasonPassController. It keeps no state and looks the sources up at each call, so answers follow
 * a change of pass. Settings may be null, and each method that reads them has an answer for that
 * case. AddPoints also announces its change through SeasonPassEvents.
 */
namespace Gildenrow;

/// <summary>Short questions about the saved pass and its settings.</summary>
public static class SeasonPassUtility
{
    /// <summary>The last tier's index where there is no pass.</summary>
    public const int NoPass = int.MinValue;

    public static SeasonPassChallengeSettings? settings => SeasonPassService.instance?.GetSettings();

    /// <summary>
    /// Needs a loaded user: GetProgressRepository reads through the current user unchecked, which
    /// is why AddPoints tests for one first.
    /// </summary>
    static SeasonPassStatusRepo status => SeasonPassService.GetProgressRepository();

    public static string GetSeasonPassId() => settings?.ChallengeID ?? "N/A";
    public static bool HasPremiumPass() => status.hasPremium;
    public static int GetPoints() => status.challengePoints;
    public static int GetCurrentMilestoneIndex() => status.currentMilestoneIndex;
    public static void SetCurrentMilestoneIndex(int index) => status.currentMilestoneIndex = index;
    /// <summary>
    /// The paid track decides: 30 tiers give 29 and an empty track gives -1. Without settings the
    /// subtraction stays null and NoPass is returned.
    /// </summary>
    public static int GetLastMilestoneIndex() => settings?.Track(RewardSettingType.Paid).Count - 1 ?? NoPass;

    public static void AddPoints(int points)
    {
        if (UserData.current?.permanentUserDataProgress == null)
            return;
        var old = status.challengePoints;
        // Adding as long keeps the sum from wrapping: 2,147,483,000 plus 1,000 is held at
        // 2,147,483,647, where an int would turn negative. Negative points can take the total down
        // to 0 but not below.
        status.challengePoints = (int)Math.Clamp((long)old + points, 0, int.MaxValue);
        SeasonPassEvents.RaisePointsChanged(status.challengePoints, old);
    }

    public static bool HasUnclaimedRewards() =>
        HasUnclaimedRewards(RewardSettingType.Free) || HasPremiumPass() && HasUnclaimedRewards(RewardSettingType.Paid);

    static bool HasUnclaimedRewards(RewardSettingType track)
    {
        // Tiers state their own cost, so it is summed along the track: costs of 100, 50 and 50 are
        // reached at 100, 150 and 200 points, and 160 points reach two tiers. The sum must stay on
        // the left of the &&, since behind the claim check it would skip the cost of claimed
        // tiers.
        var cost = 0;
        return settings?.Track(track).Exists(tier => GetPoints() >= (cost += tier.RequiredPoints) && !status.HasClaimedReward(tier.Id))
            ?? false;
    }

    public static List<ChallengeGoalEntry> GetUnclaimedGoals() =>
        SeasonPassController.instance.GetActiveGoals().FindAll(entry => entry.goal.GoalProgress.State == ChallengeGoalState.Completed);

    public static int GetUnclaimedGoalsCount() => GetUnclaimedGoals().Count;
    public static bool HasUnclaimedGoals() => GetUnclaimedGoalsCount() > 0;

    public static bool HasUnseenGoals()
    {
        Log.Warning("Not impslemented. SeasonPassUtility.HasUnseenGoals");
        return false;
    }

    public static Colour GetColor(string? hex) => GetColor(hex, Colour.White);

    /// <summary>
    /// Null is parsed as empty text, and text that is no colour gives defaultColor instead of an
    /// exception.
    /// </summary>
    public static Colour GetColor(string? hex, Colour defaultColor) => Colour.TryParse(hex ?? "", out var colour) ? colour : defaultColor;

    public static bool IsCurrencyGoal(ChallengeGoal goal) => goal.GoalData.GoalTargetType is ChallengeGoalTargetType.CollectIdleCurrency
        or ChallengeGoalTargetType.HaveIdleCurrency or ChallengeGoalTargetType.CollectDynamicIdleCurrency;

    public static string FormatQuantity(ChallengeGoal goal, double quantity) => IsCurrencyGoal(goal)
        ? FormattingUtilities.GetFormattedNumber(quantity, true, true, 1, true, false)
        : quantity.ToString(Constants.AmericanLocale);

    /// <summary>Sends an action whose source is the pass.</summary>
    public static void Report(string action, string subsource = "") =>
        Vantry.Instance.SendEvent(new ZRWActionEvent(action, GetSeasonPassId(), subsource));
}
