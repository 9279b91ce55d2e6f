/*
 * Takes the game and the server through real sockets. The first tests reach the server by the
 * address that Listen returns and look at who can connect, which files are given out and how much
 * may be sent. The last one puts a TcpListener in the server's place that is absent, silent or
 * broken, and checks that the game's call still ends with an error.
 */
using System.IO;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using WebRequest = Quenmark.Core.WebRequest;
using Worker = System.Threading.Tasks.Task;

namespace Gildenrow.Tests;

public class NetworkTests : ServerTest
{
    [Fact]
    public void TheGameIsAnsweredOverTheNetworkOfThisMachineOnly()
    {
        var address = new Uri(Listen());
        Assert.Equal("local-1", (string)Ask(backend.GetServerMetadata)["serverVersion"]);
        Assert.True(IPAddress.IsLoopback(IPAddress.Parse(address.Host)));
        using var client = new TcpClient();
        // Checked only where the machine has an address besides loopback.
        if (IPManager.GetIP(IPType.IPv4) is { Length: > 0 } own && !IPAddress.IsLoopback(IPAddress.Parse(own)))
            Assert.ThrowsAny<SocketException>(() => client.Connect(own, address.Port));
    }

    /// <summary>
    /// The folder Local on disk is served under the name Remote, and so is the file Local inside
    /// it. The version in the path must fit, and encoded dots lead to nothing.
    /// </summary>
    [Theory]
    [InlineData("", 200)]
    [InlineData("update", 200)]
    [InlineData("assets/AssetBundles/Android/1.0.0/Remote/town", 200)]
    [InlineData("assets/AssetBundles/Android/1.0.0/Remote/Remote", 200)]
    [InlineData("assets/AssetBundles/Android/0.9.0/Remote/town", 404)]
    [InlineData("assets/AssetBundles/Android/1.0.0/Remote/..%2f..%2f..%2fserver%2fserver.json", 404)]
    [InlineData("assets/AssetBundles/Android/1.0.0/Remote/%2e%2e/%2e%2e/secret", 404)]
    [InlineData("server/settings.json", 404)]
    public void FilesThatAnybodyMayHave(string path, int status)
    {
        var bundles = Directory.CreateDirectory(Path.Combine(contentFolder, "AssetBundles/Android/Local")).FullName;
        foreach (var name in (string[])["town", "Local"])
            File.WriteAllText(Path.Combine(bundles, name), "the town");
        var address = Listen() + path;
        using var answer = Network.Send(new(HttpMethod.Get, address));
        // HEAD must promise the length that GET delivers.
        using var question = Network.Send(new(HttpMethod.Head, address));
        Assert.Equal((status, status), ((int)answer.StatusCode, (int)question.StatusCode));
        Assert.Equal(answer.Content.ReadAsStream().Length, question.Content.Headers.ContentLength);
    }

    [Theory]
    [InlineData(9_000_000, 413)]
    [InlineData(1_000_000, 200)]
    public void NobodySendsTooMuch(int length, int status)
    {
        var question = new HttpRequestMessage(HttpMethod.Post, Listen() + "features") { Content = new ByteArrayContent(new byte[length]) };
        // The client asks for leave before it sends the body. Otherwise the server could refuse
        // and close while the client still writes, and the 413 might be lost.
        question.Headers.ExpectContinue = true;
        using var answer = Network.Send(question);
        Assert.Equal(status, (int)answer.StatusCode);
    }

    /// <summary>What a server can do to its players. Each call must end with an error, in the time that its route allows.</summary>
    [Theory]
    [InlineData("isn't there")]
    [InlineData("says nothing", "")]
    [InlineData("talks nonsense", "HELLO\r\n\r\n")]
    [InlineData("dies in the middle", "HTTP/1.1 200 OK\r\nContent-Length: 900\r\n\r\n{\"success\":1,")]
    [InlineData("is broken", "HTTP/1.1 500 Oops\r\nContent-Length: 2\r\n\r\n{}")]
    public void AServerInTrouble(string trouble, string? says = null)
    {
        // Port 0 lets the system choose a free one. For the server that isn't there it is opened
        // and closed again, so that the port is known and nobody listens.
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var port = ((IPEndPoint)listener.LocalEndpoint).Port;
        WebRequest.transport = Network;
        BackendServiceCallConfiguration.main.Use($"http://127.0.0.1:{port}/", "secret", isOwnServer: true);
        if (says == null)
            listener.Stop();
        else
            Worker.Run(() => Talk(listener, says));

        BackendError? end = null;
        backend.GetFeatureSettings(reply => Assert.Fail(trouble), error => end = error);
        // 400 steps of 0.05 are 20 seconds of game time but can pass in about one real second. The
        // short sleep gives the sockets time to work.
        for (var frame = 0; frame < 400 && end == null; frame++)
        {
            Step(0.05f);
            Thread.Sleep(2);
        }
        listener.Stop();
        // Even a complete answer with status 500 has to count as unanswered.
        Assert.True(end is { isUnanswered: true }, trouble);
    }

    /// <summary>
    /// The connection closes at the end of each round, which cuts the reply with 900 promised bytes
    /// short. An empty text holds it open in silence instead. Stopping the listener makes
    /// AcceptTcpClient throw, and that is the way out of the loop.
    /// </summary>
    static void Talk(TcpListener listener, string says)
    {
        try
        {
            while (true)
            {
                using var caller = listener.AcceptTcpClient();
                caller.GetStream().ReadAtLeast(new byte[10_000], 1);
                if (says == "")
                    Thread.Sleep(Timeout.Infinite);
                caller.GetStream().Write(Encoding.ASCII.GetBytes(says));
            }
        }
        catch (Exception ended) when (ended is SocketException or IOException or ObjectDisposedException)
        {
        }
    }
}
