using System.IO;
using System.Text;

namespace Quenmark.Core;

/// <summary>Keeps the answer in memory.</summary>
public sealed class DownloadBuffer : DownloadHandler
{
    // Ample: a street has some 500 KB, a bundle a few megabytes.
    const int LongestAnswer = 64 << 20;

    readonly MemoryStream _pieces = new();

    public override byte[] data => _pieces.ToArray();
    public override string text => Encoding.UTF8.GetString(_pieces.GetBuffer(), 0, (int)_pieces.Length);

    public override void Receive(ReadOnlySpan<byte> piece)
    {
        if (_pieces.Length + piece.Length > LongestAnswer)
            throw new IOException("The answer is too long.");
        _pieces.Write(piece);
    }
}
