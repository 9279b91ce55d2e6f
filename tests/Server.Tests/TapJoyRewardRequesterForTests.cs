using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Gildenrow.Tests;

/// <summary>Imitates an outside provider of offers that reports a completed one to the game's server.</summary>
public sealed class TapJoyRewardRequesterForTests(string secretKey)
{
    /// <returns>The request, already on its way.</returns>
    public WebRequest SendReward(string userId, int currencyAmount)
    {
        var id = $"{userId}-{Clock.utcNow.ToFileTime()}";
        var verifier = Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes($"{id}:{userId}:{currencyAmount}:{secretKey}")));
        var url = $"{BackendServiceCallConfiguration.main.rootUri}tapJoyCallback"
            + $"?display_multiplier=1.0&currency={currencyAmount}&snuid={userId}&id={id}";
        // Without the verifier: whoever reads it could work on the secret.
        Log.Info(url);
        var request = new WebRequest($"{url}&verifier={verifier}", "POST") { downloadHandler = new DownloadBuffer() };
        TaskManager.CreateTask(Send(request)).Start();
        return request;
    }

    static IEnumerator Send(WebRequest request)
    {
        yield return request.Send();
        if (request.isNetworkError || request.responseCode != 200)
            Log.Error(request.error ?? "");
        Log.Info(request.downloadHandler!.text);
    }
}
