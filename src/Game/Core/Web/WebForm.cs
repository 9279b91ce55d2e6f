/*
 * Collects fields and files and encodes them as a request body. Without files the body is
 * URL-encoded; a single file switches all of it to multipart. contentType and data therefore have
 * to be read after the last addition, or header and body may disagree.
 */
using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;

namespace Quenmark.Core;

public sealed record MultipartSection(string name, byte[] data, string fileName, string contentType);

/// <summary>Named fields and files as the body of a request.</summary>
public sealed class WebForm
{
    /// <summary>
    /// A list of pairs keeps repeated names and their order.
    /// </summary>
    readonly List<KeyValuePair<string, string>> _fields = [];
    readonly List<MultipartSection> _files = [];
    /// <summary>
    /// Made once per form, since header and body must name the same boundary.
    /// </summary>
    readonly string _boundary = "gildenrow-" + Convert.ToHexStringLower(System.Security.Cryptography.RandomNumberGenerator.GetBytes(16));

    public void AddField(string name, string value) => _fields.Add(new(name, value));

    public void AddBinaryData(string name, byte[] contents, string fileName = "", string contentType = "application/octet-stream") =>
        _files.Add(new(name, contents, fileName, contentType));

    public string contentType => _files.Count == 0 ? "application/x-www-form-urlencoded" : "multipart/form-data; boundary=" + _boundary;

    public byte[] data
    {
        get
        {
            // Encodes anew at each read. The wait is short, as the content is already in memory.
            using var content = Encode();
            return content.ReadAsByteArrayAsync().GetAwaiter().GetResult();
        }
    }

    HttpContent Encode()
    {
        if (_files.Count == 0)
            return new FormUrlEncodedContent(_fields);
        var parts = new MultipartFormDataContent(_boundary);
        foreach (var (name, value) in _fields)
            parts.Add(new StringContent(value, Encoding.UTF8), Quote(name));
        foreach (var file in _files)
        {
            var part = new ByteArrayContent(file.data);
            // Throws a FormatException when the content type can't be parsed.
            part.Headers.ContentType = MediaTypeHeaderValue.Parse(file.contentType);
            parts.Add(part, Quote(file.name), Quote(file.fileName.Length > 0 ? file.fileName : file.name));
        }
        return parts;
    }

    /// <summary>
    /// Keeps a name from ending its header early: a"b becomes "a%22b", and line breaks are dropped.
    /// </summary>
    static string Quote(string name) => '"' + name.Replace("\"", "%22").Replace("\r", "").Replace("\n", "") + '"';
}
