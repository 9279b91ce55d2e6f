namespace Quenmark.Core;

/// <summary>Takes in what a request answers, piece by piece and off the main thread.</summary>
public abstract class DownloadHandler : IDisposable
{
    public virtual byte[] data => [];
    public virtual string text => "";

    public abstract void Receive(ReadOnlySpan<byte> piece);

    /// <summary>All pieces have come.</summary>
    public virtual void Complete() { }

    public virtual void Dispose() { }
}
