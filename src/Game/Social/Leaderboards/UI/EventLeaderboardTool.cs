/*
 * Copies the service's fake-player settings into the panel and writes them back when the toggle
 * changes; without a current service it does nothing.
 */
namespace Gildenrow;

/// <summary>Debug panel: fills the live board with made-up players.</summary>
public sealed class EventLeaderboardTool : Component
{
    InputField _leaderboardGeneratorInputField = null!;
    Toggle _leaderboardGeneratorInputToggle = null!;

    protected override void OnStarted()
    {
        if (GlobalLeaderboardService.current is not { } service)
            return;
        _leaderboardGeneratorInputToggle.SetQuietly(service.isUsingFakePlayers);
        if (service.isUsingFakePlayers)
            _leaderboardGeneratorInputField.text = service.fakePlayerCount.ToString();
        _leaderboardGeneratorInputToggle.onChanged += isOn =>
        {
            service.isUsingFakePlayers = isOn;
            // The count is read only when the toggle changes, and text that is not a number leaves
            // the old count.
            if (int.TryParse(_leaderboardGeneratorInputField.text, out var count))
                service.fakePlayerCount = count;
        };
    }
}
