/*
 * Adds the text of a next button to the inherited header and message.
 */
namespace Gildenrow;

public sealed class AccountDeleteCompletedSettings : AccountDeleteBaseSettings
{
    public string nextButtonText = "";
}
