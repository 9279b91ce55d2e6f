/*
 * Checks names, avatars, statistics and pictures by calling the server's routes directly, without
 * the client. Ask creates the player if needed, builds a Call by hand and runs the answer of the
 * one route with that path; Refusal and NameOf read single fields of its reply. Store writes a
 * save straight into the database, for the tests that expect the server to draw names or numbers
 * from it. The database lies in the folder of the server that the base class has started.
 */
using System.IO;
using System.Text.Json.Nodes;

namespace Gildenrow.Tests;

public sealed class ProfileTests : ServerTest
{
    readonly Database _database;

    public ProfileTests() => _database = new(serverFolder);

    public override void Dispose()
    {
        // Closed first, because the base class deletes the folder that holds the database.
        _database.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Whoever asks exists from then on, created one day after the Unix epoch, which is the 86400
    /// that the statistics test expects. The value goes out under three keys, so that one helper
    /// serves routes that read different ones.
    /// </summary>
    JsonObject Ask(int uid, string path, string value = "")
    {
        _database.Run("INSERT OR IGNORE INTO players (uid, playerId, created) VALUES ($uid, $uid, $created)",
            ("$uid", uid), ("$created", DateTime.UnixEpoch.AddDays(1).Ticks));
        var sent = new Dictionary<string, string> { ["username"] = value, ["avatarId"] = value, ["uid"] = value };
        var call = new Call(sent, _database, new(Path.Combine(contentFolder, "server")), Start) { player = new(uid, false, "", true) };
        return ProfileRoutes.feature.routes.Single(route => route.path == path).answer(call);
    }

    string? Refusal(int uid, string path, string value) => (string?)Ask(uid, path, value)["error"];
    string? NameOf(int uid) => (string?)Ask(uid, "profile/name")["username"];

    /// <summary>
    /// There is no column list, so the values must keep the order of the table's columns. The
    /// spaces between the closing braces of the user data are needed: after $$, two braces in a row
    /// would not compile.
    /// </summary>
    void Store(int uid, string name) => _database.Run("INSERT INTO saves VALUES ($uid, 0, 2, $user, $progress, '{}')", ("$uid", uid),
        ("$user", $$"""{"user":{"userData":{"playerProfileName":"{{name}}"} } }"""),
        ("$progress", """{"progress":{"characters":[{},{},{}]}}"""));

    /// <summary>
    /// Sixteen characters pass and seventeen do not. Digits that stand for letters are seen
    /// through, so P34 is read as "pea", and digits at the end do not hide a word, as in pea2026.
    /// Peach passes because "pea" is forbidden only as a whole name. A neighbour with a number is
    /// kept for the default names, while the bare word is free.
    /// </summary>
    [Theory]
    [InlineData("Пётр7", null)]
    [InlineData("SixteenLetters16", null)]
    [InlineData("Neighbour", null)]
    [InlineData("Peach", null)]
    [InlineData("", "MISSING_PARAMETERS")]
    [InlineData("SeventeenLetters7", "MISSING_PARAMETERS")]
    [InlineData("two words", "MISSING_PARAMETERS")]
    [InlineData("Big7URN1Pking", "HAS_PROFANITY")]
    [InlineData("P34", "HAS_PROFANITY")]
    [InlineData("pea2026", "HAS_PROFANITY")]
    [InlineData("äNNE", "USERNAME_IN_USE")]
    [InlineData("mE", "USERNAME_IN_USE")]
    [InlineData("neighbour12", "USERNAME_IN_USE")]
    public void CheckAndChangeAgreeOnAName(string name, string? refusal)
    {
        // This overwrites the test's own copy of the word list, not the shipped one.
        File.WriteAllText(contentFolder + "/server/words.json", """{"anywhere": ["turnip"], "whole": ["pea"]}""");
        Ask(2, "profile/rename", "Änne");

        // The check answers with two flags and the change with an error, so the flags are turned
        // into the same words before comparing. A refused change must leave the default name,
        // Neighbour1.
        var check = Ask(1, "names/allowed", name);
        Assert.Equal(refusal, (string?)check["error"]
            ?? ((bool)check["hasProfanity"]! ? "HAS_PROFANITY" : (bool)check["isDuplicate"]! ? "USERNAME_IN_USE" : null));
        Assert.Equal(refusal, Refusal(1, "profile/rename", name));
        Assert.Equal(refusal == null ? name : "Neighbour1", NameOf(1));
    }

    /// <summary>
    /// These names contain shorter words that a plain search for rude parts would catch.
    /// </summary>
    [Fact]
    public void TheShippedWordsSpareHarmlessNames() =>
        Assert.All(["Classic", "Grass", "Cocktail", "Essex", "Grape"], name => Assert.Null(Refusal(1, "profile/rename", name)));

    [Fact]
    public void ANameIsOnesOwnUntilItIsGivenUpAndComesBackFromASave()
    {
        // Repeating one's own name or changing its case is allowed. Taking Berta gives Anna up, so
        // player 2 can have it in the next step.
        Assert.All(["Anna", "Anna", "ANNA", "Berta"], name => Assert.Null(Refusal(1, "profile/rename", name)));
        Assert.Null(Refusal(2, "profile/rename", "anna"));

        Assert.Equal(("Neighbour3", "Neighbour4"), (NameOf(3), NameOf(4)));
        Store(3, "Clara");
        Store(4, "berta");
        // Player 3 gets the name from the save, but Berta belongs to player 1, whatever its case,
        // so player 4 keeps the default. The recovered Clara then counts as taken too.
        Assert.Equal(("Clara", "Neighbour4"), (NameOf(3), NameOf(4)));
        Assert.Equal("USERNAME_IN_USE", Refusal(4, "profile/rename", "clara"));
    }

    [Fact]
    public void OnlyWhatWasWonCanBeChosen()
    {
        Assert.Equal("AVATAR_UNAVAILABLE", Refusal(1, "avatars/choose", "odda"));
        // The case of an id matters: Vossler is what a new player wears, yet "vossler" is
        // unavailable.
        Assert.All(["avatars/choose", "avatars/unlock"], path => Assert.Equal("AVATAR_UNAVAILABLE", Refusal(1, path, "vossler")));
        Assert.All(["avatars/unlock", "avatars/unlock", "avatars/choose"], path => Assert.Null(Refusal(1, path, "odda")));

        // Unlocking odda twice adds one avatar to the 14 that a new player has.
        Assert.Equal((15, "odda"), Summary(1));
        Assert.Equal((14, "Vossler"), Summary(2));
        Assert.Equal("avatars/odda.png", Persona.OfPlayer(_database, 1).avatarUrl);

        (int, string?) Summary(int uid) => (Ask(uid, "avatars")["avatarList"]!.AsArray().Count(avatar => !(bool)avatar!["locked"]!),
            (string?)Ask(uid, "avatars")["selectedAvatarId"]);
    }

    [Fact]
    public void StatsComeFromTheStoredSave()
    {
        // Asking for the name is what creates player 2. Nobody asks as player 3 in this test,
        // which is why 3 is an invalid user further down.
        NameOf(2);
        Store(2, "");
        var stats = Ask(1, "profile/stats", "2");
        Assert.Equal((3, 2, 86400, "–"),
            ((int)stats["charactersOwned"]!, (int)stats["seasonsPlayed"]!, (long)stats["playingSince"]!, (string?)stats["bestPlacement"]));
        Assert.Equal(0, (int)Ask(1, "profile/stats", "1")["charactersOwned"]!);
        Assert.All(["3", "", "2 OR 1"], uid => Assert.Equal("INVALID_USER", Refusal(1, "profile/stats", uid)));
    }

    [Theory]
    [InlineData("avatars/Vossler.png", 200)]
    [InlineData("avatars/stranger.png", 404)]
    [InlineData("avatars/../words.json", 404)]
    public void OnlyTheCataloguesPicturesGoOut(string path, int status)
    {
        Directory.CreateDirectory(contentFolder + "/server/avatars");
        // Both pictures lie on disk, so the 404 for the stranger comes from the catalogue and not
        // from a missing file.
        foreach (var id in (string[])["Vossler", "stranger"])
            File.WriteAllText($"{contentFolder}/server/avatars/{id}.png", "picture");
        var entry = new HttpEntry(null!, contentFolder, new(contentFolder + "/server"), "");
        Assert.Equal(status, entry.Get(path).status);
    }
}
