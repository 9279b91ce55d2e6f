namespace Gildenrow;

/// <summary>When a returning player is offered an ad that multiplies what was earned meanwhile. Times are in seconds.</summary>
public class ReturnAdSettings
{
    public float minimumTime = 3600, notificationTime = 0, loadingTimeout = 10;

    /// <summary>Caps only the time that is shown; 0 means no cap.</summary>
    public float maximumTime = 0;

    public int multiplier = 2;
    public string localizationText = "";
}
