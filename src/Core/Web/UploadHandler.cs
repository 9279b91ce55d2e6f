namespace Quenmark.Core;

/// <summary>What a request sends.</summary>
public sealed record UploadHandler(byte[] data, string contentType = "application/octet-stream");
