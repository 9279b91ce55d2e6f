/*
 * Checks how PictureCacheService shares, limits and keeps its loads, with a ContentServer in place
 * of the real transport. Ask requests a picture and adds one word to _answers when it is shown or
 * has failed, so the list gives both the results and their order. The server's asked list tells
 * how many requests really went out, and the CachedImages folder what was kept on the disk. Each
 * test steps the game itself, since answers come only as frames go by.
 */
using System.IO;
using System.Net.Http;

namespace Gildenrow.Tests.Assets;

public sealed class PictureCacheTests : GameTest
{
    static readonly byte[] Dot = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==");

    readonly HttpMessageInvoker _before = WebRequest.transport;
    readonly ContentServer _server = new();
    readonly PictureCacheService _pictures;
    readonly List<string> _answers = [];

    public PictureCacheTests()
    {
        WebRequest.transport = new HttpMessageInvoker(_server);
        _pictures = new SceneObject("Services").Add<PictureCacheService>();
        foreach (var path in new[] { "/cat/face.png", "/dog/face.png" })
            _server.files[path] = Dot;
        // Found by the server but no picture, so the failure has to come from reading the content.
        _server.files["/page.html"] = "<html>"u8.ToArray();
    }

    public override void Dispose()
    {
        WebRequest.transport = _before;
        base.Dispose();
    }

    void Ask(string address, bool loadFromCache = false, string answer = "shown") =>
        _pictures.RequestPicture(address, (_, _) => _answers.Add(answer), _ => _answers.Add("failed"), loadFromCache);

    [Fact]
    public void One_load_serves_everybody_in_their_order()
    {
        Ask("http://web/cat/face.png", answer: "1");
        Ask("http://web/cat/face.png", answer: "2");
        StepUntil(() => _answers.Count == 2);
        // The first two share one request while it runs; the third comes after it has ended and
        // must be served from memory, so the count of requests stays at one.
        Ask("http://web/cat/face.png", answer: "3");
        Step();
        Assert.Equal(["1", "2", "3"], _answers);
        Assert.Single(_server.asked);
    }

    [Fact]
    public void A_picture_comes_over_a_real_connection()
    {
        // Goes back to the transport the game normally uses, as the in-memory server would never
        // open a connection.
        WebRequest.transport = _before;
        using var server = new Core.LocalServer();
        Ask(server.address + "prize.png");
        StepUntil(() => server.waiting.Count == 1);
        server.waiting[0].Response.Close(Dot, willBlock: true);
        StepUntil(() => _answers.Count == 1);
        Assert.Equal(["shown"], _answers);
    }

    [Theory]
    [InlineData("http://web/missing.png")]
    [InlineData("http://web/page.html")]
    [InlineData("file:///etc/passwd")]
    [InlineData("../face.png")]
    public void What_is_no_picture_fails_and_is_not_kept(string address)
    {
        Ask(address, loadFromCache: true);
        StepUntil(() => _answers.Count == 1);
        // Asking again shows that a failure isn't remembered as an answer: the second request has
        // to fail by itself and leave no folder behind.
        Ask(address, loadFromCache: true);
        StepUntil(() => _answers.Count == 2);
        Assert.Equal(["failed", "failed"], _answers);
        Assert.False(Directory.Exists(folder + "CachedImages"));
    }

    [Fact]
    public void Pictures_of_one_name_stay_apart_on_the_disk()
    {
        Ask("http://web/cat/face.png", loadFromCache: true);
        Ask("http://web/dog/face.png", loadFromCache: true);
        StepUntil(() => _answers.Count == 2);
        // Both addresses end in face.png, so files named after that alone would overwrite each
        // other and leave one.
        Assert.Equal(2, Directory.GetFiles(folder + "CachedImages").Length);

        // This empties the memory but leaves the files, so with the server gone the third answer
        // can only come from the disk.
        _pictures.ClearCache();
        _server.isReachable = false;
        Ask("http://web/dog/face.png", loadFromCache: true);
        Step();
        Assert.Equal(["shown", "shown", "shown"], _answers);
    }

    [Fact]
    public void A_kept_picture_that_cant_be_read_is_fetched_again()
    {
        Ask("http://web/cat/face.png", loadFromCache: true);
        StepUntil(() => _answers.Count == 1);
        _pictures.ClearCache();
        // Held open without sharing until the test ends, so the service can't read the file and
        // has to ask the server again.
        using var locked = new FileStream(
            Directory.GetFiles(folder + "CachedImages").Single(), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Ask("http://web/cat/face.png", loadFromCache: true);
        StepUntil(() => _answers.Count == 2);
        Assert.Equal(["shown", "shown"], _answers);
    }

    [Fact]
    public void Ten_stalled_pictures_fail_and_let_the_next_one_through()
    {
        _server.neverAnswers = true;
        for (var i = 0; i < 10; i++)
            Ask($"http://web/{i}.png");
        // All ten must be stalled before the server answers again; the eleventh then waits until
        // their failures make room.
        StepUntil(() => _server.asked.Count == 10);
        _server.neverAnswers = false;
        Ask("http://web/cat/face.png");
        Step(frames: 250);
        StepUntil(() => _answers.Count == 11);
        Assert.Equal(10, _answers.Count(answer => answer == "failed"));
    }

    [Fact]
    public void Ten_pictures_load_at_once_and_the_others_follow()
    {
        _server.isSlow = true;
        for (var i = 0; i < 25; i++)
        {
            _server.files[$"/{i}.png"] = Dot;
            Ask($"http://web/{i}.png");
        }
        // Slow answers keep the first ten under way during this frame, so 10 requests are out and
        // 15 still wait.
        Step();
        Assert.Equal(10, _server.asked.Count);
        StepUntil(() => _answers.Count == 25);
        Assert.DoesNotContain("failed", _answers);
    }
}
