/*
 * Holds two small tables, one of vectors and one of textures, each as parallel arrays in which a
 * name and its value share an index. Only the entries below the table's count are valid; what lies
 * behind them is spare room. Setting a known name overwrites its value in place, while a new one
 * goes to the end, so the order of first setting is kept and counts when sets are compared. The
 * hash is made on demand and dropped by whatever changes the content.
 */
using System;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Numbers, colours and textures by name id, as materials and property blocks hold them. Few per set, so they are searched in order.</summary>
internal sealed class ValueSet
{
    private int[] _ids = new int[4];
    private Vector4[] _numbers = new Vector4[4];
    private int _count;
    private int[] _textureIds = [];
    private Texture?[] _textures = [];
    private int _textureCount;
    /// <summary>Of what it holds; 0 until somebody asks.</summary>
    private int _hash;

    public bool IsEmpty => _count + _textureCount == 0;

    /// <summary>Equal sets have equal numbers.</summary>
    public int Hash => _hash != 0 ? _hash : _hash = MakeHash();

    public bool TryGet(int name, out Vector4 value)
    {
        // The search stops at the count, since names from before a Clear may still lie behind it.
        var index = Array.IndexOf(_ids, name, 0, _count);
        value = index < 0 ? default : _numbers[index];
        return index >= 0;
    }

    public void Set(int name, Vector4 value)
    {
        var index = Array.IndexOf(_ids, name, 0, _count);
        if (index < 0)
        {
            // The count is raised before the arrays grow, so the index is the new entry's place:
            // the fifth name gets 4, and 4 places become 8.
            index = _count++;
            if (index == _ids.Length)
            {
                Array.Resize(ref _ids, index * 2);
                Array.Resize(ref _numbers, index * 2);
            }
            _ids[index] = name;
        }
        _numbers[index] = value;
        _hash = 0;
    }

    /// <summary>
    /// True with a null value means that the name was set to no texture; false means that it was
    /// never set.
    /// </summary>
    public bool TryGetTexture(int name, out Texture? value)
    {
        var index = Array.IndexOf(_textureIds, name, 0, _textureCount);
        value = index < 0 ? null : _textures[index];
        return index >= 0;
    }

    public void SetTexture(int name, Texture? value)
    {
        var index = Array.IndexOf(_textureIds, name, 0, _textureCount);
        if (index < 0)
        {
            index = _textureCount++;
            if (index == _textureIds.Length)
            {
                // These arrays start empty, where doubling would stay at 0, so they grow by two:
                // 0, 2, 4.
                Array.Resize(ref _textureIds, index + 2);
                Array.Resize(ref _textures, index + 2);
            }
            _textureIds[index] = name;
        }
        _textures[index] = value;
        _hash = 0;
    }

    public void Clear()
    {
        _count = _textureCount = _hash = 0;
        // Drops the references, so that the set does not keep textures alive. The arrays keep
        // their length for the next filling.
        Array.Clear(_textures);
    }

    public void CopyFrom(ValueSet other)
    {
        // Clearing comes first, so the other must not be this same set.
        Clear();
        for (var i = 0; i < other._count; i++)
            Set(other._ids[i], other._numbers[i]);
        for (var i = 0; i < other._textureCount; i++)
            SetTexture(other._textureIds[i], other._textures[i]);
    }

    /// <summary>Whether both hold the same; sets that were filled in another order count as different.</summary>
    public bool IsSameAs(ValueSet other) =>
        Hash == other.Hash
        && _ids.AsSpan(0, _count).SequenceEqual(other._ids.AsSpan(0, other._count))
        && _numbers.AsSpan(0, _count).SequenceEqual(other._numbers.AsSpan(0, other._count))
        && _textureIds.AsSpan(0, _textureCount).SequenceEqual(other._textureIds.AsSpan(0, other._textureCount))
        && _textures.AsSpan(0, _textureCount).SequenceEqual(other._textures.AsSpan(0, other._textureCount));

    private int MakeHash()
    {
        var hash = new HashCode();
        for (var i = 0; i < _count; i++)
            hash.Add(_numbers[i]);
        for (var i = 0; i < _textureCount; i++)
            hash.Add(_textures[i]?.InstanceId ?? 0);
        // The lowest bit is forced on, because 0 stands for not yet made. Names are left out, so
        // equal hashes prove nothing until IsSameAs has compared the entries.
        return hash.ToHashCode() | 1;
    }
}
