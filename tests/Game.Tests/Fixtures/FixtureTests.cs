/*
 * Tries out the fixtures themselves, the chain of AGuy and the crate, so that other tests can
 * build on them.
 */
namespace Gildenrow.Tests;

public sealed class FixtureTests
{
    [Fact]
    public void A_line_of_guys_passes_one_notification_along()
    {
        var (a, b, c) = (new AGuy(), new AGuy(), new AGuy());
        var heard = "";
        // Handlers run in the order they were added, so "b" is heard first only because this comes
        // before c.SubscribeTo(b).
        b.OnEventRealized += () => heard += "b";
        c.OnEventRealized += () => heard += "c";
        b.SubscribeTo(a);
        c.SubscribeTo(b);
        a.MakeFire();
        Assert.Equal("bc", heard);
    }

    [Fact]
    public void The_fixture_crate_lists_its_items_and_is_never_given()
    {
        var item = new SoftCurrencyCrateItemData();
        var crate = new CrateDataTestFixture { _contents = [new(1, item)] };
        Assert.Equal([item], ((ICrateContent)crate).contents);
        Assert.False(crate.CanGiveCrate(true));
    }
}
