namespace Gildenrow;

/// <summary>One queued call to the engagement platform.</summary>
public interface ISwrveRequest
{
    bool IsComplete { get; }

    /// <summary>Calls back exactly once, perhaps before it returns.</summary>
    void Send(Action onComplete);
}
