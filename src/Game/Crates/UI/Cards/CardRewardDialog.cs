/*
 * Initialize fills the texts and creates the card that shows the reward; OnClosed cleans that card
 * up again. RewardShows opens the dialog for login rewards and passes the quantity separately from
 * the data.
 */
namespace Gildenrow;

/// <summary>Shows one reward as a card with its amount.</summary>
public class CardRewardDialog : DialogBase
{
    protected Text _title = null!, _okButtonText = null!;
    /// <summary>
    /// Optional, as is the money template: without a body text the amount appears only on the card.
    /// </summary>
    Text? _bodyText;
    SceneObject _cardContainer = null!;
    Template _cardTemplate = null!;
    Template? _moneyTemplate;
    protected AmountCard? _card;

    /// <param name="progressData">Something with cards, a kind of shard, or a currency.</param>
    public void Initialize(IProgressData progressData, double quantity)
    {
        UISounds.Play(sounds => sounds.cardPresent);
        var texts = UILocalizationSettings.main;
        _title.text = texts.loginRewardCardDialogTitleText;
        _okButtonText.text = texts.loginRewardCardDialogButtonText;
        _bodyText?.text = texts.loginRewardCardDialogBodyText.FormatLocalized(quantity, NameOf(progressData));
        // Money falls back to the ordinary card template when it has none of its own.
        _card = Stage.Create<AmountCard>(
            progressData is CurrencyData && _moneyTemplate != null ? _moneyTemplate : _cardTemplate, _cardContainer);
        _card.Setup(progressData);
        _card.SetQuantity(quantity);
    }

    static string NameOf(IProgressData data) =>
        data is CurrencyData money ? UILocalizationSettings.main.GetCurrencyString(money.currency) : data.GetDisplayName();

    public override void OnClosed(DialogBase dialog)
    {
        // The card is still null if the dialog closes before Initialize has run.
        _card?.Cleanup();
        base.OnClosed(dialog);
    }
}
