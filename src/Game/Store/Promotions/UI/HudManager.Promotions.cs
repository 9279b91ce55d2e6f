/*
 * Looks up the HUD's promo components among its children on each access.
 */
namespace Gildenrow;

public sealed partial class HudManager
{
    public PromoAttract? promoAttractButton => sceneObject.GetInChildren<PromoAttract>();
    public GlobalPromoButton? globalPromoButton => sceneObject.GetInChildren<GlobalPromoButton>();
}
