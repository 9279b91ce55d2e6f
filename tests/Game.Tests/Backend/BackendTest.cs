/*
 * Gives the tests derived from it a backend whose requests end in a ScriptedServer instead of the
 * network. A test sets answer, calls the backend and steps the game; the request's body then
 * stands in sent, and Success or Failure has put a word into heard. Store, data, backend and
 * settings are shared by the whole process, so the constructor resets them before each test and
 * Dispose clears up after it.
 */
using System.Net.Http;
using System.Text;
using System.Threading;

namespace Gildenrow.Tests;

/// <summary>A client whose server says what the test wants, and which remembers what it was sent.</summary>
public abstract class BackendTest : GameTest
{
    readonly HttpMessageInvoker _before = WebRequest.transport;
    readonly ScriptedServer _server = new();

    protected readonly List<string> heard = [];

    protected BackendTest()
    {
        GenericStore.ResetInstance();
        DataManager.instance.Reset();
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        // The settings asset has to be in the resources before settings is first used below, as it
        // brings the routes.
        Resources.Use(Bundle.FromBytes("resources", BundleFile.Write([("BackendSettings.asset",
            """
                {"type":"BackendServiceCallConfiguration","_loadUserDataRoute":"load","_saveUserDataRoute":"save",
                 "_getNews":"news","_getServerTimeRoute":"time"}
                """u8.ToArray())])));
        backend.Reset();
        settings.Destroy();
        settings.Use("http://server/", "0123456789abcdef0123456789abcdef", isOwnServer: false);
        WebRequest.transport = new HttpMessageInvoker(_server);
    }

    /// <summary>
    /// Both are looked up at each use, so no test holds on to an object from before a Reset or
    /// Destroy.
    /// </summary>
    protected static BackendServiceCallManager backend => BackendServiceCallManager.instance;
    protected static BackendServiceCallConfiguration settings => BackendServiceCallConfiguration.main;

    protected List<string> sent => _server.sent;

    /// <summary>What the server says from now on; none: it can't be reached.</summary>
    protected string? answer { set => _server.answer = value; }

    protected void Success(JsonData reply) => heard.Add("success");
    protected void Failure(BackendError error) => heard.Add(error.type.ToString());

    /// <summary>Asks for the news and lets the answer come.</summary>
    protected string Ask(string? answer)
    {
        this.answer = answer;
        heard.Clear();
        backend.GetNews(Success, Failure);
        Step(0.5f, 10);
        // Holds every callback that came: "success" for one, "success success" if it were called
        // twice, and an empty text if none came.
        return string.Join(' ', heard);
    }

    public override void Dispose()
    {
        backend.Reset();
        settings.Destroy();
        Resources.Use(null);
        WebRequest.transport = _before;
        base.Dispose();
    }

    sealed class ScriptedServer : HttpMessageHandler
    {
        public readonly List<string> sent = [];
        public string? answer = """{"success":1}""";

        protected override System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            // The body is noted before the answer is chosen, so a request counts as sent even when
            // the server can't be reached. A request without a body would throw here.
            sent.Add(request.Content!.ReadAsStringAsync(cancel).Result);
            return answer == null
                ? System.Threading.Tasks.Task.FromException<HttpResponseMessage>(new HttpRequestException("nobody there"))
                : System.Threading.Tasks.Task.FromResult(new HttpResponseMessage { Content = new StringContent(answer, Encoding.UTF8) });
        }
    }
}
