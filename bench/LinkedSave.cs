/*
 * Compares a save sent by a linked player on two servers, one holding that player alone and one
 * with 9,999 more. Prepare fills a server, signs the player in, links an account and hands back a
 * function that sends one finished save request. The benchmarks just call that function, so
 * neither filling nor signing is in their times.
 */
using System.IO;
using System.Net.Http;
using System.Text.Json.Nodes;
using BenchmarkDotNet.Attributes;
using Gildenrow.Server;

namespace Gildenrow.Bench;

/// <summary>A save through an account. Among 10,000 linked players it may take 1.1 times as long as with one.</summary>
public class LinkedSave
{
    /// <summary>
    /// Serves as content folder for both servers, while each keeps its data in a subfolder named
    /// after its number of players.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName;
    Func<JsonNode> _alone = null!, _amongMany = null!;

    /// <summary>
    /// BenchmarkDotNet calls this before it measures, so the two functions are set by the time a
    /// benchmark uses them.
    /// </summary>
    [GlobalSetup]
    public void Open() => (_alone, _amongMany) = (Prepare(1), Prepare(10_000));

    [GlobalCleanup]
    public void Remove() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// As the baseline it has ratio 1, and the other's ratio can be read against the 1.1.
    /// </summary>
    [Benchmark(Baseline = true)]
    public JsonNode OnePlayer() => _alone();

    [Benchmark]
    public JsonNode TenThousandPlayers() => _amongMany();

    Func<JsonNode> Prepare(int players)
    {
        var folder = Path.Combine(_folder, $"{players}");
        var server = new GameServer(folder, _folder, TimeProvider.System, Console.Error.WriteLine);
        // Row 1 is left out for the player who joins below: one player inserts nothing, 10,000
        // insert 9,999. Each table is filled from the one before, so the order of the statements
        // matters.
        using (var database = new Database(folder))
            database.Run("""
                WITH RECURSIVE counted(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM counted WHERE n < $players)
                INSERT INTO players (playerId, created) SELECT hex(randomblob(16)), 0 FROM counted WHERE n > 1;
                INSERT INTO deviceKeys SELECT playerId, randomblob(32) FROM players;
                INSERT INTO holds SELECT playerId, hex(randomblob(10)) FROM players;
                INSERT INTO links SELECT account, uid FROM holds JOIN players USING (playerId);
                INSERT INTO saves SELECT uid, 0, 0, '{}', '{}', '{}' FROM players;
                """, ("$players", players));

        var client = new HttpClient(server.direct.transport) { BaseAddress = new(server.direct.address) };
        client.DefaultRequestHeaders.Add("Device-Key", "bench");
        // Each reply supplies what a later call needs: the session key and the account go into the
        // linking, and then into the save. The trailing brackets send a call at once; the save is
        // returned unsent.
        var session = ("sessionKey", (string)Call("player/load")()["sessionKey"]!);
        var account = ("gameServiceId", (string)Call("account/sign-in", ("code", AccountCodes.Make()))()["gameServiceId"]!);
        Call("account/add", session, account)();
        return Call("player/save", session, account, Part("user"), Part("progress"), Part("event"));

        // Three such parts put over 60,000 characters into each save.
        static (string, string) Part(string name) => (name, $$"""{"{{name}}":{"filling":"{{new string('x', 20_000)}}"} }""");

        Func<JsonNode> Call(string route, params (string name, string value)[] fields)
        {
            // Built and signed once, when the call is prepared, so repeated saves send the same
            // text. The signature covers everything before it and must therefore come last.
            var form = string.Join('&', fields.Select(field => $"{field.name}={Uri.EscapeDataString(field.value)}")) + "&platformId=me";
            form += "&signature=" + Uri.EscapeDataString(BackendServiceCallManager.GetSignature(server.settings.secret, form));
            // A refused save throws, so that a quick refusal can't pass for a quick save.
            return () => JsonNode.Parse(client.PostAsync(route, new StringContent(form)).Result.Content.ReadAsStream()) is { } reply
                && (int)reply["success"]! == 1 ? reply : throw new InvalidOperationException(route + " was refused.");
        }
    }
}
