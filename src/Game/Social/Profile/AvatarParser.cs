/*
 * Turns the server's reply into avatar entries and hands them over through callbacks. ParseData
 * first looks for an error that the server reports, then delivers the list, and last the equipped
 * id, so that a receiver can look the id up among the avatars it has just been given.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Reads the server's list of avatars.</summary>
public static class AvatarParser
{
    public static void ParseData(JsonData reply, Action<List<AvatarResponseData>>? onAvatarListParsed,
        Action<string>? onEquippedAvatarParsed, Action<string>? onError)
    {
        try
        {
            if (HasError(reply))
            {
                onError?.Invoke(reply["error"].ToString());
                return;
            }
            var avatars = ParseJsonToAvatarDataList(reply);
            onAvatarListParsed?.Invoke(avatars);
            // A failure from here on comes after the list was delivered, so one reply can lead to
            // both onAvatarListParsed and onError.
            var equipped = ParseEquippedAvatar(reply);
            onEquippedAvatarParsed?.Invoke(equipped);
        }
        catch (Exception failure)
        {
            // Exceptions thrown by the callbacks above end up here too.
            onError?.Invoke(failure.Message);
            Log.Warning($"#Avatars#Error parsing data: {failure}");
        }
    }

    /// <summary>
    /// The flag may be a boolean or a number: false and 0 are errors, true and 1 are not.
    /// </summary>
    static bool HasError(JsonData reply) =>
        reply["success"] is var success && (success.kind == JsonKind.Boolean ? !(bool)success : Number(success) == 0);

    /// <summary>
    /// A missing or empty tier becomes 1. A tier that is no integer throws, which loses the whole
    /// list and not just that entry.
    /// </summary>
    static List<AvatarResponseData> ParseJsonToAvatarDataList(JsonData reply) => reply["avatarList"].elements.ConvertAll(static entry =>
        new AvatarResponseData((string)entry["avatarId"], (string)entry["displayName"], (string)entry["url"], (string)entry["background"],
            entry.ContainsKey("tier") && entry["tier"].ToString() != "" ? Number(entry["tier"]) : 1,
            (bool)entry["locked"], (bool)entry["showInList"]));

    static string ParseEquippedAvatar(JsonData reply) => reply.members["selectedAvatarId"].ToString();

    static int Number(JsonData value) => int.Parse(value.ToString(), CultureInfo.InvariantCulture);
}
