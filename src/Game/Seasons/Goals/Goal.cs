/*
 * Ties a goal's definition to the target object that measures it. Amounts, icon and requirement
 * text come from that target, whereas reward details are read from the definition according to
 * goalRewardType. The definition may be null, so a caller checks goalTargetType for None before
 * relying on it.
 */
namespace Gildenrow;

/// <summary>The goal that one lane shows.</summary>
public class Goal(GoalTargetData? goalTargetData, GoalType goalType)
{
    readonly IGoalTarget _goalTarget = GoalUtility.CreateGoalTarget(goalTargetData);

    /// <summary>The player has the reward character already and gets cards instead.</summary>
    public bool characterRewardIsCards;

    public GoalTargetData? goalTargetData { get; } = goalTargetData;
    public GoalRewardType goalRewardType { get; } = GoalUtility.GetGoalRewardType(goalTargetData);
    public GoalType goalType { get; } = goalType;
    public GoalTargetType goalTargetType => _goalTarget.GetGoalTargetType();

    public Sprite? GetGoalIcon(bool useLarge = false) => _goalTarget.GetGoalIcon(useLarge);
    public void GetTargetAmounts(out double current, out double required) => _goalTarget.GetAmounts(out current, out required);
    public double GetRewardAmount() => goalTargetData?.rewardAmount?.Evaluate() ?? 0;

    /// <summary>
    /// A non-empty override in the definition wins; a null or empty one falls back to the target's
    /// own text.
    /// </summary>
    public string GetRequirementText() =>
        goalTargetData?.overrideRequirementText.GetLocalized() is { Length: > 0 } text ? text : _goalTarget.GetRequirementText();

    public Sprite? GetRewardIcon()
    {
        // Each case trusts the reward type to match a filled field. If one is missing, the
        // exception is logged and the lane just has no reward icon.
        try
        {
            return goalRewardType switch
            {
                GoalRewardType.Character => goalTargetData!.rewardCharacter!.defaultHeadSprite,
                GoalRewardType.Crate => goalTargetData!.rewardCrate!.crateDisplayData?.GetCrateIcon(true),
                GoalRewardType.Cards => goalTargetData!.rewardAsset!.GetDisplayIcon(),
                GoalRewardType.Currency =>
                    DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(goalTargetData!.rewardCurrency),
                _ => null,
            };
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return null;
        }
    }

    public bool CanClaimGoal()
    {
        // None is tested first, so the completion lookup is skipped for a lane without a target.
        if (goalTargetType == GoalTargetType.None || UserDataService.instance.IsGoalComplete(goalTargetData!))
            return false;
        GetTargetAmounts(out var current, out var required);
        // Credit outweighs the amounts: 3 of 10 can be claimed with it, but without it 10 are
        // needed.
        return IsCompletedViaCredit() || current >= required;
    }

    public bool IsCompletedViaCredit() =>
        UserData.current?.currentUserDataProgress?.goalStates.FirstOrDefault(lane => lane.GetTrackedGoal() == goalTargetData)
            ?.completedViaCredit ?? false;

    public bool CrateContainsUnlockedCharacter() => rewardCrate?.ContainsUnlockedCharacter() ?? false;
    public CharacterData? GetUnlockedCharacterDataFromCrate() => rewardCrate?.GetUnlockedCharacterData();

    /// <summary>
    /// Null for other kinds of reward, which makes the two crate queries answer false and null.
    /// </summary>
    CrateData? rewardCrate => goalRewardType == GoalRewardType.Crate ? goalTargetData!.rewardCrate : null;
}
