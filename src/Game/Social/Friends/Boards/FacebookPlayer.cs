namespace Gildenrow;

/// <summary>A friend, as the server's copy of their save has them.</summary>
public sealed class FacebookPlayer(FacebookProfileData profile, int season, EventSummaryState? summary) : AbstractFacebookPlayer(profile)
{
    public override int seasonIndex => season;
    public override EventSummaryState? eventSummaryState => summary;
}
