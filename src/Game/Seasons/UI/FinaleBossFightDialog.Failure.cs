namespace Gildenrow;

// The season waits for this dialog with saving blocked, and the player can't close it. So a step that throws closes it.
public sealed partial class FinaleBossFightDialog
{
    /// <summary>The dialog closed on an error: the fight doesn't count.</summary>
    public bool hasFailed { get; private set; }

    void CloseIfItFails(Action step)
    {
        try
        {
            step();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            hasFailed = true;
            CloseSilently();
        }
    }

    IEnumerator Guarded(IEnumerator routine)
    {
        while (true)
        {
            var goesOn = false;
            CloseIfItFails(() => goesOn = routine.MoveNext());
            if (!goesOn)
                yield break;
            yield return routine.Current is IEnumerator inner ? Guarded(inner) : routine.Current;
        }
    }
}
