/*
 * Tests saving and loading against real files below the test folder: plain ones, enciphered ones
 * and directories of strings with an index. Cache is the stored sample, Filled the shared filled
 * instance, and AssertFilled checks what came back. Most tests write through one file object and
 * read through another or through File, so the disk rather than memory must carry the values.
 * Paths are built by plain concatenation, so a folder has to end in a separator.
 */
using System.IO;

namespace Gildenrow.Tests.Core;

public sealed class FileTests : GameTest
{
    public sealed class Cache
    {
        public string title = "fresh";
        public List<int> ranks = [];
        /// <summary>
        /// The stored form of wait; the property converts on each access, so 90 minutes must
        /// survive both conversions and the file.
        /// </summary>
        [Serialised] SerializableTimeSpan _wait;
        public string ignored => "not stored";

        public TimeSpan wait
        {
            get => _wait;
            set => _wait = value;
        }
    }

    /// <summary>
    /// Quotes in the title and unsorted ranks show that escaping and order survive. The instance is
    /// static and shared, so a test must not change it.
    /// </summary>
    static readonly Cache Filled = new() { title = "Alma's \"best\" shop", ranks = [3, 1], wait = TimeSpan.FromMinutes(90) };

    /// <summary>
    /// Only the pass varies between calls, so a failed load with another one is due to the pass
    /// alone.
    /// </summary>
    EncryptedSerializedFile<Cache> Enciphered(string pass = "player") => new(folder, "cache", pass, "signing key");

    static void AssertFilled(Cache? loaded)
    {
        Assert.Equal(Filled.title, loaded?.title);
        Assert.Equal([3, 1], loaded!.ranks);
        Assert.Equal(TimeSpan.FromMinutes(90), loaded.wait);
    }

    [Fact]
    public void A_file_loads_back()
    {
        new SerializedFile<Cache>(folder, "plain").Save(Filled, true);
        AssertFilled(new SerializedFile<Cache>(folder, "plain").Load());
        Assert.DoesNotContain("not stored", File.ReadAllText(folder + "plain.json"));
    }

    [Fact]
    public void A_missing_file_is_made_and_a_damaged_one_left_alone()
    {
        var file = new SerializedFile<Cache>(folder + "new/", "plain");
        Assert.Equal("made", file.Load(() => new Cache { title = "made" })?.title);
        // This factory would give "fresh", so "made" proves that the first result was kept.
        Assert.Equal("made", file.Load(() => new Cache())?.title);

        File.WriteAllText(file.Path, "{\"title\": ");
        Assert.Equal("default", file.Load(() => new Cache { title = "default" })?.title);
        Assert.Equal("{\"title\": ", File.ReadAllText(file.Path));
        // One error in all: the damaged file is reported, the missing one is not.
        Assert.Single(errors);
    }

    /// <summary>
    /// Curly double quotes become straight ones, escaped inside a value and bare around it; ’
    /// becomes ' while ‘ stays. In the last case the two backslashes form a pair, so the quote
    /// after them ends the value.
    /// </summary>
    [Theory]
    [InlineData("{\"title\":\"The “Golden” mug’s ‘best’\"}", "The \"Golden\" mug's ‘best'")]
    [InlineData("{“title”: “typed in a letter”}", "typed in a letter")]
    [InlineData("{\"title\":\"a \\\"b\\\\\"}", "a \"b\\")]
    public void Curly_quotes_never_break_a_file(string text, string title)
    {
        File.WriteAllText(folder + "plain.json", text);
        Assert.Equal(title, new SerializedFile<Cache>(folder, "plain").Load()?.title);
        Assert.Empty(errors);
    }

    [Fact]
    public void Deleting_what_never_was_is_no_error()
    {
        new SerializedFile<Cache>(folder + "never made/", "plain").Delete();
        var file = new SerializedFile<Cache>(folder, "plain");
        file.Save(Filled, false);
        file.Delete();
        Assert.False(File.Exists(file.Path));
    }

    [Fact]
    public void A_directory_knows_its_files_again()
    {
        var letters = StringDirectory.GetInstance(folder + "letters/");
        Assert.True(letters.IsEmpty && letters.AddFile("alma", "Dear “Nib”") && letters.AddFile("nib", "Dear Alma"));
        // Refused are a name already present and the name of the index file itself, which is
        // opened further down.
        Assert.False(letters.AddFile("nib", "again") || letters.AddFile("serialized_directory", ""));
        // Removed behind the directory's back, so the index still lists nib and only
        // GetMissingFiles tells that it is gone.
        File.Delete(folder + "letters/nib.json");

        var again = StringDirectory.GetInstance(folder + "letters/");
        Assert.Equal(["alma", "nib"], again);
        Assert.Equal(["nib"], again.GetMissingFiles());
        Assert.Equal("Dear \"Nib\"", again.GetSerializableFile("alma")?.Load());
        Assert.Null(again.GetSerializableFile("somebody"));
        again.DeleteFile("alma");
        Assert.Equal(["nib"], StringDirectory.GetInstance(folder + "letters/"));

        // Opens the index as an ordinary file. Saving an empty directory over it drops the
        // remaining nib, and the path is taken from the index file.
        var index = new SerializedFile<SerializedDirectory<StringFile, string>>(folder + "letters/", "serialized_directory");
        var emptied = new StringDirectory(index);
        emptied.Save();
        Assert.Equal((folder + "letters/", true), (emptied.path, StringDirectory.GetInstance(folder + "letters/").IsEmpty));
    }

    [Fact]
    public void An_enciphered_file_loads_back_but_not_for_another_player()
    {
        Enciphered().Save(Filled, true);
        Assert.DoesNotContain("best", File.ReadAllText(folder + "cache.json"));
        AssertFilled(Enciphered().Load());
        Assert.Equal("default", Enciphered("somebody else").Load(() => new Cache { title = "default" })?.title);
    }

    [Fact]
    public void Every_installation_signs_with_its_own_key()
    {
        // Taken before the data folder changes, because the same property must then return a
        // different key.
        var key = CredentialsInfo.instance.encryptedFileSecretKey;
        Assert.Equal(key, File.ReadAllText(folder + "cache.key"));
        Machine.dataFolder = folder + "another";
        Assert.NotEqual(key, CredentialsInfo.instance.encryptedFileSecretKey);
    }

    [Fact]
    public void An_edited_enciphered_file_gives_the_default_and_stays()
    {
        Enciphered().Save(Filled, false);
        var text = File.ReadAllText(folder + "cache.json");
        // Swaps the character at index 12 for one that surely differs: A becomes B, anything else
        // becomes A. The length stays the same, so only the content can give the edit away.
        var edited = text[..12] + (text[12] == 'A' ? 'B' : 'A') + text[13..];
        File.WriteAllText(folder + "cache.json", edited);
        Assert.Equal("default", Enciphered().Load(() => new Cache { title = "default" })?.title);
        Assert.Equal(["Invalid signature in encrypted file"], errors);
        Assert.Equal(edited, File.ReadAllText(folder + "cache.json"));
    }
}
