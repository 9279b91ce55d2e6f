/*
 * Fills an offer's title and icon from the friends configuration or from the caller's values; only
 * the parameterless Setup also writes the amount.
 */
namespace Gildenrow;

/// <summary>"Connect", and the daze coins that it brings.</summary>
public class BaseFacebookConnectOffer : Component
{
    Text _titleText = null!, _amountText = null!;
    SceneObject? _icon;

    public void Setup()
    {
        var settings = FacebookFriendsConfigurationData.main;
        Setup(settings.connectCreditTitle, showIcon: true);
        _amountText.text = settings.connectCreditFormat.FormatLocalized(settings.connectCreditAmount);
    }

    public void Setup(string text, bool showIcon)
    {
        _titleText.text = text;
        // An offer without an icon object is allowed.
        _icon?.SetActive(showIcon);
    }
}
