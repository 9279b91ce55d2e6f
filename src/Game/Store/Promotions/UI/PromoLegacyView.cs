/*
 * Fills the classic dialog after the base view has rendered: the refusal text, a title picture
 * chosen by kind of promo and content mode, the price banner and the row of cards.
 */
namespace Gildenrow;

/// <summary>The classic template: a parcel's cards in a row, "No, thanks" beside the price.</summary>
public sealed class PromoLegacyView(Promo promo, PromoDialog dialog) : PromoView(promo, dialog)
{
    public override void Render()
    {
        base.Render();
        _dialog._cancelButtonText?.text = texts.promoDontBuyButton;
        _dialog._title?.sprite = (_promo is not GlobalPromo ? core.seasonalPromoTitleSprite
            : UserDataService.instance.contentMode == UserData.Content.Permanent ? core.seasonalGlobalPromoTitleSprite
            : core.eventGlobalPromoTitleSprite).asset;
        // For real money the buy word and the price share the first text and the value takes the
        // second; otherwise the second stays empty.
        if (_promo.IsCurrencyTypeUSD())
            SetupBottomBanner($"{texts.promoBuyButton.GetLocalized()} {priceText}", priceValueText);
        else
            SetupBottomBanner(_promo.IsFreePromo() ? texts.freePromoBuyText : costText, "");

        // Without a template group no cards are made, though title and banner are already set.
        if (_dialog._templates is not { } layout)
        {
            Log.Error("Template Group is null. Please assign to the promo dialog");
            return;
        }
        var stacks = MakeCards();
        layout.DisplayTemplate(stacks.ConvertAll(stack => stack.sceneObject));
        stacks.ForEach(stack => stack.SetFillAnchor());
    }
}
