/*
 * Exposes the map's reward button, which OfferwallTapjoy refreshes when rewards move.
 */
namespace Gildenrow;

public sealed partial class MapScreen
{
    OfferwallRewardButton? _offerwallRewardButton;

    public OfferwallRewardButton? offerwallRewardButton => _offerwallRewardButton;
}
