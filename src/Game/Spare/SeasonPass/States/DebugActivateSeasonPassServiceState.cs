namespace Gildenrow;

/// <summary>For developers: goes on whatever the flags say.</summary>
public sealed class DebugActivateSeasonPassServiceState : ActivateSeasonPassServiceState
{
    protected override IEnumerator Run()
    {
        _shouldActivate = true;
        yield return WaitForGame();
    }
}
