using System;
using System.Collections.Generic;
using System.IO;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A part of a picture that moves on its own.</summary>
/// <param name="parent">The layer that carries it, -1 for none.</param>
/// <param name="home">From the layer's own space, whose origin is its pivot, to the picture's.</param>
public readonly record struct PictureLayer(string name, int parent, SKMatrix home);

/// <summary>What one layer draws in one go, before another layer's turn comes.</summary>
/// <param name="layer">-1 for what never moves.</param>
/// <param name="drawing">A serialised SKPicture in the picture's space.</param>
public readonly record struct PicturePiece(int layer, SKRect bounds, ReadOnlyMemory<byte> drawing);

/// <summary>A vector picture as the content builder packs it: its pieces in drawing order, and the layers they belong to.</summary>
public sealed record LayeredPicture(float width, float height, IReadOnlyList<PictureLayer> layers, IReadOnlyList<PicturePiece> pieces)
{
    const uint Mark = 0x50574C47; // "GLWP"
    const byte Version = 1;

    public byte[] Write()
    {
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        writer.Write(Mark);
        writer.Write(Version);
        writer.Write(width);
        writer.Write(height);
        writer.Write((short)layers.Count);
        foreach (var layer in layers)
        {
            writer.Write(layer.name);
            writer.Write((short)layer.parent);
            foreach (var value in (ReadOnlySpan<float>)[layer.home.ScaleX, layer.home.SkewX,
                layer.home.TransX, layer.home.SkewY, layer.home.ScaleY, layer.home.TransY])
                writer.Write(value);
        }
        writer.Write((short)pieces.Count);
        foreach (var piece in pieces)
        {
            writer.Write((short)piece.layer);
            foreach (var value in (ReadOnlySpan<float>)[piece.bounds.Left, piece.bounds.Top, piece.bounds.Right, piece.bounds.Bottom])
                writer.Write(value);
            writer.Write(piece.drawing.Length);
            writer.Write(piece.drawing.Span);
        }
        writer.Flush();
        return memory.ToArray();
    }

    /// <summary>The drawings stay where they are in the file's bytes.</summary>
    public static LayeredPicture Read(ReadOnlyMemory<byte> file)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(file.ToArray()));
            if (reader.ReadUInt32() != Mark || reader.ReadByte() != Version)
                throw new InvalidDataException("This is no picture of this version of the game");
            var (width, height) = (reader.ReadSingle(), reader.ReadSingle());
            var layers = new PictureLayer[reader.ReadInt16()];
            for (var i = 0; i < layers.Length; i++)
                layers[i] = new(reader.ReadString(), Below(reader.ReadInt16(), i), ReadMatrix(reader));
            var pieces = new PicturePiece[reader.ReadInt16()];
            for (var i = 0; i < pieces.Length; i++)
                pieces[i] = new(Below(reader.ReadInt16(), layers.Length), ReadRectangle(reader), ReadBytes(reader, file));
            return new(width, height, layers, pieces);
        }
        catch (Exception problem) when (problem is EndOfStreamException or OverflowException)
        {
            throw new InvalidDataException("The picture ends too early", problem);
        }
    }

    // A layer's parent must come before it, which rules out cycles.
    static int Below(int index, int count) =>
        index >= -1 && index < count ? index : throw new InvalidDataException($"The picture has no layer {index}");

    static SKMatrix ReadMatrix(BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(),
            reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), 0, 0, 1);

    static SKRect ReadRectangle(BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    static ReadOnlyMemory<byte> ReadBytes(BinaryReader reader, ReadOnlyMemory<byte> file)
    {
        var length = reader.ReadInt32();
        var start = (int)reader.BaseStream.Position;
        if (length < 0 || length > file.Length - start)
            throw new InvalidDataException($"The picture has no {length} bytes more");
        reader.BaseStream.Position += length;
        return file.Slice(start, length);
    }
}
