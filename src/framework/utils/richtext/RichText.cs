using System.Text;

namespace Tavu.Core.Debugging.HtmlBuilder;

/// <summary>
/// A text with markup for the log. Tags enclose everything that stands before them: "text" / BOLD / RED.
/// Copies share their parts, so adding to one adds to all.
/// </summary>
public readonly struct RichText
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

    public RichText Add(RichText item)
    {
        _items?.Add(item);
        return this;
    }

    public static RichText operator /(RichText tags, RichText tag) => tags.Add(tag);
    public static RichText operator /(string text, RichText tag) => new(new RichText(text), tag);
    public static RichText operator +(RichText tags1, RichText tags2) => new(tags1, tags2);
    public static RichText operator +(string str, RichText tags) => new(new RichText(str), tags);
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

    // One builder serves all log texts. Main thread only.

    private static StringBuilder? _cachedStringBuilder;
    private static bool _cacheStringBuilder = true;
    private static int _cachedStringBuilderMinCapacity = 512;

    /// <summary>Capacity of the builders that are thrown away while none is kept.</summary>
    public static int StringBuilderMinCapacity { get; set; } = 256;

    public static bool CacheStringBuilder
    {
        get => _cacheStringBuilder;
        set
        {
            _cacheStringBuilder = value;
            if (!value)
                _cachedStringBuilder = null;
        }
    }

    public static int CachedStringBuilderMinCapacity
    {
        get => _cachedStringBuilderMinCapacity;
        set
        {
            _cachedStringBuilderMinCapacity = value;
            if (_cachedStringBuilder?.Capacity < value)
                _cachedStringBuilder = null;
        }
    }

    public static StringBuilder GetStringBuilder() =>
        _cacheStringBuilder ? _cachedStringBuilder ??= new StringBuilder(_cachedStringBuilderMinCapacity) : new StringBuilder(StringBuilderMinCapacity);

    // Tags to apply to other texts. Never add anything to a preset: it would show wherever the preset is used.

    public static readonly RichText EMPTY = new("");
    public static readonly RichText BOLD = new("<b>", "</b>");
    public static readonly RichText ITALIC = new("<i>", "</i>");
    public static readonly RichText SPACE = new(" ");
    public static readonly RichText NEW_LINE = new("\n");
    public static readonly RichText TAB = new("\t");
    public static readonly RichText ROUND_BRACKET = new("(", ")");
    public static readonly RichText CURLY_BRACKET = new("{", "}");
    public static readonly RichText SQUARE_BRACKET = new("[", "]");
    public static readonly RichText ANGLE_BRACKET = new("<", ">");

    public static readonly RichText AQUA = Color("#00ffffff");
    public static readonly RichText BLACK = Color("#000000ff");
    public static readonly RichText BLUE = Color("#0000ffff");
    public static readonly RichText BROWN = Color("#a52a2aff");
    public static readonly RichText CYAN = Color("#00ffffff");
    public static readonly RichText DARKBLUE = Color("#0000a0ff");
    public static readonly RichText FUCHSIA = Color("#ff00ffff");
    public static readonly RichText GREEN = Color("#008000ff");
    public static readonly RichText GREY = Color("#808080ff");
    public static readonly RichText LIGHTBLUE = Color("#add8e6ff");
    public static readonly RichText LIME = Color("#00ff00ff");
    public static readonly RichText MAGENTA = Color("#ff00ffff");
    public static readonly RichText MAROON = Color("#800000ff");
    public static readonly RichText NAVY = Color("#000080ff");
    public static readonly RichText OLIVE = Color("#808000ff");
    public static readonly RichText ORANGE = Color("#ffa500ff");
    public static readonly RichText PURPLE = Color("#800080ff");
    public static readonly RichText RED = Color("#ff0000ff");
    public static readonly RichText SILVER = Color("#c0c0c0ff");
    public static readonly RichText TEAL = Color("#008080ff");
    public static readonly RichText WHITE = Color("#ffffffff");
    public static readonly RichText YELLOW = Color("#ffff00ff");

    /// <summary>A tag of a colour code such as "#ffa500ff".</summary>
    public static RichText Color(string color) => new("<color=" + color + ">", "</color>");
    public static RichText Size(int size = 25) => Size(size.ToString());
    public static RichText Size(string size) => new("<size=" + size + ">", "</size>");
}
