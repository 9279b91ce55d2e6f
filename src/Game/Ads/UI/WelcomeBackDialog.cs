/*
 * Fills the away earnings dialog with the welcome texts that mention no ad; the base class does
 * the rest.
 */
namespace Gildenrow;

public sealed class WelcomeBackDialog : AwayEarningsDialog
{
    public void Show(TimeSpan awayTime, double awayCash)
    {
        var texts = UILocalizationSettings.main;
        Fill(texts.welcomeBackTitle, texts.welcomeBackYouWereGone, texts.welcomeBackYouEarned, texts.welcomeBackWhileYouWereAway,
            awayTime, awayCash);
    }
}
