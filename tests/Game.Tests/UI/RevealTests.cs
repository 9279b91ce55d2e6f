/*
 * Checks character and costume reveals at their edges: when there is nothing to show, and when the
 * sequence queue is busy or held. The completion callbacks write into _over, which tells whether a
 * reveal ended or still waits.
 */
namespace Gildenrow.Tests;

public class RevealTests : ScreenTest
{
    readonly CostumeData _costume = DataAsset.Create<CostumeData>("raincoat");
    readonly CharacterData _person = Authored.Make<CharacterData>("mirelle");
    readonly List<string> _over = [];

    [Fact]
    public void TheStreetIsAsBeforeWhenNothingCanBeShown()
    {
        // Starting in the store makes the return to the map visible in the last check.
        screens.ShowScreen(ScreenID.Store);
        screens.StartAbstractCharacterRevealSequence(_person, () => _over.Add("person"));
        screens.StartCostumeReveal(_costume, () => _over.Add("costume"));
        Step(frames: 5);
        Assert.Equal(["person", "costume"], _over);
        Assert.Equal((false, true, false), (screens.hideHudOnMap, screens.canOpenEscapeDialog, queue.isSequenceActive));
        Assert.Equal(ScreenID.Map, screens.currentScreenID);
    }

    [Fact]
    public void WhoHoldsTheQueueSeesItAtOnce()
    {
        // This entry ignores its end callback, so it occupies the queue for the rest of the test.
        queue.QueueSequence(_ => { });
        screens.StartCostumeReveal(_costume, () => _over.Add("waits"));
        queue.delays.SwitchOn(this);
        // The test now holds the queue through its delays, so this reveal passes by the busy
        // queue, while the one before it stays in line.
        screens.StartCostumeReveal(_costume, () => _over.Add("at once"));
        Step(frames: 5);
        Assert.Equal(["at once"], _over);
    }
}
