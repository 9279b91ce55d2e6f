/*
 * Damages or searches players.db and checks what becomes of the save, mostly through the game's
 * own calls. A load opens the session, so LoadSave comes before Save, also after a restart. Where
 * the file's bytes are read or changed, Stop comes first.
 */
using System.IO;

namespace Gildenrow.Tests;

/// <summary>What may happen to the server's file while nobody looks.</summary>
public class DamageTests : ServerTest
{
    string file => Path.Combine(serverFolder, "players.db");

    static JsonData LoadSave() =>
        Ask((done, failed) => backend.LoadUserData(backend.GenerateDefaultUserAuthenticationData(), "", -1, done, failed));

    /// <summary>
    /// The name is pasted into the JSON as it is, so escapes in it reach the server unchanged.
    /// </summary>
    static void Save(string name) => Ask((done, failed) => backend.SaveUserData(backend.GenerateDefaultUserAuthenticationData(),
        new[] { "user", "progress", "event" }.ToDictionary(part => part, part => $$$"""{"{{{part}}}":{"name":"{{{name}}}"}}"""),
        done, failed));

    static string SavedName() => (string)LoadSave()["progress"]["progress"]["name"];

    [Theory]
    [InlineData("players")]
    [InlineData("saves")]
    [InlineData("flags")]
    public void DamageBehindTheFirstPageIsSetAside(string table)
    {
        LoadSave();
        Save("before");
        int page;
        using (var database = new Database(serverFolder))
            page = database.Read("SELECT rootpage FROM sqlite_schema WHERE name = $table", row => row.GetInt32(0), ("$table", table))[0];
        Stop();
        var bytes = File.ReadAllBytes(file);
        // SQLite counts pages from 1, so page 5 would begin at byte 4 * 4096 = 16384. Page 1 stays
        // whole, and the file still begins like a sound one.
        Array.Clear(bytes, (page - 1) * 4096, 4096);
        File.WriteAllBytes(file, bytes);

        StartServer();
        LoadSave();
        Save("after");
        Assert.Equal("after", SavedName());
        Assert.True(File.Exists(file + ".unreadable"));
    }

    [Fact]
    public void ASaveThatDoesNotParseIsNoneAndHalfAnEmojiIsNoDamage()
    {
        LoadSave();
        Save("before");
        using (var database = new Database(serverFolder))
            database.Run("UPDATE saves SET event = '}{'");
        Assert.False(LoadSave().ContainsKey("progress"));
        // The first two escapes make one emoji; the third is half a pair and comes back as U+FFFD.
        Save(@"\uD83C\uDFAA\uD83C");
        Assert.Equal("🎪\uFFFD", SavedName());
    }

    [Fact]
    public void ADeletedSaveCannotBeReadInTheFile()
    {
        LoadSave();
        Save(string.Concat(Enumerable.Repeat("noodle-cart ", 2000)));
        Stop();
        // Without this check the last one could pass merely because saves aren't kept as plain
        // text.
        Assert.Contains("noodle-cart", File.ReadAllText(file));
        StartServer();
        Ask((done, failed) => backend.RequestAccountDeletion(done, failed));
        Stop();
        Assert.DoesNotContain("noodle-cart", File.ReadAllText(file));
    }

    [Fact]
    public void ACheckoutServesItsBuiltContent()
    {
        Directory.CreateDirectory(folder + "artifacts/content/AssetBundles");
        Assert.Equal(Path.Combine(folder, "artifacts", "content"), BuiltContent.FindFrom(folder + "src/Server"));
    }
}
