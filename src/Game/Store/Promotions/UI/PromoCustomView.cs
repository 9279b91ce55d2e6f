/*
 * Fills the dialog with the texts, colours and pictures of the promo's response, after the base
 * view has rendered its share, and lays the cards out in the grid. Elements reached with a null
 * check may be absent from a template and are then passed over.
 */
namespace Gildenrow;

/// <summary>Every template but the classic one: the server's words, colours and pictures, and the cards in a grid.</summary>
public sealed class PromoCustomView(Promo promo, PromoDialog dialog) : PromoView(promo, dialog)
{
    public override void Render()
    {
        base.Render();
        var offer = _promo.response;
        ShowLine(_dialog._description2Text, offer.description2);
        ShowLine(_dialog._description3Text, offer.description3);
        _dialog._timerBG?.colour = offer.timerColor;
        _dialog._headerImage?.sceneObject.SetActive(_promo.HasHeaderImage);
        _dialog._headerImage?.sprite = _promo.HeaderImage;
        // For real money the price comes first, followed by the fourth description or, if that is
        // empty, the value text. Otherwise the free text or the cost comes first, and the
        // description is passed on even when empty.
        if (_promo.IsCurrencyTypeUSD())
            SetupBottomBanner(priceText, offer.description4.Length > 0 ? offer.description4 : priceValueText);
        else
            SetupBottomBanner(_promo.IsFreePromo() ? texts.freePromoBuyText : costText, offer.description4);
        SetupCards();
    }

    void SetupCards()
    {
        // Without a grid no cards are made, but the rest of the dialog is already filled.
        if (_dialog._aspectRatioGridLayout is not { } layout)
        {
            Log.Error("AspectRatioGridLayout is null. Please assign in the Promo Dialog");
            return;
        }
        var stacks = MakeCards();
        foreach (var stack in stacks)
            stack.CardDisplay?.Get<CardListItem>()?.SetNewNotificationState(false);
        layout.Display(stacks.ConvertAll(stack => stack.sceneObject));
    }
}
