namespace Gildenrow;

/// <summary>One achievement for each season reached.</summary>
public class AchievementService : ServiceBase
{
    const string NoPlatform = "no platform keeps achievements";

    public static AchievementService instance => InScene<AchievementService>.instance;

    [Seam(NoPlatform)]
    public void UnlockAchievement(string id) { }

    [Seam(NoPlatform)]
    public bool IsAchievementUnlocked(string id) => false;

    public void TryAwardSeasonCompleteAchievement(SeasonData season)
    {
        if (season.achievementReferenceName.Length > 0)
            UnlockAchievement(season.achievementReferenceName);
    }
}
