/*
 * Carries the header and message that the settings of the account deletion dialogs inherit.
 */
namespace Gildenrow;

public abstract class AccountDeleteBaseSettings
{
    public string headerText = "", messageText = "";
}
