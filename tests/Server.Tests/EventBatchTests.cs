/*
 * Posts signed batches of analytics events to the running server and reads back through the admin
 * commands what was stored. Record signs a single event, Post signs the batch around them, and
 * PostForm sends the fields as they are, so a test can spoil them between signing and sending.
 * Names sums up the stored events in one line, oldest first.
 */
using System.IO;
using System.Net.Http;

namespace Gildenrow.Tests;

public sealed class EventBatchTests : ServerTest
{
    const string Stored = """200 {"authentication":true,"success":true}""", Forged = """200 {"authentication":false,"success":false}""";
    const string Malformed = """200 {"authentication":true,"success":false}""";

    public EventBatchTests()
    {
        using var database = new Database(serverFolder);
        // In an empty table these get the uids 1 and 2, which the tests use beside the device
        // names.
        database.Run("INSERT INTO players (playerId, created) VALUES ('first-device', 0), ('second-device', 0)");
    }

    Dictionary<string, object> Signed(Dictionary<string, object> table, string appId = "gildenrow")
    {
        // The appId goes in before signing, so the signature covers it.
        table["appId"] = appId;
        HMACAuthenticator.SignData(table, server.settings.secret);
        return VantryRequest.FormatData(table);
    }

    Dictionary<string, object> Record(string name, string user = "1", string text = "a b~é") => Signed(new()
    {
        ["event"] = "action",
        ["user"] = new Dictionary<string, object> { ["id"] = user },
        ["name"] = name,
        ["source"] = text,
    });

    string Post(params Dictionary<string, object>[] records) => PostForm(Signed(new() { ["events"] = records }));

    string PostForm(Dictionary<string, object> fields)
    {
        var form = new WebForm();
        foreach (var (name, value) in fields)
            form.AddField(name, (string)value);
        using var request = new HttpRequestMessage(HttpMethod.Post, server.direct.address + "api/events/logBatchEvent/");
        request.Content = new ByteArrayContent(form.data);
        // Task.Run takes the send off the test's thread, so that waiting for Result can't block a
        // continuation that wants this thread.
        using var reply = System.Threading.Tasks.Task.Run(() => WebRequest.transport.SendAsync(request, default)).Result;
        return $"{(int)reply.StatusCode} {new StreamReader(reply.Content.ReadAsStream()).ReadToEnd()}";
    }

    string[] Printed(params string[] words)
    {
        using var database = new Database(serverFolder);
        using var output = new StringWriter();
        Assert.True(AdminCommands.TryRun(database, words, output));
        return output.ToString().Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }

    string Names(string user = "all", string name = "all", int count = 1000) =>
        string.Join(' ', Printed("events", user, name, $"{count}").Select(static line => JsonData.Parse(line)["name"]));

    [Fact]
    public void A_batch_that_is_forged_or_malformed_leaves_nothing()
    {
        var changed = Record("b");
        changed["source"] = "other";
        var batch = Signed(new() { ["events"] = new[] { Record("a") } });
        batch["platform"] = "other";
        // One changed record spoils the good one beside it. A field added to a signed batch and a
        // well-signed batch for another appId are refused alike.
        Assert.Equal([Forged, Forged, Forged],
            [Post(Record("a"), changed), PostForm(batch), PostForm(Signed(new() { ["events"] = new[] { Record("a") } }, "other"))]);
        Assert.All(["", "{}", "[1]", "[{"], text => Assert.Equal(Malformed, PostForm(Signed(new() { ["events"] = text }))));
        Assert.Equal(Malformed, Post([.. Enumerable.Repeat(Record("a"), 101)]));
        Order("maintenance", "on");
        Assert.Equal("503 try again later", Post(Record("a")));
        Assert.Equal("", Names());
    }

    [Fact]
    public void Twins_count_repetitions_do_not_and_strangers_and_giants_are_skipped()
    {
        Assert.Equal(Stored, Post(Record("early", "first-device"), Record("twin"), Record("twin")));
        // The same two twins again add nothing, as when a batch is sent twice, though twins inside
        // one batch count as two. Of the rest only other is stored, while the reply stays the
        // same: there is no player 3, an empty user is nobody, 01 isn't read as 1, and 33,792
        // characters are too many.
        Assert.Equal(Stored, Post(Record("twin"), Record("twin"), Record("other", "2"), Record("stranger", "3"), Record("nobody", ""),
            Record("padded", "01"), Record("giant", text: new string('x', 33 * 1024))));

        Assert.Equal(("early twin twin other", "early twin twin"), (Names(), Names(user: "1")));
        // The count takes the newest. The second word fits an event's name as well as its kind,
        // here action.
        Assert.Equal(("twin other", "twin twin", "other"), (Names(count: 2), Names(name: "twin"), Names("2", "action")));
        Assert.Equal(["""{"event":"action","user":{"id":"2"},"name":"other","source":"a b~é","appId":"gildenrow"}"""],
            Printed("events", "2", "all", "1"));
        Assert.Equal(["2 action twin", "1 action early", "1 action other"], Printed("event-counts"));

        using var database = new Database(serverFolder);
        AnalyticsRoutes.Forget(database, 1);
        Assert.Equal("other", Names());
    }

    [Fact]
    public void The_file_keeps_the_newest_and_stays_small()
    {
        Post(Record("old"));
        clock.Advance(31 * 86400);
        Post(Record("new"));
        Assert.Equal("new", Names());

        for (var batch = 0; batch < 12; batch++)
        {
            // 1200 events of 31,000 characters are over 37 million, so old ones have to go for the
            // file and its side files to stay within 32 million.
            Assert.Equal(Stored, Post([.. Enumerable.Range(batch * 100, 100).Select(n => Record($"{n}", text: new string('x', 31_000)))]));
            Assert.InRange(Directory.GetFiles(serverFolder, "events.db*").Sum(static file => new FileInfo(file).Length), 0, 32_000_000);
        }
        var kept = Names().Split(' ');
        Assert.InRange(kept.Length, 600, 680);
        // What is kept has no gaps and ends with the newest: 650 kept events would be 550 to 1199.
        Assert.Equal(Enumerable.Range(1200 - kept.Length, kept.Length), kept.Select(int.Parse));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void A_damaged_file_is_put_aside(int soundBytes)
    {
        Post(Record("lost"));
        Stop();
        var file = Path.Combine(serverFolder, "events.db");
        var content = File.ReadAllBytes(file);
        // With 4096 the beginning of the file stays sound, and the damage shows only further in.
        content.AsSpan(soundBytes).Fill(0x55);
        File.WriteAllBytes(file, content);
        StartServer();
        Assert.Equal((Stored, "kept"), (Post(Record("kept")), Names()));
        Assert.True(File.Exists(file + ".unreadable"));
    }

    [Fact]
    public void A_storage_that_fails_asks_for_the_batch_again()
    {
        // A folder in the file's place can't be opened as a database, so the batch can't be
        // stored.
        Directory.CreateDirectory(Path.Combine(serverFolder, "events.db"));
        Assert.Equal("503 try again later", Post(Record("a")));
    }
}
