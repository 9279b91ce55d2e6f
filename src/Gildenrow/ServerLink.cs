using System;
using System.Net.Http;
using Gildenrow.Engine;
using Gildenrow.Server;
using Quenmark.Core;
using Worker = System.Threading.Tasks.Task;

namespace Gildenrow.Desktop;

/// <summary>Gives the game a server: its own, or the one that the command line names. Without any the game plays on.</summary>
sealed class ServerLink : IDisposable
{
    readonly Options _options;
    readonly System.Threading.Tasks.Task<(GameServer server, string address)>? _own;

    // Starts the game's own server on a worker while the window opens.
    public ServerLink(Options options)
    {
        _options = options;
        if (options.server == null)
            _own = Worker.Run(Start);
    }

    static string folder => ServerSettings.FolderIn(Machine.dataFolder);

    async System.Threading.Tasks.Task<(GameServer server, string address)> Start()
    {
        // The first start writes them, and a virus scanner looks at what is new.
        SafeFile.Insist(static () => ServerSettings.Open(folder));
        var server = new GameServer(folder, Machine.contentFolder, new GameTime(), Log.Error);
        return (server, _options.headless ? "" : await server.Listen());
    }

    /// <summary>To be called before the game asks for anything.</summary>
    public void Connect()
    {
        if (_own == null)
        {
            Use(_options.server!.TrimEnd('/') + "/", SafeFile.Insist(static () => ServerSettings.Open(folder)), isOwn: false);
            return;
        }
        try
        {
            var (server, address) = _own.GetAwaiter().GetResult();
            Use(_options.headless ? Join(server) : address, server.settings, isOwn: true);
        }
        catch (Exception problem)
        {
            Log.Exception(problem);
            Log.Warning("The game's server doesn't start; the game plays without.");
        }
    }

    public void Dispose()
    {
        if (_own is { IsCompletedSuccessfully: true, Result.server: var server })
            Worker.Run(async () => await server.DisposeAsync()).Wait(TimeSpan.FromSeconds(2));
    }

    static void Use(string address, ServerSettings settings, bool isOwn)
    {
        BackendServiceCallConfiguration.main.Use(address, settings.secret, isOwn);
        ConnectionTester.endpoints = settings.connectionTests is { Length: > 0 } tests ? tests : [address];
    }

    // Without a window the game runs far faster than real time, so it calls the server directly instead of over a socket.
    static string Join(GameServer server)
    {
        var (address, transport) = server.direct;
        WebRequest.transport = new HttpMessageInvoker(transport);
        return address;
    }
}
