/*
 * Maps each path the server answers to the kind of caller it takes and the function that makes the
 * answer, either inline from the call's authored data or in Saves, Presents or Deletions.
 */
using System;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>All that the server answers. A new route is a row here and one small method.</summary>
static class Routes
{
    public static readonly Route[] All =
    [
        new("features", Caller.Anybody, static call => call.authored["features"]),
        new("server", Caller.Anybody, static call => call.authored["server"]),
        new("assets/version", Caller.Anybody, static call => call.authored["assets"]),
        new("time", Caller.Anybody, static _ => []),
        new("time/unix", Caller.Anybody, static call => new JsonObject { ["unixTime"] = UnixTime(call) }),
        new("player/load", Caller.Anybody, Saves.Load),
        new("player/save", Caller.Session, Saves.Save),
        new("news", Caller.Anybody, static call => call.authored["news"]),
        new("login-rewards", Caller.Player, Presents.List),
        new("account/deletion", Caller.Session, Deletions.Request),
        new("account/deletion/status", Caller.Anybody, Deletions.Status),
    ];

    /// <summary>
    /// The kind of call.now has to be Utc: DateTimeOffset reads other kinds as local time, which
    /// would shift the result by the machine's offset.
    /// </summary>
    static long UnixTime(Call call) => new DateTimeOffset(call.now).ToUnixTimeSeconds();
}
