using System.IO;
using System.Net.Http;

namespace Gildenrow.Tests;

// The ways of a player through the account's dialogs.
public abstract partial class WholeGame
{
    /// <summary>The next game opens in this device's folder, with the same server.</summary>
    protected void On(string device) => Machine.dataFolder = Directory.CreateDirectory(folder + "gildenrow-" + device).FullName;

    protected void ReopenOn(string device)
    {
        Close();
        On(device);
        OpenGame();
    }

    protected void OpenSheet() => Tap("settings", "sign-in", "SignInDialog/ok");

    protected void SignInAnew()
    {
        OpenSheet();
        Tap("sheet-first");
        PlayUntil(() => GenericStore.instance.loadDataUsingGameServiceID);
        Tap("sheet-no");
        Play(0.5f);
    }

    protected void SignInWith(string typed)
    {
        OpenSheet();
        Tap("sheet-field");
        Play($"type {typed}\ntap sheet-second");
    }

    protected void SignOut() => Tap("settings", "sign-in", "sign-out", "yes");

    /// <summary>Also through the restarts that the game makes by itself.</summary>
    protected void Arrive()
    {
        PlayUntil(() => ScreenManager.current != null && IsOnTheStreet() && Preloader.current == null
            && !BaseGameController.instance.settings.blockSaving, 60);
        Play(0.5f);
    }

    /// <summary>From now on these routes get these answers, and all others the server's.</summary>
    protected static void Answer(Dictionary<string, string> replies) =>
        UseNetwork(new Prompter(WebRequest.transport, replies));

    sealed class Prompter(HttpMessageInvoker server, Dictionary<string, string> replies) : HttpMessageHandler
    {
        protected override async System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, System.Threading.CancellationToken cancel) =>
            replies.TryGetValue(request.RequestUri!.AbsolutePath[1..], out var reply)
                ? new() { Content = new StringContent(reply) }
                : await server.SendAsync(request, cancel).ConfigureAwait(false);
    }
}
