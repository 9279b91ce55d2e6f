namespace Gildenrow;

/// <summary>No pass until the game starts again, or a developer forces a state.</summary>
public sealed class DisableSeasonPassServiceState : SeasonPassServiceStateBase
{
    protected override IEnumerator Run()
    {
        service.Reset();
        yield break;
    }

    protected override SeasonPassServiceStateBase? LeaveState() => null;
}
