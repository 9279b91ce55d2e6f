namespace Gildenrow;

/// <summary>How far a task has come. The save learns it at <see cref="Save"/>.</summary>
public sealed class ChallengeGoalProgress
{
    readonly SeasonPassStatusRepo _status = SeasonPassService.GetProgressRepository();

    public ChallengeGoalProgress(string id) => (Id, Progress, State) = (id, _status.GetGoalProgress(id), _status.GetGoalState(id));

    public string Id { get; }
    public double Progress { get; set; }
    public ChallengeGoalState State { get; set; }

    public void Save()
    {
        _status.SetGoalProgress(Id, Progress);
        _status.SetGoalState(Id, State);
    }
}
