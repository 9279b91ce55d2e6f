namespace Gildenrow;

/// <summary>Makes offers of a reply, bound to what the current content has saved about them.</summary>
public static class PromoGenerator
{
    static UserProgressData progress => UserData.current!.currentUserDataProgress!;

    public static List<SeasonPromo>? GenerateSeasonPromos(JsonData reply) =>
        PromoParser.ParseSeason(reply)?.ConvertAll(response => new SeasonPromo(response, progress.userPromoStatus));

    public static GlobalPromo? GenerateGlobalPromo(JsonData reply, UserData.Content contentMode)
    {
        if (PromoParser.ParseGlobal(reply, contentMode) is not { } response)
            return null;
        LogPromoID(response);
        return new(response, progress.globalPromoStatus);
    }

    /// <summary>A new campaign forgets what was bought or dismissed in the one before.</summary>
    public static void LogPromoID(GlobalPromoResponse response)
    {
        if (progress.globalPromoCampaignStatus.Matches(response))
            return;
        progress.globalPromoStatus.Clean();
        progress.globalPromoCampaignStatus.SetStatus(response);
    }
}
