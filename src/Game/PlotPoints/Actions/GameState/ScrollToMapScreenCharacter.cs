/*
 * Starts the map's scroll to a character, then waits until SequenceService no longer delays the
 * sequence. Without a map screen only the wait is left.
 */
namespace Gildenrow;

public sealed class ScrollToMapScreenCharacter : WaitingAction
{
    AssetReferenceAbstractCharacterData _abstractCharacter = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        screens.GetMapScreen()?.ScrollToCharacter(_abstractCharacter.asset);
        yield return Await(plotPoint, static () => !SequenceService.instance.delaySequence);
    }
}
