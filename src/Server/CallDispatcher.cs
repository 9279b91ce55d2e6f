/*
 * Turns a path and a signed form into the bytes of a JSON reply. Answer reads the form before it
 * takes the lock; Judge then runs Handle in one database transaction, which checks maintenance,
 * game version, path and asker in that order before the route's handler runs. InTurn, which
 * TakeEvents goes through, takes the same lock, so that work from here uses the database one piece
 * at a time. Close takes it too, and failures after it go unlogged.
 */
using System;
using System.Collections.Generic;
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
    static readonly Dictionary<string, Route> ByPath = Feature.All.SelectMany(static feature => feature.routes)
        .ToDictionary(static route => route.path);

    readonly Lock _turn = new();
    /// <summary>
    /// Read and written only while _turn is held.
    /// </summary>
    bool _isClosed;

    /// <summary>Waits for the call that is being answered. Later calls fail on the closed database, which isn't logged.</summary>
    public void Close()
    {
        lock (_turn)
        {
            _isClosed = true;
            database.Dispose();
        }
    }

    /// <summary>Reads the body in place.</summary>
    public byte[] Answer(string path, Span<byte> body, string deviceKey)
    {
        var fields = SignedForm.Read(body, secret);
        lock (_turn)
        {
            var reply = Judge(path, fields, deviceKey);
            // Keeps the 0 that a refusal has already set.
            reply.TryAdd("success", 1);
            reply["serverTime"] = Dates.Text(time.GetUtcNow().UtcDateTime);
            return Write(reply);
        }
    }

    /// <summary>A batch of events is signed in a way of its own.</summary>
    public Answer TakeEvents(EventForm batch) =>
        InTurn(EventBatches.Path, (database, now) => EventBatches.Take(batch, database, secret, now), EventBatches.TryLater);

    /// <summary>
    /// Runs work in turn and in a transaction, without checking a game's signature: the caller verifies the request itself.
    /// </summary>
    public Answer InTurn(string path, Func<Database, DateTime, Answer> work, Answer? afterFailure = null)
    {
        lock (_turn)
        {
            try
            {
                // May run the work a second time, on a new database, when the old one proves
                // damaged; an exception rolls back what it wrote.
                return database.InOneStep(() => work(database, time.GetUtcNow().UtcDateTime));
            }
            catch (Exception failure)
            {
                LogFailure(path, failure);
                return afterFailure ?? Server.Answer.Text(500, "try again");
            }
        }
    }

    JsonObject Judge(string path, Dictionary<string, string>? fields, string deviceKey)
    {
        if (fields == null)
            return Call.Refuse("INVALID_AUTH");
        try
        {
            // A refusal is an ordinary result, so its transaction is committed; only an exception
            // undoes what the handler wrote.
            return database.InOneStep(() => Handle(path, new(fields, database, authored, time.GetUtcNow().UtcDateTime), deviceKey));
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

    JsonObject Handle(string path, Call call, string deviceKey)
    {
        if (database.Flag(Flags.Maintenance) == "on")
            return Call.Refuse("MAINTENANCE_MODE");
        // Without a readable flag every version passes. With 1.4 set, 1.4.0 passes, while 1.3.9 or
        // a missing version is refused.
        if (Version.TryParse(database.Flag(Flags.OldestGame), out var oldest)
            && !(Version.TryParse(call["clientVersion"], out var version) && version >= oldest))
            return Call.Refuse("VERSION_OUT_OF_DATE");
        if (!ByPath.TryGetValue(path, out var route))
            return Call.Refuse("PATH_NOT_FOUND");
        if (Asker.Of(call, deviceKey) is not { } asker)
            return Call.Refuse("INVALID_USER");
        if (asker.Refusal(route.caller, call) is { } refusal)
            return Call.Refuse(refusal);
        var reply = route.answer(call with { asker = asker, player = asker.StreetFor(route.caller) });
        // A banned asker gets this far only on routes for Anybody. The rewards go by the played
        // street, which for HolderInSession can differ from the call's player.
        if (!asker.isBanned && asker.street is { } known)
            OfferwallRoutes.AddRewardsTo(reply, database, known);
        reply["massRebootCount"] = int.TryParse(database.Flag(Flags.Reboots), out var reboots) ? reboots : 0;
        return reply;
    }

    static byte[] Write(JsonObject reply)
    {
        using var stream = new MemoryStream();
        // The writer is disposed before the stream is read, as that flushes its last bytes.
        using (var writer = new Utf8JsonWriter(stream, Plain))
            reply.WriteTo(writer);
        return stream.ToArray();
    }
}
