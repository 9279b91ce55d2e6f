/*
 * Tests how cards are added to and removed from the permanent and the event progress. A forced
 * content type decides which of the two receives the cards, whichever one the call was made on.
 */
namespace Gildenrow.Tests;

public class CardsTests : PeopleTest
{
    [Fact]
    public void CardsGoToTheContentThatIsMeantAndCountForItsGoals()
    {
        var raised = new List<int>();
        var other = UserData.current!.eventUserDataProgress!;
        // The event comes from the object that was called, not from the one that receives the
        // cards. So 2 is heard here though those cards go to the permanent progress, and the 4
        // that arrive here are not.
        other.cards.onCardsAdded += raised.Add;

        progress.cards.AddCards(tobben, 3, false);
        other.cards.AddCards(tobben, 2, false, forceContentType: UserData.Content.Permanent);
        progress.cards.AddCards(tobben, 4, false, forceContentType: UserData.Content.TimeLimitedEvent);

        // The permanent side gets 3 + 2 = 5 cards, and each of its three goal lanes counts the
        // same 5.
        Assert.Equal((5, 4), (progress.cards.GetCardAmount("tobben"), other.cards.GetCardAmount("tobben")));
        Assert.Equal([5.0, 5, 5], progress.goalStates.Select(lane => lane.cardsCollected));
        Assert.Equal([2], raised);
    }

    [Fact]
    public void RemovingAsksForNothing()
    {
        progress.cards.AddCards(tobben, 3, false);
        var changes = 0;
        progress.cards.onCardsChanged += () => changes++;
        // RemoveCards does not check the amount, so 3 - 4 leaves -1 and callers must make sure
        // there are enough. An unknown name changes nothing and raises no event.
        progress.cards.RemoveCards("tobben", 4, false);
        progress.cards.RemoveCards("nobody", 1, false);
        Assert.Equal((-1, 1), (progress.cards.GetCardAmount("tobben"), changes));
    }
}
