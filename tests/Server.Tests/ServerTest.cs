/*
 * Gives each test a real server on temporary folders and points the client at it. At first
 * requests reach the server through its direct transport within the process; Listen switches them
 * to a network address. Ask and AskInVain send a call, step the game until it is answered and
 * insist on a reply or on an error. The client's backend and transport are shared static state, so
 * Dispose resets them before it stops the server and deletes its folder.
 */
using System.IO;
using System.Net.Http;

namespace Gildenrow.Tests;

/// <summary>The game's client and the game's server, in one process and on one clock.</summary>
public abstract class ServerTest : SaveTest
{
    protected static readonly HttpClient Network = new();

    /// <summary>
    /// Field initializers run before the constructor, so this still holds the transport from before
    /// StartServer replaces it.
    /// </summary>
    readonly HttpMessageInvoker _before = WebRequest.transport;

    protected readonly string serverFolder = Directory.CreateTempSubdirectory("gildenrow-server-").FullName;
    protected readonly string contentFolder;
    protected GameServer server;

    protected ServerTest()
    {
        UseRoutes();
        contentFolder = folder + "content";
        Directory.CreateDirectory(contentFolder + "/server");
        // Tests may change or delete these copies. Only files directly in the folder are copied,
        // so a test that needs a subfolder has to make it.
        foreach (var file in Directory.GetFiles(Path.Combine(Root, "content/server")))
            File.Copy(file, Path.Combine(contentFolder, "server", Path.GetFileName(file)));
        ConnectionTester.isConnected = true;
        server = StartServer();
    }

    protected static BackendServiceCallManager backend => BackendServiceCallManager.instance;

    /// <summary>
    /// A second call starts on the same folder, so stored data carries over, but it does not stop
    /// the server before it; call Stop first.
    /// </summary>
    protected GameServer StartServer()
    {
        server = new GameServer(serverFolder, contentFolder, new GameTime(), errors.Add);
        var (address, transport) = server.direct;
        WebRequest.transport = new HttpMessageInvoker(transport);
        BackendServiceCallConfiguration.main.Use(address, server.settings.secret, isOwnServer: true);
        return server;
    }

    /// <summary>From now on there is a network between the two.</summary>
    protected string Listen()
    {
        // The address is a new one, so the client needs it together with the transport that can
        // reach it.
        var address = server.Listen().Result;
        WebRequest.transport = Network;
        BackendServiceCallConfiguration.main.Use(address, server.settings.secret, isOwnServer: true);
        return address;
    }

    protected void Stop() => server.DisposeAsync().AsTask().Wait();

    protected void Order(params string[] words)
    {
        // This is a connection of its own to the running server's database.
        using var database = new Database(serverFolder);
        Assert.True(AdminCommands.TryRun(database, words));
    }

    protected delegate void ServerCall(Action<JsonData> onComplete, Action<BackendError> onError);

    protected static JsonData Ask(ServerCall call)
    {
        var (reply, error) = Wait(call);
        Assert.True(reply != null, $"{error?.type} {error?.errorDescription}");
        return reply;
    }

    protected static BackendError.BackendErrorTypeKey AskInVain(ServerCall call)
    {
        var (reply, error) = Wait(call);
        Assert.True(error != null, reply?.ToJson());
        return error.type;
    }

    /// <summary>
    /// The outer null means that no answer has come yet, which keeps it apart from an answer whose
    /// reply or error is null. The callbacks run while StepUntil steps, so nothing would arrive
    /// without it.
    /// </summary>
    static (JsonData? reply, BackendError? error) Wait(ServerCall call)
    {
        (JsonData?, BackendError?)? answer = null;
        call(reply => answer = (reply, null), error => answer = (null, error));
        StepUntil(() => answer != null);
        return answer!.Value;
    }

    public override void Dispose()
    {
        backend.Reset();
        WebRequest.transport = _before;
        // The server has to let go of its files before the folder is deleted.
        Stop();
        Directory.Delete(serverFolder, recursive: true);
        base.Dispose();
    }

    static readonly string Root = FindRoot();

    // The authored routes, without the rest of the content.
    static void UseRoutes()
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        var routes = File.ReadAllBytes(Path.Combine(Root, "content/resources/BackendSettings.asset"));
        Resources.Use(Bundle.FromBytes("resources", BundleFile.Write([("BackendSettings.asset", routes)])));
    }

    static string FindRoot()
    {
        var at = AppContext.BaseDirectory;
        // Climbs from the test's output folder to the one with the solution. If none has it, the
        // path ends as null and Path.Combine throws.
        while (!File.Exists(Path.Combine(at, "Gildenrow.slnx")))
            at = Path.GetDirectoryName(at)!;
        return at;
    }
}
