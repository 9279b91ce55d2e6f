/*
 * Carries a network user's id, names and picture, for the local player and for friends alike.
 * PROFILE_FIELDS and Read belong together: a field that Read needs must also be requested there.
 */
namespace Gildenrow;

/// <summary>A user of the friends network.</summary>
public sealed record FacebookProfileData(string appId, string name, string firstName, string middleName, string lastName, string pictureUrl,
    bool pictureIsSilhouette)
{
    public const string PROFILE_FIELDS = "id,name,first_name,middle_name,last_name,picture{url,is_silhouette,width,height}";

    /// <summary>Throws when anything but the middle name is missing.</summary>
    public static FacebookProfileData Read(JsonData user)
    {
        // The picture's values lie one level deeper, under "data", than the field list suggests.
        var picture = user["picture"]["data"];
        // A silhouette flag that is neither true nor false in text counts as false.
        return new(user["id"].ToString(), user["name"].ToString(), user["first_name"].ToString(),
            user.ContainsKey("middle_name") ? user["middle_name"].ToString() : "", user["last_name"].ToString(), picture["url"].ToString(),
            bool.TryParse(picture["is_silhouette"].ToString(), out var isSilhouette) && isSilhouette);
    }

    /// <summary>
    /// Replaces the record's generated text, which would list each part of the name too.
    /// </summary>
    public override string ToString() =>
        $"FacebookProfileData  appId[{appId}] name[{name}] pictureUrl[{pictureUrl}] pictureIsSilhouette[{pictureIsSilhouette}]";
}
