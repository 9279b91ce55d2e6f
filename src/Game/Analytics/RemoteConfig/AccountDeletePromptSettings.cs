/*
 * Adds a confirmation text, a keyword and two button texts to the inherited header and message.
 */
namespace Gildenrow;

public sealed class AccountDeletePromptSettings : AccountDeleteBaseSettings
{
    public string confirmPromptText = "", confirmPromptKeyword = "", confirmButtonText = "", cancelButtonText = "";
}
