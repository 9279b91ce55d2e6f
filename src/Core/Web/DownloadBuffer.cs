using System.IO;
using System.Text;

namespace Quenmark.Core;

/// <summary>Keeps the answer in memory.</summary>
public sealed class DownloadBuffer : DownloadHandler
{
    readonly MemoryStream _pieces = new();

    public override byte[] data => _pieces.ToArray();
    public override string text => Encoding.UTF8.GetString(_pieces.GetBuffer(), 0, (int)_pieces.Length);

    public override void Receive(ReadOnlySpan<byte> piece) => _pieces.Write(piece);
}
