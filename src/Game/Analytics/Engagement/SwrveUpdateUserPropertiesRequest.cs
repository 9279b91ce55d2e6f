namespace Gildenrow;

/// <summary>Sends the properties that have changed by the time its turn comes.</summary>
public sealed class SwrveUpdateUserPropertiesRequest(SwrveUserProperties userProperties) : ISwrveRequest
{
    public bool IsComplete { get; private set; }

    public void Send(Action onComplete)
    {
        if (userProperties.GetUpdatedProperties() is { Count: > 0 } changed)
            SwrveService.platform.UserUpdate(changed);
        IsComplete = true;
        onComplete();
    }
}
