/*
 * Collects fields and turns them into an HTTP body. Text is kept as UTF-8 bytes, so both kinds of
 * field share one list in the order added, and Encode picks the format from isBinary.
 */
using System.Text;

namespace Corvelle.Core;

/// <summary>Fields to post. With a binary one among them they travel in sections, else as a query.</summary>
public class WebForm
{
    readonly List<Section> sections = [];
    bool isBinary;

    public sealed record Section(string Name, byte[] Data, string? FileName = null, string? ContentType = null);

    public void AddField(string name, string value) => sections.Add(new(name, Encoding.UTF8.GetBytes(value)));

    public void AddBinaryData(Section section)
    {
        sections.Add(section);
        // Never set back: one binary section makes the whole form multipart, text fields included.
        isBinary = true;
    }

    public HttpContent Encode()
    {
        if (!isBinary) return new FormUrlEncodedContent(sections.Select(field => KeyValuePair.Create(field.Name, Encoding.UTF8.GetString(field.Data))));
        var whole = new MultipartFormDataContent();
        foreach (var (name, data, fileName, contentType) in sections)
            whole.Add(new ByteArrayContent(data) { Headers = { ContentType = new(contentType ?? "application/octet-stream") } }, name, fileName ?? name);
        return whole;
    }
}
