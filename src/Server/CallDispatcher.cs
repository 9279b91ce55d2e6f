using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading;

namespace Gildenrow.Server;

/// <summary>Answers calls one after the other: checks who asks, lets the route's handler answer, and adds what every reply says.</summary>
sealed class CallDispatcher(Database database, AuthoredReplies authored, string secret, TimeProvider time, Action<string> log)
{
    static readonly JsonWriterOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly Dictionary<string, Route> ByPath = Feature.All.SelectMany(static feature => feature.routes).ToDictionary(static route => route.path);

    readonly Lock _turn = new();
    bool _isClosed;

    /// <summary>Waits for the call that is being answered. One that comes later finds no database, and that is no fault to log.</summary>
    public void Close()
    {
        lock (_turn)
        {
            _isClosed = true;
            database.Dispose();
        }
    }

    /// <summary>Reads the body in place.</summary>
    public byte[] Answer(string path, Span<byte> body)
    {
        var fields = SignedForm.Read(body, secret);
        lock (_turn)
        {
            var reply = Judge(path, fields);
            reply.TryAdd("success", 1);
            reply["serverTime"] = time.GetUtcNow().UtcDateTime.ToString("dd/MM/yyyy HH:mm:ss", CultureInfo.InvariantCulture);
            return Write(reply);
        }
    }

    /// <summary>A batch of events is signed in a way of its own.</summary>
    public Answer TakeEvents(EventForm batch) =>
        InTurn(EventBatches.Path, (database, now) => EventBatches.Take(batch, database, secret, now), EventBatches.TryLater);

    /// <summary>For what doesn't come from a game, and so brings its own proof.</summary>
    public Answer InTurn(string path, Func<Database, DateTime, Answer> work, Answer? afterFailure = null)
    {
        lock (_turn)
        {
            try
            {
                return database.InOneStep(() => work(database, time.GetUtcNow().UtcDateTime));
            }
            catch (Exception failure)
            {
                LogFailure(path, failure);
                return afterFailure ?? Server.Answer.Text(500, "try again");
            }
        }
    }

    JsonObject Judge(string path, Dictionary<string, string>? fields)
    {
        if (fields == null)
            return Call.Refuse("INVALID_AUTH");
        try
        {
            return database.InOneStep(() => Handle(path, new(fields, database, authored, time.GetUtcNow().UtcDateTime)));
        }
        catch (Exception failure)
        {
            LogFailure(path, failure);
            return Call.Refuse("RUNTIME_EXCEPTION");
        }
    }

    void LogFailure(string path, Exception failure)
    {
        if (!_isClosed)
            log($"{path} failed: {failure}");
    }

    JsonObject Handle(string path, Call call)
    {
        if (database.Flag(Flags.Maintenance) == "on")
            return Call.Refuse("MAINTENANCE_MODE");
        if (Version.TryParse(database.Flag(Flags.OldestGame), out var oldest) && !(Version.TryParse(call["clientVersion"], out var version) && version >= oldest))
            return Call.Refuse("VERSION_OUT_OF_DATE");
        if (!ByPath.TryGetValue(path, out var route))
            return Call.Refuse("PATH_NOT_FOUND");
        if (route.caller != Caller.Anybody)
        {
            if (Players.Find(database, call["platformId"]) is not { } player || (call["cachedUid"] is { Length: > 0 } uid && uid != player.uid.ToString(CultureInfo.InvariantCulture)))
                return Call.Refuse("INVALID_USER");
            if (player.isBanned)
                return Call.Refuse("USER_BANNED");
            if (route.caller == Caller.Session && !Players.HasSession(player, call["sessionKey"]))
                return Call.Refuse("INVALID_SESSION_KEY");
            call = call with { player = player };
        }
        var reply = route.answer(call);
        if ((call.player ?? Players.Find(database, call["platformId"])) is { isBanned: false } known)
            OfferwallRoutes.AddRewardsTo(reply, database, known);
        reply["massRebootCount"] = int.TryParse(database.Flag(Flags.Reboots), out var reboots) ? reboots : 0;
        return reply;
    }

    static byte[] Write(JsonObject reply)
    {
        using var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream, Plain))
            reply.WriteTo(writer);
        return stream.ToArray();
    }
}
