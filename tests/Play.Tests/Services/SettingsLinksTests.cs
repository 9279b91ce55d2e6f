/*
 * Opens the presents, the news and the credits from the settings, and waits for each dialog before
 * going on.
 */
namespace Gildenrow.Tests.Services;

public sealed class SettingsLinksTests : WholeGame
{
    [Fact]
    public void The_settings_lead_to_presents_news_and_credits()
    {
        PlayTo(season: 2);
        ComeBack(1);
        TakePresent();
        PlayUntil(IsOnTheStreet);
        Tap("settings");
        PlayUntil(() => Dialog<SettingsDialog>() != null);
        Tap("login-rewards");
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null && Dialog<ActivityIndicatorDialog>() == null);
        Tap("claim");
        PlayUntil(() => Dialog<LoginRewardsDialog>() == null);

        // Claiming leaves the settings closed, so they are opened again here, while the news and
        // the credits return to them.
        Tap("settings");
        Play(1);
        Tap("news");
        PlayUntil(() => Dialog<NewsDialog>() != null);
        Dialog<NewsDialog>()!.Close();
        Play(1);
        Tap("credits");
        PlayUntil(() => Dialog<GameCreditsDialog>() != null);
        Dialog<GameCreditsDialog>()!.Close();
        PlayUntil(() => Dialog<SettingsDialog>() != null);
    }
}
