using System.IO;
using System.Text;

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

/// <summary>Keeps the answer in memory.</summary>
public sealed class DownloadBuffer : DownloadHandler
{
    readonly MemoryStream _pieces = new();

    public override byte[] data => _pieces.ToArray();
    public override string text => Encoding.UTF8.GetString(_pieces.GetBuffer(), 0, (int)_pieces.Length);

    public override void Receive(ReadOnlySpan<byte> piece) => _pieces.Write(piece);
}

/// <summary>What a request sends.</summary>
public sealed record UploadHandler(byte[] data, string contentType = "application/octet-stream");
