/*
 * Wraps the scene object of one goal lane and reads its GoalDisplayItem by calling members through
 * the driver. The public constructor searches the active lanes for a goal type, while the private
 * one wraps an object already in hand. Only the object is stored: each property calls into the
 * game again, so a loop can poll one stub and see the goal change.
 */
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow;

public static partial class PlayerActions
{
    /// <summary>One lane of the goal panel, read by named calls.</summary>
    public sealed class GoalStub
    {
        /// <summary>
        /// Each candidate is wrapped by the private constructor just to read its type, so this
        /// doesn't recurse. Case is ignored, so "easy" finds the Easy lane; when no active lane
        /// matches, the constructor throws instead of holding a null object.
        /// </summary>
        public GoalStub(string goalMode) => selectedGoalObj =
            AllActiveGoals.Find(item => goalMode.Equals(new GoalStub(item).SelectedGoalType, StringComparison.OrdinalIgnoreCase))
            ?? throw new DriverException("Selected Mode: Null");

        GoalStub(SceneObject item) => selectedGoalObj = item;

        /// <summary>
        /// Asks the panel again at each read and drops the inactive lanes, so a list kept from
        /// earlier can be out of date.
        /// </summary>
        public static List<SceneObject> AllActiveGoals =>
            CallComponentMethod<List<SceneObject>>(Find<GoalDisplay>(), nameof(GoalDisplay), nameof(GoalDisplay.ListOFGoalsSceneObjects))
                .FindAll(static item => item.activeSelf);

        public SceneObject selectedGoalObj { get; }

        public string SelectedGoalType => Read<string>(nameof(GoalDisplayItem.GetGoalType));
        public string SelectedGoalTargetType => Read<string>(nameof(GoalDisplayItem.GetGoalTargetType));
        public bool SelectedGoalCanClaim => Read<bool>(nameof(GoalDisplayItem.GetCanClaim));
        public string GetTargetDataBusinessDisplayName => Read<string>(nameof(GoalDisplayItem.GetTargetDataBusinessDisplayName));
        public string GetGoalBusinessNameToOwn => Read<string>(nameof(GoalDisplayItem.GetNameOfBusinessToOwn));
        public string GetNameOfBusinessToAutomate => Read<string>(nameof(GoalDisplayItem.GetNameOfBusinessToAutomate));
        public double GetBusinessToOwnAmt => Read<double>(nameof(GoalDisplayItem.GetBusinessToOwnAmt));
        public int GetTotalCustomersRequired => Read<int>(nameof(GoalDisplayItem.GetTotalCustomersRequired));

        public string GetTargetDatabusinessDataForLevelGoalName =>
            Read<string>(nameof(GoalDisplayItem.GetTargetDatabusinessDataForLevelGoalName));

        public void PrintGoalInfo()
        {
            PrintState();
            Log.Info("Goal status End.");
        }

        public void PrintAllActiveGoals()
        {
            Log.Info("Printing Goals.....");
            foreach (var item in AllActiveGoals)
                new GoalStub(item).PrintState();
        }

        void PrintState()
        {
            Log.Info("Goal Type: " + SelectedGoalType);
            Log.Info("Goal Target Type: " + SelectedGoalTargetType);
            Log.Info($"Goal Can Claim: {SelectedGoalCanClaim}");
        }

        /// <summary>
        /// T has to be the type that the member gives back; nameof at the callers makes a renamed
        /// member a compile error.
        /// </summary>
        T Read<T>(string member) => CallComponentMethod<T>(selectedGoalObj, nameof(GoalDisplayItem), member);
    }
}
