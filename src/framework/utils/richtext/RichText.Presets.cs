/*
 * Defines the ready-made tags that HT applies and the factories for colour and size tags. A preset
 * made of two texts encloses what it is applied to, while one made of a single text has no closing
 * part. They are created once and shared by all callers; readonly keeps the fields from being
 * replaced, not their texts from being extended.
 */
namespace Tavu.Core.Debugging.HtmlBuilder;

/// <summary>Tags to apply to other texts. Never add anything to a preset: it would show wherever the preset is used.</summary>
public readonly partial struct RichText
{
    /// <summary>
    /// Start a text of your own from a new RichText rather than from this one, which would keep
    /// what is added.
    /// </summary>
    public static readonly RichText EMPTY = new("");
    public static readonly RichText BOLD = new("<b>", "</b>");
    public static readonly RichText ITALIC = new("<i>", "</i>");
    public static readonly RichText SPACE = new(" ");
    public static readonly RichText NEW_LINE = new("\n");
    /// <summary>
    /// Has no method in HT, so it is applied with the / operator directly.
    /// </summary>
    public static readonly RichText TAB = new("\t");
    public static readonly RichText ROUND_BRACKET = new("(", ")");
    public static readonly RichText CURLY_BRACKET = new("{", "}");
    public static readonly RichText SQUARE_BRACKET = new("[", "]");
    public static readonly RichText ANGLE_BRACKET = new("<", ">");

    /// <summary>
    /// The codes hold red, green, blue and alpha with two hex digits each; ff at the end is fully
    /// opaque.
    /// </summary>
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
    /// <summary>
    /// The size is inserted as given, without a check that it is a number.
    /// </summary>
    public static RichText Size(string size) => new("<size=" + size + ">", "</size>");
}
