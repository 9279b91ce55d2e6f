/*
 * Ties the game's server together and offers two ways into the same HttpEntry: Listen opens a
 * loopback port with Kestrel, and direct hands out a handler that needs no network. Over the port,
 * Serve takes each request, lets Post read the body or asks the entry for a file, and writes the
 * Answer out. The constructor opens settings and database, so both ways work on the same state.
 * DisposeAsync ends the web part first and the dispatcher last.
 */
using System;
using System.Buffers;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Gildenrow.Server;

/// <summary>The game's server on this machine. Nobody else's machine can reach it.</summary>
public sealed class GameServer : IAsyncDisposable
{
    readonly CallDispatcher _dispatcher;
    readonly HttpEntry _entry;
    /// <summary>
    /// Null until Listen is called; a server used only through direct never has one.
    /// </summary>
    WebApplication? _application;

    /// <param name="folder">Players and settings lie there.</param>
    /// <param name="contentFolder">The packed content of the game.</param>
    public GameServer(string folder, string contentFolder, TimeProvider time, Action<string> log)
    {
        settings = ServerSettings.Open(folder);
        var authored = new AuthoredReplies(Path.Combine(contentFolder, "server"));
        _dispatcher = new(new Database(folder), authored, settings.secret, time, log);
        _entry = new(_dispatcher, contentFolder, authored, settings.offerwallSecret);
    }

    public ServerSettings settings { get; }

    /// <summary>Answers without a network, for a game that plays faster than the clock.</summary>
    public (string address, HttpMessageHandler transport) direct => (InProcessHandler.Address, new InProcessHandler(_entry));

    /// <summary>Opens a port, a free one if none is given, and tells the address.</summary>
    public async Task<string> Listen(int port = 0)
    {
        // The empty builder brings no configuration, logging or server of its own, so everything
        // that is needed is added below.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            options.AddServerHeader = false;
            options.Limits.MaxRequestBodySize = HttpEntry.LongestBody;
            // Binds to the IPv4 loopback address only. Port 0 lets the system pick a free one.
            options.Listen(IPAddress.Loopback, port);
        });
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        _application = builder.Build();
        // The only handler in the pipeline: there is no routing, so Serve sees each path itself.
        _application.Run(Serve);
        await _application.StartAsync();
        // Read after the start, because only then is a port given as 0 replaced by the real one.
        // Single holds as there is one Listen above. The slash lets callers append a path.
        return _application.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.Single() + "/";
    }

    public async ValueTask DisposeAsync()
    {
        // The dispatcher must stay open while requests may still be running, so it is closed after
        // the web application.
        if (_application != null)
            await _application.DisposeAsync();
        _dispatcher.Close();
    }

    async Task Serve(HttpContext context)
    {
        // HttpEntry compares paths without a leading slash.
        var path = context.Request.Path.Value!.TrimStart('/');
        var answer = context.Request.Method switch
        {
            "POST" => await Post(path, context.Request, context.RequestAborted),
            "GET" or "HEAD" => _entry.Get(path),
            _ => Answer.Text(405, "GET, HEAD or POST"),
        };
        context.Response.StatusCode = answer.status;
        context.Response.ContentType = answer.contentType;
        context.Response.ContentLength = answer.length;
        // HEAD gets the status and headers of a GET, the length included, but no body.
        if (context.Request.Method == "HEAD")
            return;
        // A file goes from the disk to the network without being loaded whole into memory.
        if (answer.file != null)
            await context.Response.SendFileAsync(answer.file, context.RequestAborted);
        else
            await context.Response.Body.WriteAsync(answer.content, context.RequestAborted);
    }

    // Saves are long: their buffers are used again.
    async Task<Answer> Post(string path, HttpRequest request, CancellationToken cancel)
    {
        // A body sent in chunks tells no length, so it is refused: the buffer is rented by length.
        if (request.ContentLength is not { } length)
            return Answer.Text(411, "how long?");
        // Checked before renting, so an overlong body takes no memory and the cast to int can't
        // overflow.
        if (length > HttpEntry.LongestBody)
            return Answer.Text(413, "too long");
        // The rented array may be longer than asked and hold old bytes, so it is used only up to
        // length.
        var body = ArrayPool<byte>.Shared.Rent((int)length);
        try
        {
            // Throws if the body ends early; the buffer is still returned by the finally block.
            await request.Body.ReadExactlyAsync(body.AsMemory(0, (int)length), cancel);
            var key = request.Headers[DeviceKeys.Header].ToString();
            // The entry gets a span, which can't be kept in a field or a task, so the buffer is
            // free again once this returns.
            return _entry.Post(path, request.QueryString.Value ?? "", body.AsSpan(0, (int)length), key);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(body);
        }
    }

    // The server ends with the game. The usual lifetime would catch Ctrl+C and keep the game alive.
    sealed class NoLifetime : IHostLifetime
    {
        /// <summary>
        /// Both are done at once: the host waits for no signal, and DisposeAsync decides when it
        /// ends.
        /// </summary>
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
