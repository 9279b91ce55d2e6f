/*
 * Reopens a game after something has changed at the server's side, and checks which dialog stands
 * in the way of the street: the terms after a newer version, the support sheet after a ban.
 */
using static Gildenrow.Tests.Accounts.Account;

namespace Gildenrow.Tests.Accounts;

public sealed class TermsAndBanTests : WholeGame
{
    [Fact]
    public void Newer_terms_are_asked_for_again_and_a_ban_leads_to_support()
    {
        PlayFirstStart();
        var version = DataManager.instance.coreConfigurationData.tosVersion;
        Close();
        OpenGame();
        PlayUntil(() => DataManager.instance.coreConfigurationData != null);
        // The version is raised once the configuration is there, but before the dialogs have
        // compared it with the accepted one.
        AuthoredTypes.Field(typeof(CoreConfigurationData), "_tosVersion")!
            .SetValue(DataManager.instance.coreConfigurationData, version + 1);
        Play("wait-for dialogs/accept 30\nwait 3\ntap privacy-text\nexpect sheet-title Privacy policy\nkey Escape\ntap accept");
        Arrive();
        Assert.False(UserData.current!.ShouldViewTos(version + 1));

        Order("ban", store.uid);
        Close();
        OpenGame();
        Play("wait-for contact 30\nwait 4\ntap contact\nexpect sheet-title Support");
        Assert.Contains(PlayerID.GetPlayerID(), Sheet.shown!.text);
    }
}
