/*
 * Calls the platform once for each name, with the same payload, and finishes within Send.
 */
namespace Gildenrow;

/// <summary>Sends one event under each of its names.</summary>
public sealed class SwrveEventRequest(SwrveEvent swrveEvent, Dictionary<string, string>? payload) : ISwrveRequest
{
    /// <summary>
    /// Worked out when the request is made, not when it is sent.
    /// </summary>
    readonly string[] _keys = swrveEvent.GetEventNames();

    public bool IsComplete { get; private set; }

    public void Send(Action onComplete)
    {
        foreach (var key in _keys)
            SwrveService.platform.NamedEvent(key, payload);
        // Set before the callback, so that whoever is called back already finds the request
        // complete.
        IsComplete = true;
        onComplete();
    }
}
