/*
 * Carries state from the owner of a row to its panel, and clicks back the other way. Each setter
 * stores its value before it raises an event without arguments, so that listeners can read the new
 * state from the properties. Clicks hand over the record, so one handler can serve many rows.
 */
namespace Gildenrow;

/// <summary>The state of one row between its record and its panel. The primary button is the row, the secondary its reward.</summary>
public sealed class LeaderboardEntryViewModel(LeaderboardEntryRenderData renderData)
{
    public event Action<LeaderboardEntryRenderData>? onPrimaryButtonClicked, onSecondaryButtonClicked;
    public event Action? onLoadStarted, onButtonStateChanged, onHideStatusChanged;

    public LeaderboardEntryRenderData leaderboardEntryRenderData { get; } = renderData;
    public bool isHidden { get; private set; }
    /// <summary>
    /// Both buttons start disabled, so a row ignores presses until its owner enables them.
    /// </summary>
    public bool isPrimaryButtonEnabled { get; private set; }
    public bool isSecondaryButtonEnabled { get; private set; }

    public void EnablePrimaryButton(bool enable)
    {
        isPrimaryButtonEnabled = enable;
        onButtonStateChanged?.Invoke();
    }

    public void EnableSecondaryButton(bool enable)
    {
        isSecondaryButtonEnabled = enable;
        onButtonStateChanged?.Invoke();
    }

    public void SetHidden(bool hidden)
    {
        isHidden = hidden;
        onHideStatusChanged?.Invoke();
    }

    public void InvokePrimaryButtonClicked() => onPrimaryButtonClicked?.Invoke(leaderboardEntryRenderData);
    public void InvokeSecondaryButtonClicked() => onSecondaryButtonClicked?.Invoke(leaderboardEntryRenderData);
    /// <summary>
    /// Nothing is stored here, so a panel that attaches later does not learn of the loading.
    /// </summary>
    public void ShowLoadingDisplay() => onLoadStarted?.Invoke();
}
