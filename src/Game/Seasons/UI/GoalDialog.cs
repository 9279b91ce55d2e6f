namespace Gildenrow;

/// <summary>Shows a goal's amount, with buttons that close it.</summary>
public sealed class GoalDialog : DialogBase
{
    Button _okButton = null!, _closeButton = null!;
    Text _amountText = null!;

    public void Show(double amount)
    {
        _amountText.text = FormattingUtilities.GetFormattedNumber(amount);
        foreach (var button in new[] { _okButton, _closeButton })
            button.onClick.Add(Close);
    }
}
