/*
 * Drives a ChallengeSettingsDataManager against a scripted requester and checks when it asks, when
 * it falls back on stored settings and when it stops asking. A test sets the reply or the refusal,
 * calls LoadData and lets time pass with Step. The requester answers inside the call and counts
 * each question. Managers made within one test share that counter and the kill counter, so later
 * totals include the earlier ones.
 */
using static Gildenrow.BackendError.BackendErrorTypeKey;

namespace Gildenrow.Tests.SeasonPass;

public sealed class ChallengeSettingsTests : GameTest
{
    sealed class Server : IBackendRequester
    {
        public Func<string>? reply { get; set; }
        public BackendError.BackendErrorTypeKey refusal { get; set; } = NO_RESPONSE;
        public int questions { get; private set; }

        public void DoRequest(Action<JsonData> onComplete, Action<BackendError> onError)
        {
            questions++;
            if (reply != null)
                onComplete(JsonData.Parse(reply()));
            else
                onError(new(refusal));
        }

        public SettingsAnswer DoRequestTask() => new(DoRequest, "");
    }

    readonly Server _server = new();
    int _kills;

    ChallengeSettingsDataManager<SeasonPassChallengeSettings> Manager() =>
        new(new SeasonPassEncryptedRepository().Build, () => _kills++) { RemoteJsonDataReceiver = new(_server, new SeasonPassParser()) };

    static string Pass(string id) => JsonMapper.ToJson(new SeasonPassChallengeSettings { ChallengeID = id });

    [Fact]
    public void SettingsAreAskedForWithAConnectionAndKeptForATimeWithout()
    {
        ConnectionTester.isConnected = false;
        var manager = Manager();
        _server.reply = () => Pass("spring");
        manager.LoadData();
        Step(1, 5);
        Assert.Equal((0, "", true), (_server.questions, manager.GetSettings()?.ChallengeID, manager.isLocalDataUsed));

        ConnectionTester.isConnected = true;
        // LoadData is not called a second time: the step alone must notice the connection and send
        // the request.
        Step();
        Assert.Equal((1, "spring", false), (_server.questions, manager.GetSettings()?.ChallengeID, manager.isLocalDataUsed));

        // An unreadable reply is a failure like any other, and spares the cache.
        _server.reply = () => """{"challengeId": "summer"}""";
        // A new manager has nothing in memory, so spring has to come from what the first one
        // stored.
        manager = Manager();
        manager.LoadData();
        Assert.Equal(("spring", true), (manager.GetSettings()?.ChallengeID, manager.isLocalDataUsed));
    }

    [Fact]
    public void AFailedRequestIsMadeThreeTimesMoreAndOneForASwitchedOffFeatureNever()
    {
        ConnectionTester.isConnected = true;
        var manager = Manager();
        manager.LoadData();
        List<int> questions = [];
        // LoadData asks once, and each of the next three rounds of sixteen one-second frames adds
        // a retry, giving 1, 2, 3, 4; after that the count stands still.
        for (var quarter = 0; quarter < 6; quarter++)
        {
            questions.Add(_server.questions);
            Step(1, 16);
        }
        Assert.Equal([1, 2, 3, 4, 4, 4], questions);
        manager.ResetRetryCounterAndRequestRemoteDataAgain();
        Step(1, 60);
        Assert.Equal(6, _server.questions);

        _server.refusal = FEATURE_KILLED;
        manager = Manager();
        manager.LoadData();
        Step(1, 60);
        // Six earlier questions plus one: FEATURE_KILLED runs the kill callback and is not retried
        // in sixty seconds.
        Assert.Equal((7, 1, false), (_server.questions, _kills, manager.isLocalDataUsed));
        manager.Reset();
        manager.LoadData();
        // Reset lets the manager ask again, but the same refusal does not run the callback a
        // second time.
        Assert.Equal((8, 1), (_server.questions, _kills));
    }

    [Fact]
    public void TheDaysChallengeHasNobodyToAsk()
    {
        new DaysChallengeSettingsRequester().DoRequest(_ => Assert.Fail(), _ => Assert.Fail());
        Assert.Throws<NotImplementedException>(new DaysChallengeSettingsRequester().DoRequestTask);
        Assert.Throws<NotImplementedException>(SeasonPassService.DisplayFTUE);
    }
}
