using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

public interface IRevealedAreaPersistentData
{
    string? Version { get; set; }
    Size Size { get; }

    /// <summary>Nobody has seen anything of the new map.</summary>
    void SetSize(Size newSize);
    bool IsPositionValid(Position2D position);
    bool IsPositionValid(int x, int y);

    /// <summary>The cell must lie on the map: a column beyond its right edge is read from the next row.</summary>
    bool GetStateAt(int x, int y, int bitIndex);
    void SetStateAt(int x, int y, int bitIndex, bool state);
    bool TryGetStateAt(int x, int y, int bitIndex, out bool state);
    bool SetStateAtIfValid(int x, int y, int bitIndex, bool state);
}

/// <summary>Which player has seen which cells of a match: 16 bits for each cell, one for each player number. Saved in a file of its own.</summary>
public sealed class RevealedAreaPersistentData : AJsonNetSaveObjectDirty, IRevealedAreaPersistentData
{
    [JsonProperty("Ver")] private string? _version;
    [JsonProperty(nameof(Size))] private Size _size;
    [JsonProperty("DBits")] private ushort[]? _discoveredBits;

    public string? Version
    {
        get => _version;
        set
        {
            _version = value;
            SetDirty(DirtyFlag.Manual);
        }
    }

    public Size Size => _size;

    public override void WriteDefaults() => (_version, _size, _discoveredBits) = (null, default, null);

    /// <summary>What a damaged file has left of the fog counts as none.</summary>
    public override void OnLoaded()
    {
        if (_discoveredBits?.Length != _size.Length)
            WriteDefaults();
    }

    public void SetSize(Size newSize)
    {
        _size = newSize;
        _discoveredBits = new ushort[newSize.Length];
    }

    public bool IsPositionValid(Position2D position) => IsPositionValid(position.x, position.y);
    public bool IsPositionValid(int x, int y) => _size.Contains(x, y);

    public bool GetStateAt(int x, int y, int bitIndex) => (WordAt(x, y) & 1 << bitIndex) != 0;

    public void SetStateAt(int x, int y, int bitIndex, bool state)
    {
        ref var word = ref WordAt(x, y);
        word = (ushort)(state ? word | 1 << bitIndex : word & ~(1 << bitIndex));
        SetDirty(DirtyFlag.Manual);
    }

    public bool TryGetStateAt(int x, int y, int bitIndex, out bool state)
    {
        var isValid = IsPositionValid(x, y);
        state = isValid && GetStateAt(x, y, bitIndex);
        return isValid;
    }

    public bool SetStateAtIfValid(int x, int y, int bitIndex, bool state)
    {
        if (!IsPositionValid(x, y))
            return false;
        SetStateAt(x, y, bitIndex, state);
        return true;
    }

    private ref ushort WordAt(int x, int y)
    {
        var index = x + y * _size.Width;
        if (_discoveredBits == null || index < 0 || index >= Math.Min(_size.Length, _discoveredBits.Length))
            throw new IndexOutOfRangeException($"({x}, {y}) is not on the map of {_size}");
        return ref _discoveredBits[index];
    }
}
