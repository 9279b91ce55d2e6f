namespace Gildenrow.Tests.Services;

public sealed class SettingsLinksTests : LaterGame
{
    [Fact]
    public void The_settings_lead_to_presents_news_and_credits()
    {
        PlayTo(season: 2);
        ComeBack(1);
        TakePresent();
        PlayUntil(IsOnTheStreet);
        Press("settings");
        PlayUntil(() => Dialog<SettingsDialog>() != null);
        Press("login-rewards");
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null && Dialog<ActivityIndicatorDialog>() == null);
        Press("claim");
        PlayUntil(() => Dialog<LoginRewardsDialog>() == null);

        Press("settings");
        Play(1);
        Press("news");
        PlayUntil(() => Dialog<NewsDialog>() != null);
        Dialog<NewsDialog>()!.Close();
        Play(1);
        Press("credits");
        PlayUntil(() => Dialog<GameCreditsDialog>() != null);
        Dialog<GameCreditsDialog>()!.Close();
        PlayUntil(() => Dialog<SettingsDialog>() != null);
    }
}
