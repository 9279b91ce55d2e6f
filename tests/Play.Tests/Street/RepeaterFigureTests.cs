/*
 * Takes a repeater figure through a whole round on a template written in the test: hidden while
 * not owned, shown when owned, collected once, and ready again after a full cycle. The template
 * connects the figure's fields to objects by their ids, and the script then taps those same
 * objects.
 */
namespace Gildenrow.Tests.Street;

/// <summary>No map has a repeater that stands on its own yet, so the figure gets a template here.</summary>
public sealed class RepeaterFigureTests : WholeGame
{
    [Fact]
    public void A_repeater_on_its_own_appears_with_its_owner_pays_once_and_starts_again()
    {
        OpenNewStreet();
        var milk = (RepeaterData)Person("milk-float");
        var figure = MakePiece<MapRepeaterCharacter>("""
            <object id="lone" size="300 300">
              <MapRepeaterCharacter _abstractCharacterData="milk-float" _mainCharacterImage="figure" _pieces="lone"/>
              <RepeaterPieces _repeaterTimerContainer="capsule" _repeaterTimer="timer" _repeaterRewardContainer="figure"
                _repeaterInfoButton="info" _repeaterCollectButton="collect" _repeaterCollectButtonIcon="collect"/>
              <object id="figure" size="170 246"><Image takesTaps="false"/></object>
              <object id="capsule" at="-100 0" size="122 122"><use template="RepeaterCapsule" id="timer"/></object>
              <object id="info" at="100 0" size="100 100"><Canvas/><Button/><Box/></object>
              <object id="collect" at="0 100" size="100 100"><Canvas/><Button/><Image sprite="cash"/></object>
            </object>
            """);
        // Setup runs before the player has the repeater, so the figure must hide itself; adding
        // the repeater afterwards has to wake it without a second Setup.
        figure.Setup();
        Assert.False(figure.sceneObject.activeSelf);
        progress.AddRepeater(new Repeater(milk), false, "test");
        Assert.True(figure.ShouldShowNotification());

        var collections = 0;
        // A named local function is used so that the same handler can be removed from the static
        // event; otherwise it would go on counting after this test.
        void Count(RepeaterData repeater, double quantity) => collections++;
        RepeaterUtilities.onRepeaterCollected += Count;
        Play("wait 0.5\ntap piece(Clone)/collect\nwait 5");
        RepeaterUtilities.onRepeaterCollected -= Count;
        Assert.Equal((1, false), (collections, figure.ShouldShowNotification()));
        // No reward sequence may be left waiting after the collection.
        Assert.Equal(0, LootService.instance!.GetBreakpointSequenceCount());

        Play("tap piece(Clone)/info\nwait 1");
        Assert.NotNull(ScreenManager.instance!.GetDialog<UpgradeCharacterCardDialog>());
        Play("key escape\nwait 1");
        // Moves the clock by one full level 1 cycle instead of playing it frame by frame, after
        // which the collect button must return.
        clock.Advance(RepeaterUtilities.GetRepeaterTotalTime(milk, 1).TotalSeconds);
        Play("wait-for piece(Clone)/collect 2");
    }
}
