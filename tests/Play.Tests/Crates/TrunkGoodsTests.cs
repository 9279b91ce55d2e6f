/*
 * Brings a game forward with PlayTo, returns to it, opens the store and reads the highest cider
 * and cash amounts printed on two trunk cards.
 */
namespace Gildenrow.Tests.Crates;

public sealed class TrunkGoodsTests : WholeGame
{
    [Fact]
    public void A_store_card_tells_the_cider_and_cash_of_its_trunk()
    {
        PlayTo(7);
        ComeBack(0);
        Settle();
        Play("""
            tap store
            wait 1
            expect season-legendary/most-cider Up to 300!
            expect season-legendary/most-cash Up to 20
            expect season-timer/most-cider Up to 30!
            """);
    }
}
