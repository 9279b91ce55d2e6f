/*
 * Starts the days challenge as a coroutine: it waits frame by frame for the season pass service,
 * takes its settings, then runs the UI's set-up. IsInitialized turns true only after that.
 */
namespace Gildenrow;

public sealed class DaysChallengeManager : Component
{
    DaysChallengeUIManager _daysChallengeUIManager = null!;

    public bool IsInitialized { get; private set; }
    public SeasonPassChallengeSettings? settings { get; private set; }

    public IEnumerator Initialize()
    {
        while (SeasonPassService.instance is not { isInitialized: true })
            yield return null;
        settings = SeasonPassUtility.settings;
        yield return _daysChallengeUIManager.Initialize();
        IsInitialized = true;
    }
}
