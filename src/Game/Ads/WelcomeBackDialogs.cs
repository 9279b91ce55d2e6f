namespace Gildenrow;

public class WelcomeBackDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Show(TimeSpan awayTime, double awayCash) { }
}

public class WelcomeBackDialogWithAd : DialogBase
{
    [Seam("shows nothing")]
    public void Show(TimeSpan awayTime, double awayCash, int multiplier, bool isTimeSpanMax) { }
}

public sealed class WelcomeBackDialogWithAdResult : DialogBase;
