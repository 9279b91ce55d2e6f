/*
 * Reads the local player's season and summary from their save at each access, so later progress
 * shows without a new player object.
 */
namespace Gildenrow;

public sealed class ActiveFacebookPlayer(UserData userData, FacebookProfileData profile) : AbstractFacebookPlayer(profile)
{
    public override int seasonIndex => userData.permanentUserDataProgress?.seasonIndex ?? 0;
    public override EventSummaryState eventSummaryState => userData.eventSummaryState;
}
