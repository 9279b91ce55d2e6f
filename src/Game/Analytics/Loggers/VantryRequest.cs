/*
 * Send is a coroutine that posts the form, checks once a frame for an answer or the deadline, and
 * passes the outcome to onResponseCallback. VantryLogger polls isDone before it prepares another
 * batch.
 */
namespace Gildenrow;

/// <summary>Posts one batch as a signed form, and tells exactly once how it went.</summary>
public sealed class VantryRequest(string url, Dictionary<string, object> eventData)
{
    public delegate void VantryResponseHandler(string text, WebRequestStatus responseCategory, Dictionary<string, object> data,
        string error);

    public VantryResponseHandler? onResponseCallback;

    /// <summary>
    /// True before the first Send as well, so a request that is never sent doesn't hold up the
    /// logger's loop.
    /// </summary>
    public bool isDone { get; private set; } = true;

    /// <summary>A new table that holds every value as text.</summary>
    public static Dictionary<string, object> FormatData(Dictionary<string, object> data) =>
        data.ToDictionary(static entry => entry.Key, static entry => (object)EventJson.Flatten(entry.Value));

    public IEnumerator Send()
    {
        var config = Vantry.Instance.config!;
        isDone = false;
        try
        {
            using var request = WebRequest.Post(url, CreateForm(config.appSecret));
            request.downloadHandler = new DownloadBuffer();
            request.Send();
            // The device's clock may be turned back meanwhile.
            var deadline = Clock.monotonicSeconds + config.requestTimeOut;
            while (!request.isDone && Clock.monotonicSeconds <= deadline)
                yield return null;
            // Asked again because either condition may have ended the loop: an answer that arrives
            // in the frame in which the deadline passes still counts.
            if (request.isDone)
                onResponseCallback?.Invoke(request.downloadHandler.text, request.GetResponseCategory(), eventData, request.error ?? "");
            else
                onResponseCallback?.Invoke("", WebRequestStatus.Incomplete, eventData, "Request Timed Out");
        }
        finally
        {
            // Comes after the callback, so the logger has dealt with its pending events before it
            // can start another batch.
            isDone = true;
        }
    }

    WebForm CreateForm(string secret)
    {
        // A new table, so the signature goes into the form but not into the eventData that the
        // callback receives. Signing after flattening makes it cover the very texts that are
        // posted.
        var fields = FormatData(eventData);
        HMACAuthenticator.SignData(fields, secret);
        var form = new WebForm();
        foreach (var (name, value) in fields)
            form.AddField(name, (string)value);
        return form;
    }
}
