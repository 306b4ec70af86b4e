/*
 * Collects texts and tags in a list and writes them out as one marked-up string. A plain text is
 * held as a suffix without a prefix, a tag as both. Operators only gather items; ToString then
 * writes prefixes from last to first and suffixes from first to last. So "text" / BOLD / RED
 * yields RED's prefix, BOLD's prefix, the text, BOLD's suffix, RED's suffix.
 */
using System.Text;

namespace Tavu.Core.Debugging.HtmlBuilder;

/// <summary>
/// A text with markup for the log. Tags enclose everything that stands before them: "text" / BOLD / RED.
/// Copies share their parts, so adding to one adds to all.
/// </summary>
public readonly partial struct RichText
{
    private readonly string? _prefix;
    private readonly string? _suffix;
    private readonly List<RichText>? _items;

    public RichText(string? text) : this(null, text) { }

    public RichText(string? prefix, string? suffix)
    {
        _prefix = prefix;
        _suffix = suffix;
        _items = [];
    }

    public RichText(RichText item) : this("") => _items!.Add(item);
    public RichText(RichText item1, RichText item2) : this(item1) => _items!.Add(item2);

    /// <summary>
    /// Changes the shared list in place and returns the same value for chaining. A default value
    /// has no list, so the item is dropped.
    /// </summary>
    public RichText Add(RichText item)
    {
        _items?.Add(item);
        return this;
    }

    public static RichText operator /(RichText tags, RichText tag) => tags.Add(tag);
    public static RichText operator /(string text, RichText tag) => new(new RichText(text), tag);
    public static RichText operator +(RichText tags1, RichText tags2) => new(tags1, tags2);
    public static RichText operator +(string str, RichText tags) => new(new RichText(str), tags);
    /// <summary>
    /// Extends the left operand's own list, while + of two RichText values wraps both in a new one.
    /// </summary>
    public static RichText operator +(RichText tags, string str) => tags.Add(new RichText(str));
    public static implicit operator RichText(string str) => new(str);
    public static implicit operator string(RichText tags) => tags.ToString();

    public override string ToString() => ToString(GetStringBuilder());

    public string ToString(StringBuilder builder)
    {
        builder.Clear();
        ApplyPrefix(builder);
        ApplySuffix(builder);
        return builder.ToString();
    }

    /// <summary>
    /// Writes only its own prefix; those of nested items come out in ApplySuffix.
    /// </summary>
    private void ApplyPrefix(StringBuilder builder) => builder.Append(_prefix);

    private void ApplySuffix(StringBuilder builder)
    {
        if (_items != null)
        {
            // Later tags lie further outside, so they open first.
            for (var i = _items.Count - 1; i >= 0; i--)
                _items[i].ApplyPrefix(builder);
            foreach (var item in _items)
                item.ApplySuffix(builder);
        }
        builder.Append(_suffix);
    }
}
