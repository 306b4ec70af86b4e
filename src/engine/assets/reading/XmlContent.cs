/*
 * Parses XML text into a tree of ContentElement in one pass. Load reads the file and calls
 * ReadElement, which takes the attributes and then, through ReadContent, calls itself for the
 * children. The methods share the position _at, which moves forward as signs are taken. Lines are
 * counted only when a place or an error asks for one. A mistake throws a ContentError and ends the
 * reading, so there is no partial tree.
 */
using System;
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Reads the XML of templates and scenes: elements, attributes, texts and comments. It takes a tenth of the time of a
/// full reader, which all templates together would feel at the start, and its messages know what was being written.
/// </summary>
internal ref struct XmlContent
{
    /// <summary>
    /// Each thread has its own, so no lock is needed. The constructor creates it because an
    /// initializer on a thread-static field would run for one thread only.
    /// </summary>
    [ThreadStatic] private static Names? _names;

    private readonly ReadOnlySpan<char> _text;
    private readonly string _file;
    /// <summary>
    /// _line is the line at _counted, not at _at; breaks between the two are still to be added.
    /// </summary>
    private int _at, _counted, _line;

    private XmlContent(string text, string file)
    {
        _text = text;
        _file = file;
        _line = 1;
        _names ??= new Names();
    }

    public static ContentElement Load(string file, string shown)
    {
        // GetString keeps a byte order mark as a character, which would stand before the first
        // tag, so it is trimmed. The file is opened by one path and named in messages by the
        // other.
        var xml = new XmlContent(Encoding.UTF8.GetString(ContentFiles.Read(file)).TrimStart((char)0xFEFF), shown);
        xml.SkipToTag();
        var root = xml.ReadElement();
        xml.SkipToTag();
        return xml._at == xml._text.Length ? root : throw xml.Error("expected nothing after the first element");
    }

    /// <summary>Comments and the declaration at the top of a file say nothing to the game.</summary>
    private void SkipToTag()
    {
        // Comments and declarations can follow one another, so it goes on until neither stands at
        // the position.
        while (true)
        {
            SkipBlanks();
            if (StartsWith("<!--"))
                SkipBehind("-->", "comment");
            else if (StartsWith("<?"))
                SkipBehind("?>", "declaration");
            else
                return;
        }
    }

    private ContentElement ReadElement()
    {
        // Taken before the name is read, so the place is the line where the element opens.
        var place = Here();
        if (!Take('<'))
            throw Error("expected an element");
        var element = new ContentElement(ReadName(), place);
        ReadAttributes(element);
        if (Take('/'))
        {
            Need('>', element);
            return element;
        }
        Need('>', element);
        ReadContent(element);
        return element;
    }

    private void ReadAttributes(ContentElement element)
    {
        // Also stops at the end of the text; ReadElement then fails on the missing '>'.
        for (SkipBlanks(); _at < _text.Length && _text[_at] is not ('/' or '>'); SkipBlanks())
        {
            var place = Here();
            var name = ReadName();
            if (element.Find(name) != null)
                throw Error($"'{name}' stands twice in one element");
            SkipBlanks();
            Need('=', element);
            SkipBlanks();
            // At the end of the text a blank stands in for the quote, which leads to the error
            // below.
            var quote = _at < _text.Length ? _text[_at] : ' ';
            var length = quote is '"' or '\'' ? _text[(_at + 1)..].IndexOf(quote) : -1;
            if (length < 0)
                throw Error($"expected a value in quotes for '{name}'");
            element.Add(name, place, Decode(_text.Slice(_at + 1, length)));
            // Steps over the value and both quotes: "abc" has length 3 and moves the position by
            // 5.
            _at += length + 2;
        }
    }

    private void ReadContent(ContentElement element)
    {
        while (true)
        {
            var text = _text[_at..];
            var length = text.IndexOf('<');
            if (length < 0)
                throw ErrorAtEnd($"the element '{element.Name}' of line {element.Place.Line} is not closed");
            // Trimmed before decoding, so a blank written as &#32; at the edge survives. Text
            // around children is joined: a<b/>c gives "ac".
            if (text[..length].Trim() is { Length: > 0 } written)
                element.Text += Decode(written);
            _at += length;
            SkipToTag();
            // After a comment, plain text may follow instead of a tag. Then neither test matches
            // and the next round reads it.
            if (!StartsWith("</"))
            {
                if (StartsWith("<"))
                    element.Add(ReadElement());
                continue;
            }
            _at += 2;
            var name = ReadName();
            if (name != element.Name)
                throw Error($"'{name}' is closed, but '{element.Name}' of line {element.Place.Line} is still open");
            SkipBlanks();
            Need('>', element);
            return;
        }
    }

    private string ReadName()
    {
        var start = _at;
        while (_at < _text.Length && (char.IsLetterOrDigit(_text[_at]) || _text[_at] is '_' or '-' or '.' or ':'))
            _at++;
        return _at > start ? _names!.Of(_text[start.._at]) : throw Error("expected a name");
    }

    /// <summary>
    /// Decodes in a single pass: what Sign returns is not looked at again, so &amp;amp;lt; becomes
    /// the text &amp;lt; and not a '&lt;'.
    /// </summary>
    private readonly string Decode(ReadOnlySpan<char> text)
    {
        if (!text.Contains('&'))
            return text.ToString();
        var plain = new StringBuilder();
        while (text.IndexOf('&') is >= 0 and var start)
        {
            plain.Append(text[..start]);
            var end = text.IndexOf(';');
            if (end < start)
                throw Error("expected '&amp;' for the sign '&'");
            plain.Append(Sign(text[(start + 1)..end]));
            text = text[(end + 1)..];
        }
        return plain.Append(text).ToString();
    }

    /// <summary>
    /// The hexadecimal case must stand before the decimal one, which would also match "#x41" and
    /// fail on its 'x'. "#x41" and "#65" both give "A". Codes that are no Unicode scalar value,
    /// such as surrogates, end in the error.
    /// </summary>
    private readonly string Sign(ReadOnlySpan<char> name) => name switch
    {
        "amp" => "&",
        "lt" => "<",
        "gt" => ">",
        "quot" => "\"",
        "apos" => "'",
        ['#', 'x', .. var digits] when int.TryParse(digits, NumberStyles.HexNumber, null, out var code) && Rune.IsValid(code) => new Rune(code).ToString(),
        ['#', .. var digits] when int.TryParse(digits, out var code) && Rune.IsValid(code) => new Rune(code).ToString(),
        _ => throw Error($"there is no sign '&{name};'"),
    };

    private void SkipBlanks()
    {
        while (_at < _text.Length && char.IsWhiteSpace(_text[_at]))
            _at++;
    }

    private void SkipBehind(string end, string what)
    {
        // When the end is missing, _at stays put, so the error names the line where the comment or
        // declaration starts.
        var length = _text[_at..].IndexOf(end);
        _at = length < 0 ? throw Error($"this {what} has no end") : _at + length + end.Length;
    }

    private readonly bool StartsWith(string text) => _text[_at..].StartsWith(text);

    private bool Take(char sign)
    {
        if (_at == _text.Length || _text[_at] != sign)
            return false;
        _at++;
        return true;
    }

    private void Need(char sign, ContentElement element)
    {
        if (!Take(sign))
            throw Error($"expected '{sign}' in the element '{element.Name}'");
    }

    /// <summary>
    /// Counts just the breaks since the last call, so no part of the text is counted twice here,
    /// however many places are asked for.
    /// </summary>
    private ContentPlace Here()
    {
        _line += _text[_counted.._at].Count('\n');
        _counted = _at;
        return new ContentPlace(_file, _line);
    }

    /// <summary>
    /// Moves to the end first, so that the message names the last line; the text of the message
    /// tells where the element began.
    /// </summary>
    private ContentError ErrorAtEnd(string message)
    {
        _at = _text.Length;
        return Error(message);
    }

    /// <summary>
    /// Adds the uncounted breaks without storing them, as a readonly method cannot change _line.
    /// </summary>
    private readonly ContentError Error(string message) =>
        new(new ContentPlace(_file, _line + _text[_counted..Math.Min(_at, _text.Length)].Count('\n')), message);
}
