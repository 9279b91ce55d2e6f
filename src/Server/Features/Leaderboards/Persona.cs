using System;
using System.Globalization;

namespace Gildenrow.Server;

/// <summary>What others see of somebody.</summary>
sealed record Persona(string uid, string name, string avatarUrl)
{
    public const string TownsfolkPrefix = "town-";

    public static readonly Persona MovedAway = new("", "Moved away", Avatars.UrlOf(Avatars.DefaultId));

    public bool isTownsfolk => uid.StartsWith(TownsfolkPrefix, StringComparison.Ordinal);

    /// <summary>Townsfolk never pass for people.</summary>
    public string shownName => isTownsfolk ? name + " (townsfolk)" : name;

    public static Persona OfPlayer(Database database, long uid) =>
        new(uid.ToString(CultureInfo.InvariantCulture), Names.Of(database, uid), Avatars.UrlOf(Avatars.ChosenBy(database, uid)));
}
