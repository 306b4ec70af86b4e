/*
 * Parses JSON in one forward pass of Utf8JsonReader into a tree of ContentValue. ReadValue calls
 * itself for nested lists and objects, and LineCounter follows the reader through the same bytes
 * to give each value its line. Both are passed by ref, since a copy would lose the position.
 * Broken JSON comes out as a ContentError with its line in the surrounding file.
 */
using System;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Reads JSON into content values that know their line. Comments and commas after the last value are allowed.</summary>
internal static class JsonContent
{
    public static readonly JsonReaderOptions Options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>
    /// Each thread fills its own table, so names need no lock. A new thread starts with null, hence
    /// the creation in ReadName.
    /// </summary>
    [ThreadStatic] private static Names? _names;

    public static ContentValue Parse(string json, ContentPlace place) => Parse(Encoding.UTF8.GetBytes(json), place);

    /// <param name="place">Where the first byte stands.</param>
    public static ContentValue Parse(ReadOnlySpan<byte> json, ContentPlace place)
    {
        var reader = new Utf8JsonReader(json, Options);
        var lines = new LineCounter(json, place);
        try
        {
            reader.Read();
            var value = ReadValue(ref reader, ref lines);
            // Only blanks and comments may follow the value: this read throws when anything else
            // does.
            reader.Read();
            return value;
        }
        catch (JsonException e)
        {
            throw Error(e, place);
        }
    }

    public static ContentError Error(JsonException e, ContentPlace start)
    {
        var message = e.Message;
        var detail = message.IndexOf(" LineNumber:", StringComparison.Ordinal);
        return new ContentError(start with { Line = start.Line + (int)(e.LineNumber ?? 0) }, detail < 0 ? message : message[..detail]);
    }

    private static ContentValue ReadValue(ref Utf8JsonReader reader, ref LineCounter lines)
    {
        var place = lines.PlaceAt((int)reader.TokenStartIndex);
        switch (reader.TokenType)
        {
            case JsonTokenType.String:
                return new ContentValue(place, ContentKind.Text, reader.GetString()!);
            case JsonTokenType.Number:
                // Kept as written, so no digits are lost before the wanted type is known.
                return new ContentValue(place, ContentKind.Number, Encoding.UTF8.GetString(reader.ValueSpan));
            case JsonTokenType.True:
                return new ContentValue(place, ContentKind.Bool, "true");
            case JsonTokenType.False:
                return new ContentValue(place, ContentKind.Bool, "false");
            case JsonTokenType.StartArray:
                var list = new ContentValue(place, ContentKind.List);
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    list.Add(ReadValue(ref reader, ref lines));
                return list;
            case JsonTokenType.StartObject:
                var item = new ContentValue(place, ContentKind.Object);
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var name = ReadName(ref reader);
                    reader.Read();
                    item.Add(ReadValue(ref reader, ref lines), name);
                }
                return item;
            default:
                return new ContentValue(place, ContentKind.Null);
        }
    }

    private static string ReadName(ref Utf8JsonReader reader)
    {
        // A UTF-8 byte gives at most one char and escapes only shrink, so a name of 100 bytes fits
        // the buffer. Longer ones skip the table.
        if (reader.ValueSpan.Length > 100)
            return reader.GetString()!;
        Span<char> name = stackalloc char[100];
        return (_names ??= new Names()).Of(name[..reader.CopyString(name)]);
    }
}

/// <summary>Counts lines up to positions that only grow.</summary>
internal ref struct LineCounter(ReadOnlySpan<byte> text, ContentPlace start)
{
    private readonly ReadOnlySpan<byte> _text = text;
    private readonly string _file = start.File;
    private int _line = start.Line;
    private int _counted;

    public ContentPlace PlaceAt(int position)
    {
        // Counts only the bytes since the last question, so the text is gone through once. A
        // position before the last one would make the range invalid and throw.
        _line += _text[_counted..position].Count((byte)'\n');
        _counted = position;
        return new ContentPlace(_file, _line);
    }
}
