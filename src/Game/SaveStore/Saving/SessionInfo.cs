/*
 * Carries the key of a session as text, empty until set.
 */
namespace Gildenrow;

public sealed class SessionInfo
{
    public string key = "";
}
