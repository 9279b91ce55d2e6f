/*
 * Stands in for the activity indicator without keeping any state: StartActivity calls
 * onIndicatorShown before it returns, and onIndicatorError is never called. Even after Initialize,
 * isInitialized stays false.
 */
namespace Gildenrow.Tests;

/// <summary>Shows nothing, and lets every activity begin at once.</summary>
public class FakeActivityIndicatorService : IActivityIndicatorService
{
    public bool isInitialized => false;
    public bool hasRunningActivities => false;

    public void Initialize() { }

    public void StartActivity(IActivity activity, ActivityShowDelegate onIndicatorShown, ActivityErrorDelegate onIndicatorError) =>
        onIndicatorShown();

    public void EndActivity(IActivity activity) { }
}
