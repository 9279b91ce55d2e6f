using System.Globalization;

namespace Gildenrow;

/// <summary>Shows how far the simulator has come.</summary>
public sealed class SimulationScreen : Component
{
    Simulator _simulator = null!;
    Text _remainingTimeText = null!, _runCount = null!;
    ProgressBar _progressionFill = null!;

    protected override void OnFrame()
    {
        // Until the design data is loaded the template's own words stand.
        if (BaseGameController.current is not { isInitialized: true } || TimerService.instance is not { } timer)
            return;
        var remaining = timer.isSimulationRunning ? _simulator.duration - timer.simulationTime : TimeSpan.Zero;
        _remainingTimeText.text = remaining > TimeSpan.Zero ? FormattingUtilities.GetFormattedFriendlyTime(remaining) : "Completed";
        _runCount.text = ReportBuilder.instance.currRun.ToString(CultureInfo.InvariantCulture);
        _progressionFill.progress = _simulator.SimulationCompletionPercent();
    }
}
