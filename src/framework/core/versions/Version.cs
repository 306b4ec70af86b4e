/*
 * Holds a four-part version number and converts it to and from text and a single long. Comparisons
 * and equality go through IVersion, so other implementations can be compared with it too. ToCode
 * and FromCode share the multipliers and must change together, as must FromBaseString and
 * TryParse, which look at the same first four parts.
 */
using System.Text;
using Newtonsoft.Json;

namespace Tavu.Core.Versions;

/// <summary>A version number of the game, of a saved match or of a map generator.</summary>
[JsonObject(MemberSerialization.OptIn)]
public struct Version(int major = 0, int minor = 0, int patch = 0, int build = 0) : IVersion, IParsable<Version>
{
    private const long MAJOR_MULT = 10_000_000_000;
    /// <summary>
    /// Being int, this makes ToCode sum minor, patch and build in 32 bits before the long of major
    /// joins. That sets the limit on minor: 213.999.9999 gives 2,139,999,999, just under the int
    /// maximum of 2,147,483,647.
    /// </summary>
    private const int MINOR_MULT = 10_000_000;
    private const int PATCH_MULT = 10_000;

    [JsonProperty("Maj")] private int _major = major;
    [JsonProperty("Min")] private int _minor = minor;
    [JsonProperty("P")] private int _patch = patch;
    [JsonProperty("B")] private int _build = build;

    /// <summary>The last part that a comparison looks at.</summary>
    public enum Category
    {
        Major,
        Minor,
        Patch,
        Build,
    }

    public int Major { readonly get => _major; set => _major = value; }
    public int Minor { readonly get => _minor; set => _minor = value; }
    public int Patch { readonly get => _patch; set => _patch = value; }
    public int Build { readonly get => _build; set => _build = value; }

    public readonly int CompareTo(IVersion? other) => CompareTo(other!, Category.Build);

    /// <summary>
    /// The first part that differs decides, from major downwards. With Category.Minor, 1.4.0 comes
    /// after 1.3.9, while 1.3.0 and 1.3.9 give 0, so a 0 here need not mean that Equals holds.
    /// </summary>
    public readonly int CompareTo(IVersion other, Category mostSpecificCategory)
    {
        var order = _major.CompareTo(other.Major);
        if (order != 0 || mostSpecificCategory == Category.Major)
            return order;
        order = _minor.CompareTo(other.Minor);
        if (order != 0 || mostSpecificCategory == Category.Minor)
            return order;
        order = _patch.CompareTo(other.Patch);
        if (order != 0 || mostSpecificCategory == Category.Patch)
            return order;
        return _build.CompareTo(other.Build);
    }

    public readonly bool Equals(IVersion? other) =>
        other != null && _major == other.Major && _minor == other.Minor && _patch == other.Patch && _build == other.Build;

    public override readonly bool Equals(object? obj) => Equals(obj as IVersion);
    /// <summary>
    /// Built from settable parts, so a version must not change while it is a key in a hash table.
    /// </summary>
    public override readonly int GetHashCode() => unchecked((((_major * 397) ^ _minor) * 397 ^ _patch) * 397 ^ _build);

    public static bool operator ==(Version left, Version right) => left.Equals(right);
    public static bool operator !=(Version left, Version right) => !left.Equals(right);
    public static bool operator <(Version left, Version right) => left.CompareTo(right) < 0;
    public static bool operator >(Version left, Version right) => left.CompareTo(right) > 0;
    public static bool operator <=(Version left, Version right) => left.CompareTo(right) <= 0;
    public static bool operator >=(Version left, Version right) => left.CompareTo(right) >= 0;

    /// <summary>The first parts as text. Each digit of zeros is the width to which its part is filled up.</summary>
    public readonly string GetString(int depth = 3, string? prefix = "", string? zeros = "003")
    {
        var text = new StringBuilder(prefix, 20);
        ReadOnlySpan<int> parts = [_major, _minor, _patch, _build];
        // A depth above 4 shows all four parts, and one of 0 gives the prefix alone.
        for (var i = 0; i < parts.Length && i < depth; i++)
        {
            if (i > 0)
                text.Append('.');
            WriteVersion(text, parts[i], zeros?.Length > i ? zeros[i] - '0' : 0);
        }
        return text.ToString();
    }

    /// <summary>Appends one part, filled up with zeros to at most four digits; a greater width leaves it out.</summary>
    public static void WriteVersion(StringBuilder text, int part, int width)
    {
        if (width > 4)
            return;
        // Adds a zero for each power of ten that the part stays below: at width 3, 7 is below 10
        // and 100 and gives "007", while 12 is below 100 only and gives "012".
        for (var limit = 10; width > 1; width--, limit *= 10)
            if (part < limit)
                text.Append('0');
        text.Append(part);
    }

    /// <summary>One number for the whole version; patch up to 999, build up to 9999, minor up to 213.</summary>
    public readonly long ToCode() => _major * MAJOR_MULT + (_minor * MINOR_MULT + _patch * PATCH_MULT + _build);

    public static Version FromCode(long code)
    {
        // Peels the parts off from the greatest multiplier down, each step working on the rest of
        // the one before: 10,020,030,004 gives 1, then 2 from 20,030,004, then 3 and 4 from
        // 30,004.
        var (major, rest) = Math.DivRem(code, MAJOR_MULT);
        (var minor, rest) = Math.DivRem(rest, MINOR_MULT);
        var (patch, build) = Math.DivRem(rest, PATCH_MULT);
        return new((int)major, (int)minor, (int)patch, (int)build);
    }

    public readonly string ToBaseString() => $"{_major}.{_minor}.{_patch}.{_build}";
    public override readonly string ToString() => ToBaseString();

    /// <summary>Reads up to four parts joined by dots; missing ones are 0.</summary>
    public static Version FromBaseString(string text)
    {
        // Parts after the fourth are ignored. An empty or non-numeric part among the first four
        // makes int.Parse throw; TryParse is the way in for doubtful text.
        var parts = text.Split('.');
        return new(Part(0), Part(1), Part(2), Part(3));

        int Part(int index) => index < parts.Length ? int.Parse(parts[index]) : 0;
    }

    public static Version Parse(string s, IFormatProvider? provider = null) => FromBaseString(s);

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out Version result)
    {
        result = default;
        // Tests just the parts that FromBaseString will read, so the call below does not meet text
        // it cannot parse. On failure the result stays 0.0.0.0.
        var isVersion = s != null && s.Split('.').Take(4).All(part => int.TryParse(part, out _));
        if (isVersion)
            result = FromBaseString(s!);
        return isVersion;
    }
}
