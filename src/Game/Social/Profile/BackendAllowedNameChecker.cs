namespace Gildenrow;

/// <summary>Asks the server whether a name is polite and free.</summary>
public sealed class BackendAllowedNameChecker
{
    public const string PROFANITY_ERROR = "Please choose a polite name.", DUPLICATE_NAME_ERROR = "That name is already taken.";
    public const string RESPONSE_ERROR = "There was a problem with the server's response.";
    public const string SERVER_ERROR = "There was a problem with the server.";

    // Identifies the newest request; answers to older ones are about another name and are dropped.
    object? _question;

    public void CheckString(string nameToCheck, Action onStringAccepted, Action<string> onStringRejected)
    {
        var question = _question = new object();
        BackendServiceCallManager.instance.CheckIfNameAllowed(nameToCheck, reply => Answer(ObjectionIn(reply)), _ => Answer(SERVER_ERROR));

        void Answer(string? objection)
        {
            if (question != _question)
                return;
            if (objection == null)
                onStringAccepted();
            else
                onStringRejected(objection);
        }
    }

    /// <summary>An answer that is still on its way reaches nobody.</summary>
    public void Destroy() => _question = null;

    internal static string? ObjectionIn(JsonData reply) => (Flag(reply, "hasProfanity"), Flag(reply, "isDuplicate")) switch
    {
        (null, _) or (_, null) => RESPONSE_ERROR,
        (true, _) => PROFANITY_ERROR,
        (_, true) => DUPLICATE_NAME_ERROR,
        _ => null,
    };

    static bool? Flag(JsonData reply, string key) =>
        reply.ContainsKey(key) && bool.TryParse(reply[key].ToString(), out var flag) ? flag : null;
}
