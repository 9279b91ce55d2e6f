using System.Globalization;

namespace Gildenrow;

/// <summary>The cards and the cider that a renovation takes from the player, beside the button that spends them.</summary>
public sealed class RenovationPrice : Component
{
    Text _caption = null!, _cardsText = null!, _ciderText = null!;
    SceneObject _cards = null!, _cider = null!;
    Image _ciderIcon = null!;

    public void Show(string caption, int cards, double cider)
    {
        _caption.text = caption;
        _cardsText.text = cards.ToString(CultureInfo.InvariantCulture);
        _ciderText.text = FormattingUtilities.GetFormattedNumber(cider);
        _ciderIcon.sprite = DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(UserData.Currency.Liquor);
        _cards.SetActive(cards > 0);
        _cider.SetActive(cider > 0);
        sceneObject.SetActive(cards > 0 || cider > 0);
    }
}
