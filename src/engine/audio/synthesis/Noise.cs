namespace Engine.Audio;

/// <summary>Noise that is the same at every run.</summary>
internal struct Noise(uint seed)
{
    private uint _state = seed * 2654435761 | 1;

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return _state / 2147483648f - 1;
    }
}
