namespace Gildenrow;

/// <summary>The system's way of handing the game a link.</summary>
public interface ILinks
{
    event Action<LinkActivation>? onLinkActivated;

    void RegisterIfNeeded();

    /// <summary>The link comes back as if the system had sent it.</summary>
    void Deliver(string uri);
}
