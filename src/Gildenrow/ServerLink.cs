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
    readonly GameServer? _own;

    public ServerLink(Options options)
    {
        var folder = ServerSettings.FolderIn(Machine.dataFolder);
        if (options.server != null)
        {
            Use(options.server.TrimEnd('/') + "/", ServerSettings.Open(folder), isOwn: false);
            return;
        }
        try
        {
            _own = new GameServer(folder, Machine.contentFolder, new GameTime(), Log.Error);
            Use(options.headless ? Join(_own) : Worker.Run(() => _own.Listen()).GetAwaiter().GetResult(), _own.settings, isOwn: true);
        }
        catch (Exception problem)
        {
            Log.Exception(problem);
            Log.Warning("The game's server doesn't start; the game plays without.");
        }
    }

    public void Dispose()
    {
        if (_own != null)
            Worker.Run(async () => await _own.DisposeAsync()).Wait(TimeSpan.FromSeconds(2));
    }

    static void Use(string address, ServerSettings settings, bool isOwn)
    {
        BackendServiceCallConfiguration.main.Use(address, settings.secret, isOwn);
        ConnectionTester.endpoints = settings.connectionTests is { Length: > 0 } tests ? tests : [address];
    }

    // Without a window an evening passes in a blink: a network would be too slow.
    static string Join(GameServer server)
    {
        var (address, transport) = server.direct;
        WebRequest.transport = new HttpMessageInvoker(transport);
        return address;
    }

    /// <summary>The server lives in the game's time.</summary>
    sealed class GameTime : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(Clock.utcNow);
    }
}
