/*
 * Listens on a free loopback port and collects incoming requests in waiting until Answer is called
 * with the index of one. Take accepts one request at a time and then asks for the next, so the
 * indexes follow the order of acceptance.
 */
namespace Gildenrow.Tests.Core;

/// <summary>A real server on this machine that answers when the test says so.</summary>
sealed class LocalServer : IDisposable
{
    readonly System.Net.HttpListener _listener = new();

    public LocalServer()
    {
        // Port 0 lets the system choose a free port. The probe has to be closed before the
        // listener can take that port.
        using (var free = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0))
        {
            free.Start();
            address = $"http://127.0.0.1:{((System.Net.IPEndPoint)free.LocalEndpoint).Port}/";
        }
        _listener.Prefixes.Add(address);
        _listener.Start();
        _listener.BeginGetContext(Take, null);
    }

    public string address { get; }
    public List<System.Net.HttpListenerContext> waiting { get; } = [];

    public void Answer(int request, string text)
    {
        var response = waiting[request].Response;
        // Length in characters equals length in bytes because the text is sent as ASCII. HEAD gets
        // the length without a body.
        response.ContentLength64 = text.Length;
        if (waiting[request].Request.HttpMethod != "HEAD")
            response.OutputStream.Write(System.Text.Encoding.ASCII.GetBytes(text));
        response.Close();
    }

    public void Dispose() => _listener.Close();

    void Take(IAsyncResult result)
    {
        // Closing also ends the pending wait and calls this, when there is no context left to
        // fetch.
        if (!_listener.IsListening)
            return;
        waiting.Add(_listener.EndGetContext(result));
        _listener.BeginGetContext(Take, null);
    }
}
