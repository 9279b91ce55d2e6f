namespace Gildenrow;

/// <summary>Takes the goals and the round buttons off the street until the last one is disposed.</summary>
public sealed class ClearedStreet : IDisposable
{
    readonly SwitchStack _holders = ScreenManager.instance.clearedStreets;

    public ClearedStreet()
    {
        _holders.SwitchOn(this);
        Show(false);
    }

    public void Dispose()
    {
        _holders.SwitchOff(this);
        if (_holders.Off)
            Show(true);
    }

    static void Show(bool show)
    {
        SeasonPassButton.buttonObject?.SetActive(show);
        if (ScreenManager.current?.mapScreen is not { } map)
            return;
        map.ShowGoals(show);
        map.SetEventButtonActive(show);
        map.ShowMultiplierButton(show);
    }
}
