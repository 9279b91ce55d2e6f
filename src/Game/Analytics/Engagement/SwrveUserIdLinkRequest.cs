/*
 * Send starts the identification and returns; IsComplete stays false until one of the two
 * callbacks arrives, which holds back the requests queued behind this one. A failed identification
 * completes the request too, so the queue moves on either way.
 */
namespace Gildenrow;

/// <summary>Ties the engagement platform's user to the server's, and tells the server the platform's id.</summary>
public sealed class SwrveUserIdLinkRequest(string userId) : ISwrveRequest
{
    public bool IsComplete { get; private set; }

    public void Send(Action onComplete)
    {
        IsComplete = false;
        SwrveService.platform.Identify(userId, (status, swrveId) =>
        {
            Log.Info($"#Swrve# [ZRW Swrve Integration] Identity Received! [{status}]");
            BackendServiceCallManager.instance.SaveSwrveIdentification(swrveId,
                static _ => Log.Info("#Swrve# SaveSwrveIdentification is successful"),
                static error => Log.Error($"#Swrve# SaveSwrveIdentification error: {error.type} {error.errorDescription}"));
            // Doesn't wait for the server's answer to the save, whose outcome is only logged.
            Complete();
        }, (httpCode, message) =>
        {
            Log.Error($"[ZRW Swrve Integration] Identity Error! [{httpCode}] [{message}]");
            Complete();
        });

        void Complete()
        {
            // Must precede onComplete, because the queue's loop reads IsComplete to decide whether
            // it may go on.
            IsComplete = true;
            onComplete();
        }
    }
}
