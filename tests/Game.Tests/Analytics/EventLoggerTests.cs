/*
 * Checks how logged events are gathered into batches, sent, tried again and kept on disk. Receiver
 * takes the place of the network and notes each batch with the second of its arrival; reply
 * decides how the next one is answered. Restart takes the logger down and sets it up again on the
 * same files, as a new run of the game would. The tests send numbered events, let time pass with
 * Play and read order and delays through Numbers and waits.
 */
using System.IO;
using System.Net.Http;
using System.Threading;
using HttpStatusCode = System.Net.HttpStatusCode;

namespace Gildenrow.Tests.Analytics;

public sealed class EventLoggerTests : ReportingTest
{
    const string Taken = """{"authentication": true, "success": true}""", Refused = """{"authentication": true, "success": false}""";

    /// <summary>
    /// Field initialisers run before the constructor's body, so this holds the former transport,
    /// which Dispose puts back for the tests that follow.
    /// </summary>
    readonly HttpMessageInvoker _network = WebRequest.transport;
    readonly Receiver _server = new();

    /// <summary>Answers inside the call, so that the test's frames alone decide what happens when.</summary>
    sealed class Receiver : HttpMessageHandler
    {
        public readonly List<(double second, List<JsonData> records)> batches = [];
        /// <summary>
        /// Null means that no answer comes: the request then stays open until the caller cancels
        /// it.
        /// </summary>
        public (HttpStatusCode status, string text)? reply = (HttpStatusCode.OK, Taken);

        protected override System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            // A request without content carries no events, so it is answered but not counted as a
            // batch.
            if (request.Content == null)
                return System.Threading.Tasks.Task.FromResult(new HttpResponseMessage());
            var form = System.Web.HttpUtility.ParseQueryString(request.Content.ReadAsStringAsync(cancel).Result);
            batches.Add((Clock.monotonicSeconds, JsonData.Parse(form["events"]!).elements));
            var answer = new System.Threading.Tasks.TaskCompletionSource<HttpResponseMessage>();
            if (reply is var (status, text))
                answer.SetResult(new(status) { Content = new StringContent(text) });
            else
                cancel.Register(() => answer.TrySetCanceled());
            return answer.Task;
        }
    }

    public EventLoggerTests()
    {
        // The transport has to be in place before Restart, because the logger begins a connection
        // check as it is set up.
        WebRequest.transport = new HttpMessageInvoker(_server);
        BackendServiceCallConfiguration.main.Use("http://server/", "secret", isOwnServer: true);
        Restart();
    }

    public override void Dispose()
    {
        // Polling stops first, so that none of its requests goes out through the transport that is
        // put back next.
        ConnectionTester.StopConnectionPolling();
        WebRequest.transport = _network;
        base.Dispose();
    }

    void Restart()
    {
        Vantry.Instance.Cleanup();
        Vantry.Instance.Setup(config, this);
        Vantry.Instance.AddLogger<VantryLogger>();
        // The line is what the test says it is.
        ConnectionTester.StopConnectionPolling();
        ConnectionTester.isConnected = true;
    }

    /// <summary>
    /// Eight frames to a second; 0.125 has an exact binary form, so the steps add up without drift.
    /// </summary>
    void Play(double seconds) => Step(0.125f, (int)(seconds * 8));

    static void SendNumbers(int first, int count)
    {
        foreach (var number in Enumerable.Range(first, count))
            Send(new VantryEvent("n", ("n", number)));
    }

    /// <summary>
    /// Saved events are read in at their own pace, so frames are stepped until the count is right
    /// and not for a fixed time.
    /// </summary>
    static void AwaitLoad(int count) => StepUntil(() => Vantry.Instance.GetLogger<VantryLogger>()!.waitingCount == count);

    IEnumerable<int> Numbers(int batch) => _server.batches[batch].records.Select(static record => int.Parse((string)record["n"]));

    /// <summary>
    /// Whole seconds between batches, rounded down. The first is measured from 0, which relies on
    /// the clock starting there.
    /// </summary>
    IEnumerable<int> waits => _server.batches.Select((batch, at) => (int)(batch.second - (at == 0 ? 0 : _server.batches[at - 1].second)));

    [Theory]
    [InlineData(1000, new[] { 0, 100, 200 }, 250)]
    [InlineData(10, new[] { 0, 150 }, 200)]
    public void Batches_hold_a_hundred_and_wait_five_seconds_and_the_cap_drops_the_oldest(int cap, int[] firsts, int sent)
    {
        // With a cap of 1000 the batches hold 100, 100 and 50. A cap of 10 still leaves room for a
        // full batch: 0 to 99 are already set aside, and of the other 150 the oldest 50 go, so the
        // second batch starts at 150.
        config.maxSavedCachedEvents = cap;
        SendNumbers(0, 250);
        Play(60);
        Assert.Equal(firsts, firsts.Select((_, batch) => Numbers(batch).First()));
        Assert.Equal(sent, _server.batches.Sum(static batch => batch.records.Count));
        Assert.All(waits, static wait => Assert.Equal(5, wait));
    }

    [Fact]
    public void Failures_double_the_wait_and_keep_the_order_and_a_refusal_drops_the_batch()
    {
        _server.reply = (HttpStatusCode.ServiceUnavailable, """{"authentication": 0, "success": 0}""");
        SendNumbers(0, 2);
        Play(6);
        SendNumbers(2, 1);
        // The waits from 5 to 320 add up to 635 s, so the seventh attempt falls within these 646
        // and the eighth, at 955, meets the refusal. That drops the batch and brings the wait back
        // to 5.
        Play(640);
        _server.reply = (HttpStatusCode.OK, Refused);
        Play(320);
        SendNumbers(3, 1);
        Play(6);
        Assert.Equal([5, 10, 20, 40, 80, 160, 320, 320], waits.Take(8));
        Assert.Equal([0, 1, 2], Numbers(7));
        Assert.Equal([3], Numbers(8));
    }

    [Fact]
    public void A_batch_without_an_answer_comes_back_before_what_was_logged_meanwhile()
    {
        _server.reply = null;
        SendNumbers(0, 1);
        Play(6);
        SendNumbers(1, 1);
        _server.reply = (HttpStatusCode.OK, Taken);
        Play(60);
        // The second batch comes 40 s after the first: 30 until the request is given up, then 10
        // because one failure has doubled the wait.
        Assert.Equal([5, 30 + 10], waits);
        Assert.Equal([0, 1], Numbers(1));
    }

    [Fact]
    public void Nothing_leaves_while_offline_or_deferred_and_a_restart_keeps_it_in_front_despite_a_damaged_line()
    {
        // The check that the logger began has its answer first.
        Step(0, 3);
        ConnectionTester.isConnected = false;
        SendNumbers(0, 1);
        Play(20);
        (ConnectionTester.isConnected, Vantry.Instance.deferSendingEvents) = (true, true);
        Play(20);
        SendNumbers(1, 1);
        Vantry.Instance.Cleanup();
        Assert.Empty(_server.batches);

        // Half a line, as an interrupted write would leave it. Loading must log one error, skip it
        // and still keep the two whole events.
        File.AppendAllText(config.cachedEventsFilePath, "{\"event\":\"cut of");
        Vantry.Instance.deferSendingEvents = false;
        Restart();
        SendNumbers(2, 1);
        AwaitLoad(3);
        Play(6);
        Assert.Equal([0, 1, 2], Numbers(0));
        Assert.Single(errors);
        Vantry.Instance.Cleanup();
        Assert.Empty(File.ReadAllText(config.cachedEventsFilePath));
    }

    [Fact]
    public void A_record_is_the_same_after_a_reload_and_is_signed_again_only_for_another_user()
    {
        // This answer leaves the batch in the queue, so the same record is sent before the
        // restart, after it and once more for the other user.
        _server.reply = (HttpStatusCode.BadGateway, "");
        (stats["share"], stats["whole"], stats["huge"]) = (0.3f, 12.0, 1e300);
        clock.Advance(0.007);
        // Cutting may split a pair of surrogates.
        Send(new ZRWActionEvent(new string('é', 63) + "😀", "a+b&c=\"d\"\n"));
        Play(6);
        Restart();
        AwaitLoad(1);
        Play(6);
        config.onBeforeSendEvent = static record => ((Dictionary<string, object?>)record["user"])["id"] = "8";
        // The wait after one failure is 10 s, so eleven are enough for the third batch.
        Play(11);

        var sent = _server.batches.ConvertAll(static batch => batch.records.Single());
        Assert.Equal(sent[0].ToJson(), sent[1].ToJson());
        Assert.Equal(("007", "8"), ((string)sent[0]["milliseconds"], (string)JsonData.Parse((string)sent[2]["user"])["id"]));
        foreach (var record in sent.Select(static record => EventJson.ReadTable(record.ToJson())))
        {
            // The signature covers the other fields only, so it has to be taken out before it is
            // computed again.
            Assert.True(record.Remove("signature", out var signature));
            Assert.Equal(HMACAuthenticator.CreateSignature(record, "secret"), signature);
        }
    }

    [Fact]
    public void An_event_that_cannot_be_built_breaks_nothing_and_a_logger_without_an_id_only_caches()
    {
        Vantry.Instance.Cleanup();
        config.appId = "";
        Restart();
        SendNumbers(0, 1);
        // A required value is now missing, so the second event fails while being built; one error
        // is logged and the first event stays queued.
        stats.Remove("level");
        SendNumbers(1, 1);
        Play(20);
        Assert.Equal(["User stats are missing required key: level"], errors);
        Assert.Equal((1, 0), (Vantry.Instance.GetLogger<VantryLogger>()!.waitingCount, _server.batches.Count));
        Assert.False(File.Exists(config.cachedEventsFilePath));
    }
}
