/*
 * Decides whether a batch is stored. Take checks the whole batch first and then its records, and
 * answers at the first check that fails. A wrong signature or too many records refuses everything,
 * whereas a record that is too long or names an unknown user is left out and the answer is still a
 * success. What remains goes to the event store, which skips records that it has by signature and
 * twin.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Takes the games' batches of events. A game drops a batch that is refused, and sends it again after any other failure.</summary>
static class EventBatches
{
    public const string Path = "api/events/logBatchEvent/";

    const string AppId = "gildenrow";
    const int MostRecords = 100, LongestRecord = 32 * 1024;

    static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static Answer TryLater => Answer.Text(503, "try again later");

    public static Answer Take(EventForm batch, Database database, string secret, DateTime now)
    {
        if (database.Flag(Flags.Maintenance) == "on")
            return TryLater;
        if (!IsGenuine(batch, secret))
            return Reply(isGenuine: false, isStored: false);
        // Text that is no array of objects gives null and fails the pattern as well. 100 records
        // pass, 101 don't, and an empty array counts as stored.
        if (EventForm.ReadRecords(batch["events"]) is not { Count: <= MostRecords } records)
            return Reply(isGenuine: true, isStored: false);
        if (!records.TrueForAll(record => IsGenuine(record, secret)))
            return Reply(isGenuine: false, isStored: false);

        // Twins are numbered before long records are dropped, so a batch that is sent again gets
        // the same numbers. The list keeps the records from being described twice, as it is read
        // twice below.
        var fitting = Describe(records).Where(static record => Encoding.UTF8.GetByteCount(record.content) <= LongestRecord).ToList();
        // Asks the database once for each user, not for each record.
        var known =
            fitting.Select(static record => record.user).Distinct().Where(user => AnalyticsRoutes.IsKnown(database, user)).ToHashSet();
        database.events.Add(fitting.FindAll(record => known.Contains(record.user)), now);
        return Reply(isGenuine: true, isStored: true);
    }

    static bool IsGenuine(EventForm form, string secret) => form["appId"] == AppId && form.IsSignedWith(secret);

    // Two equal purchases in one frame have one signature; they are told apart by their turn in the batch.
    static IEnumerable<EventRecord> Describe(List<EventForm> records)
    {
        var seen = new Dictionary<string, int>();
        foreach (var record in records)
        {
            var content = record.Unpack();
            var user = (content["user"] as JsonObject)?["id"]?.ToString() ?? "";
            // The first record with a signature gets -1 + 1 = 0, the next equal one 1.
            var twin = seen[record.signature] = seen.GetValueOrDefault(record.signature, -1) + 1;
            var action = record["event"] == "action" ? record["name"] : "";
            yield return new(user, record["event"], action, record.signature, twin, content.ToJsonString(Plain));
        }
    }

    /// <summary>
    /// Refusals go out with status 200 too; only the two flags tell them apart from a success.
    /// </summary>
    static Answer Reply(bool isGenuine, bool isStored) =>
        Answer.Text(200, new JsonObject { ["authentication"] = isGenuine, ["success"] = isStored }.ToJsonString(), "application/json");
}
