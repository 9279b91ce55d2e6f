/*
 * Hashes the player's ID into the token, so the same ID gives the same token.
 */
namespace Gildenrow;

public sealed class LocalPushTokens : CallRecorder, IPushTokens
{
    public LateAnswer answer { get; } = new();

    public System.Threading.Tasks.Task<string> GetTokenAsync()
    {
        Record("");
        return answer.Give(static () => PlayerID.GetMd5Hash("push " + PlayerID.GetPlayerID()));
    }
}
