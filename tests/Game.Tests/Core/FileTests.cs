using System.IO;

namespace Gildenrow.Tests.Core;

public sealed class FileTests : GameTest
{
    public sealed class Cache
    {
        public string title = "fresh";
        public List<int> ranks = [];
        [Serialised] SerializableTimeSpan _wait;
        public string ignored => "not stored";

        public TimeSpan wait
        {
            get => _wait;
            set => _wait = value;
        }
    }

    static readonly Cache Filled = new() { title = "Alma's \"best\" shop", ranks = [3, 1], wait = TimeSpan.FromMinutes(90) };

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
        Assert.Equal("made", file.Load(() => new Cache())?.title);

        File.WriteAllText(file.Path, "{\"title\": ");
        Assert.Equal("default", file.Load(() => new Cache { title = "default" })?.title);
        Assert.Equal("{\"title\": ", File.ReadAllText(file.Path));
        Assert.Single(errors);
    }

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
        var edited = text[..12] + (text[12] == 'A' ? 'B' : 'A') + text[13..];
        File.WriteAllText(folder + "cache.json", edited);
        Assert.Equal("default", Enciphered().Load(() => new Cache { title = "default" })?.title);
        Assert.Equal(["Invalid signature in encrypted file"], errors);
        Assert.Equal(edited, File.ReadAllText(folder + "cache.json"));
    }
}
