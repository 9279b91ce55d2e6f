/*
 * Shows both sides of a finished conversion and holds the player until the animation has played.
 * Setup disables the collect button, EnableButton releases it, and the back button obeys the same
 * state.
 */
namespace Gildenrow;

/// <summary>An amount of one thing has become an amount of another.</summary>
public class ConversionDialog : DialogBase
{
    Text _title = null!, _description = null!, _collectButtonText = null!;
    Button _collectButton = null!;
    ConversionSide _from = null!, _to = null!;

    public void Setup(string title, string description, ConversionResult conversionResult)
    {
        _title.text = title;
        _description.text = description;
        _collectButtonText.text = UILocalizationSettings.main.claim;
        _from.Setup(conversionResult.convertFromAmount, conversionResult.convertFromObject);
        _to.Setup(conversionResult.convertToAmount, conversionResult.convertToObject);
        _collectButton.SetPressable(false);
    }

    /// <summary>Called by the animation at its end.</summary>
    public void EnableButton() => _collectButton.SetPressable(true);

    /// <summary>
    /// Ignored while the collect button is disabled, so going back can't cut the animation short.
    /// </summary>
    public override void HandleBackButtonPressed()
    {
        if (_collectButton.interactable)
            base.HandleBackButtonPressed();
    }
}
