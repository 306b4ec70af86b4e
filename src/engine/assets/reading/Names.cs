using System;

namespace Engine;

/// <summary>Makes one text of the many times that a file writes the same name.</summary>
internal sealed class Names
{
    private readonly string?[] _known = new string?[1024];

    public string Of(ReadOnlySpan<char> name)
    {
        ref var known = ref _known[string.GetHashCode(name) & _known.Length - 1];
        if (known == null || !name.SequenceEqual(known))
            known = name.ToString();
        return known;
    }
}
