/*
 * Checks web requests, the connection test and form encoding. By default requests go to
 * TestServer, which answers within the call or leaves them pending; tests that need a real
 * exchange put the former transport back and talk to a LocalServer. Time-outs and pauses run on
 * stepped frames, so Step decides when an attempt ends, while StepUntil waits for real network
 * traffic. Transport and default proxy are static, so the constructor swaps them and Dispose
 * restores them.
 */
using System.Net.Http;
using System.Threading;
using HttpStatusCode = System.Net.HttpStatusCode;

namespace Gildenrow.Tests.Core;

/// <summary>Called directly, without a network. Answers at once or never.</summary>
sealed class TestServer : HttpMessageHandler
{
    public List<Uri> asked { get; } = [];
    /// <summary>
    /// Null leaves requests pending. It is read for each request, so a test can change the answer
    /// between attempts.
    /// </summary>
    public HttpStatusCode? answerAtOnce { get; set; }

    protected override System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        asked.Add(request.RequestUri!);
        if (answerAtOnce is { } code)
            return System.Threading.Tasks.Task.FromResult(new HttpResponseMessage(code));
        var never = new System.Threading.Tasks.TaskCompletionSource<HttpResponseMessage>();
        // Cancelling is the only way this task ends. Without it, whoever awaits a timed-out or
        // aborted attempt would wait for ever.
        cancel.Register(() => never.TrySetCanceled(cancel));
        return never.Task;
    }
}

public sealed class WebRequestTests : GameTest
{
    /// <summary>
    /// Field initializers run before the constructor body, so this and the proxy below hold the
    /// values from before the swap.
    /// </summary>
    readonly HttpMessageInvoker _before = WebRequest.transport;
    readonly System.Net.IWebProxy _proxyBefore = HttpClient.DefaultProxy;
    readonly TestServer _server = new();

    public WebRequestTests()
    {
        WebRequest.transport = new HttpMessageInvoker(_server);
        // It answers nobody, so a request that reaches a server on this machine hasn't asked it.
        HttpClient.DefaultProxy = new System.Net.WebProxy("http://127.0.0.1:1");
    }

    public override void Dispose()
    {
        (WebRequest.transport, HttpClient.DefaultProxy) = (_before, _proxyBefore);
        base.Dispose();
    }

    /// <summary>
    /// Retries come on top of the first attempt: one retry means at most two requests. Pause and
    /// timeout are in seconds.
    /// </summary>
    static QNKWebRequest Request(int retries = 2, float pause = 0.5f, float timeout = 3) =>
        new(new QNKWebRequestParams("http://server/save", "GET", retries, pause, timeout));

    [Fact]
    public void A_slow_first_attempt_wins_over_a_later_one()
    {
        WebRequest.transport = _before;
        using var server = new LocalServer();
        using var request = new QNKWebRequest(new QNKWebRequestParams(server.address, "GET", 2, 0.5f, 3));
        var (retries, done) = (0, 0);
        request.Send(_ => done++, () => new DownloadBuffer(), onRetryRequestFired: _ => retries++);
        StepUntil(() => server.waiting.Count == 1);
        // Four seconds cover the 3 second time-out and the half second pause, so a second attempt
        // starts and is still young. The first stays open, and its late answer must end the
        // request once, without a time-out.
        Step(0.5f, 8);
        StepUntil(() => server.waiting.Count == 2);
        server.Answer(0, "the first");
        StepUntil(() => request.isDone);
        Assert.Equal("the first", request.downloadHandler?.text);
        Assert.Equal((1, 1, false), (retries, done, request.isError || request.didTimeOut));
    }

    [Fact]
    public void The_proxy_hears_only_what_goes_to_other_machines()
    {
        var name = System.Net.Dns.GetHostName();
        string[] hosts = [name, name + ".local", "another.example"];
        // True means the proxy is passed over. That holds for this machine's own name, also with
        // ".local", whatever the port.
        Assert.Equal([true, true, false], hosts.Select(host => new SystemProxy().IsBypassed(new Uri($"http://{host}:8080/save"))));
    }

    /// <summary>
    /// Three stepped seconds must not end a 20 second attempt, even when the clock leaps forward an
    /// hour. Sixty more must end it, even when the clock went back.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void A_jump_of_the_clock_moves_no_time_out(int hours)
    {
        using var request = Request(retries: 0, timeout: 20);
        request.Send();
        Step(0.5f, 2);
        clock.Set(Clock.utcNow.AddHours(hours));
        Step(0.5f, 4);
        var early = request.isDone;
        Step(0.5f, 120);
        Assert.Equal((false, true), (early, request.isDone));
    }

    [Fact]
    public void The_length_of_a_file_is_known_before_it_is_fetched()
    {
        WebRequest.transport = _before;
        using var server = new LocalServer();
        var lengths = new List<long>();
        WebRequestExtensions.GetContentLength(server.address, lengths.Add);
        StepUntil(() => server.waiting.Count == 1);
        server.Answer(0, "12345");
        StepUntil(() => lengths.Count == 1);
        // The second question gets a 404, which has to be reported as -1 so that the caller is
        // still told.
        _server.answerAtOnce = HttpStatusCode.NotFound;
        WebRequest.transport = new HttpMessageInvoker(_server);
        WebRequestExtensions.GetContentLength(server.address, lengths.Add);
        Step();
        Assert.Equal([5, -1], lengths);
    }

    [Fact]
    public void An_answer_without_end_is_given_up()
    {
        using var answer = new DownloadBuffer();
        Assert.Throws<System.IO.IOException>(() =>
        {
            // The buffer has to refuse at some point within 100 MiB. The bound keeps the test
            // finite should it not.
            for (var megabytes = 0; megabytes < 100; megabytes++)
                answer.Receive(new byte[1 << 20]);
        });
    }

    [Fact]
    public void The_last_failure_ends_the_request()
    {
        var retries = 0;
        using var request = Request(retries: 1);
        _server.answerAtOnce = HttpStatusCode.InternalServerError;
        request.Send(onRetryRequestFired: _ => retries++);
        // One second covers the half second pause before the single retry. Both attempts get a
        // 500; the retry callback hears only of the first failure, as nothing follows the second.
        Step(0.25f, 4);
        Assert.True(request.isDone);
        Assert.Equal((1, 2, 500L), (retries, _server.asked.Count, request.responseCode));
        Assert.Contains("http://server/save with response code: 500", new QNKWebRequestException(request).Message);
    }

    [Fact]
    public void Attempts_last_whole_seconds()
    {
        // The fraction is cut off, not rounded: 2.9 seconds become 2. The attempt is alive after
        // 1.5 seconds and timed out after 2.
        using var request = Request(retries: 0, timeout: 2.9f);
        request.Send();
        Step(0.5f, 3);
        Assert.False(request.isDone);
        Step(0.5f);
        Assert.True(request.isDone && request.didTimeOut);
    }

    [Fact]
    public void An_aborted_request_reports_once_and_never_goes_on()
    {
        var done = 0;
        using var request = Request();
        _server.answerAtOnce = HttpStatusCode.NotFound;
        request.Send(_ => done++);
        // The 404 has been given but no frame has dealt with it, so the request can still be
        // aborted. That calls the completion callback once and rules out both retries; a second
        // Abort finds nothing to end and returns false.
        Assert.True(request.Abort());
        Assert.False(request.Abort());
        Step(1, 10);
        Assert.Equal((1, 1, true), (done, _server.asked.Count, request.aborted));
    }

    [Fact]
    public void A_request_may_be_aborted_when_it_wants_to_try_again()
    {
        using var request = Request();
        _server.answerAtOnce = HttpStatusCode.NotFound;
        // The abort comes from inside the request's own retry callback, so the request must check
        // its state afterwards: no second attempt, and no error logged.
        request.Send(onRetryRequestFired: retried => retried.Abort());
        Step(1, 10);
        Assert.Equal((1, true), (_server.asked.Count, request.aborted));
        Assert.Empty(errors);
    }

    [Fact]
    public void Being_offline_is_found_out_and_another_address_is_asked()
    {
        ConnectionTester.endpoints = ["http://a/", "http://b/"];
        var told = new List<bool>();
        ConnectionTester.ForceConnectionTest(told.Add);
        // Joins the check already under way instead of starting another. Both callers hear the one
        // result, and the first address is asked three times, not six.
        ConnectionTester.ForceConnectionTest(told.Add);
        Step(0.5f, 22);
        Assert.Equal([false, false], told);

        _server.answerAtOnce = HttpStatusCode.OK;
        ConnectionTester.ForceConnectionTest(told.Add);
        StepUntil(() => told.Count == 3);
        Assert.True(ConnectionTester.isConnected);
        // Three silent attempts at "a" make the tester move on, so the next check asks "b". The
        // index of the address in use is kept in Preferences.
        Assert.Equal("a a a b", string.Join(' ', _server.asked.Select(address => address.Host)));
        Assert.Equal(1, Preferences.GetNumber("ENDPOINT INDEX"));
    }

    [Fact]
    public void A_check_that_a_reset_ended_keeps_nobody_waiting()
    {
        ConnectionTester.ForceConnectionTest();
        // The first check is still pending when the reset ends its routine. If the tester went on
        // believing that it runs, the later caller would join it and never be told.
        TaskManager.Reset();
        _server.answerAtOnce = HttpStatusCode.OK;
        var told = false;
        ConnectionTester.ForceConnectionTest(connected => told = connected);
        StepUntil(() => told);
    }

    [Fact]
    public void Polling_checks_every_ten_seconds()
    {
        _server.answerAtOnce = HttpStatusCode.OK;
        ConnectionTester.StartConnectionPolling();
        // Starting twice must not poll twice. In 25 seconds checks fall at about 0, 10 and 20,
        // which makes three, and none follow the stop.
        ConnectionTester.StartConnectionPolling();
        Step(1, 25);
        ConnectionTester.StopConnectionPolling();
        Step(1, 25);
        Assert.Equal(3, _server.asked.Count);
    }

    [Fact]
    public void A_form_is_signed_with_capital_escapes()
    {
        var form = new WebForm();
        // The two UTF-8 bytes of "é" become %C3%A9 and the slash %2F, with capital hex digits.
        form.AddField("a", "é");
        form.AddField("b", "x/y");
        Assert.Equal("a=%C3%A9&b=x%2Fy", System.Text.Encoding.UTF8.GetString(form.GetDataWithUppercaseHexCodes()));

        // Once binary data is added, its bytes go through the same treatment: "%2f" becomes "%2F",
        // while "%of" stays, as "o" is no hex digit.
        form.AddBinaryData("note", "100%off, %2f"u8.ToArray());
        Assert.Contains("100%off, %2F", System.Text.Encoding.UTF8.GetString(form.GetDataWithUppercaseHexCodes()));
    }
}
