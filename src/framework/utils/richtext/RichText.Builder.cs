/*
 * Decides which StringBuilder a text is built in: one that is kept and handed out again, or a
 * fresh one for each call while caching is off.
 */
using System.Text;

namespace Tavu.Core.Debugging.HtmlBuilder;

/// <summary>One builder serves all log texts. Main thread only.</summary>
public readonly partial struct RichText
{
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
            // Otherwise the static field would hold on to the builder's memory while nobody is
            // given it.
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
            // A kept builder that is large enough stays, and with none kept the comparison with
            // null is false. After a drop, the next request creates one of the new size.
            if (_cachedStringBuilder?.Capacity < value)
                _cachedStringBuilder = null;
        }
    }

    /// <summary>
    /// The kept builder is handed out as its last user left it, not cleared.
    /// </summary>
    public static StringBuilder GetStringBuilder() =>
        _cacheStringBuilder ? _cachedStringBuilder ??= new StringBuilder(_cachedStringBuilderMinCapacity) : new StringBuilder(StringBuilderMinCapacity);
}
