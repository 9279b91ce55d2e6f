/*
 * Collects named fields and files and turns them into the bytes and the content type of a request.
 * Each field is kept twice: escaped in _body, ready for a url-encoded form, and raw in _fields for
 * a multipart one. The presence of a file decides which of the two contentType and data give, so
 * read both only after the last addition. WebRequest.Post does just that.
 */
using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;

namespace Quenmark.Core;

public sealed record MultipartSection(string name, byte[] data, string fileName, string contentType);

/// <summary>Named fields and files as the body of a request.</summary>
public sealed class WebForm
{
    static readonly System.Buffers.SearchValues<byte> Escaped = System.Buffers.SearchValues.Create("@&;:<>=?/\\!#%+$,{}|^[]\"'`"u8);
    static readonly byte[] Digits = "0123456789abcdef"u8.ToArray();

    readonly List<KeyValuePair<string, string>> _fields = [];
    readonly List<MultipartSection> _files = [];
    readonly List<byte> _body = [];
    /// <summary>
    /// Drawn once per form, because contentType announces the same boundary that EncodeParts writes
    /// between the parts.
    /// </summary>
    readonly string _boundary = "gildenrow-" + Convert.ToHexStringLower(System.Security.Cryptography.RandomNumberGenerator.GetBytes(16));

    public void AddField(string name, string value)
    {
        _fields.Add(new(name, value));
        // The "=" below is added even for an empty name and value, so a body that has bytes
        // already holds a whole field and needs the separator.
        if (_body.Count > 0)
            _body.Add((byte)'&');
        Escape(name, _body);
        _body.Add((byte)'=');
        Escape(value, _body);
    }

    public void AddBinaryData(string name, byte[] contents, string fileName = "", string contentType = "application/octet-stream") =>
        _files.Add(new(name, contents, fileName, contentType));

    public string contentType => _files.Count == 0 ? "application/x-www-form-urlencoded" : "multipart/form-data; boundary=" + _boundary;

    public byte[] data => _files.Count == 0 ? _body.ToArray() : EncodeParts();

    // The signature covers the escaped body, so game and server must escape exactly the same characters.
    static void Escape(string text, List<byte> body)
    {
        foreach (var b in Encoding.UTF8.GetBytes(text))
        {
            // Printable ASCII outside Escaped stays as it is. The rest goes byte by byte in
            // lower-case hex: a space becomes %20, and "é", two bytes in UTF-8, becomes %c3%a9.
            if (b is > (byte)' ' and < 0x7F && !Escaped.Contains(b))
            {
                body.Add(b);
                continue;
            }
            body.Add((byte)'%');
            body.Add(Digits[b >> 4]);
            body.Add(Digits[b & 15]);
        }
    }

    byte[] EncodeParts()
    {
        using var parts = new MultipartFormDataContent(_boundary);
        foreach (var (name, value) in _fields)
            parts.Add(new StringContent(value, Encoding.UTF8), Quote(name));
        foreach (var file in _files)
        {
            var part = new ByteArrayContent(file.data);
            part.Headers.ContentType = MediaTypeHeaderValue.Parse(file.contentType);
            // A file without a name of its own is sent under its field's name.
            parts.Add(part, Quote(file.name), Quote(file.fileName.Length > 0 ? file.fileName : file.name));
        }
        // Waiting here is short, since the parts are all in memory already.
        return parts.ReadAsByteArrayAsync().GetAwaiter().GetResult();
    }

    /// <summary>
    /// A quote or a line break inside the name would end the header value early, so quotes are
    /// escaped and breaks dropped.
    /// </summary>
    static string Quote(string name) => '"' + name.Replace("\"", "%22").Replace("\r", "").Replace("\n", "") + '"';
}
