namespace Map.World;

/// <summary>A people with what makes its units special.</summary>
public sealed class HexPlayerPreset : PlayerPreset, IHasReadonlyEffectContainer
{
    /// <summary>On all units of every player who leads the people. They never run out.</summary>
    [Authored] private EffectContainer _effectContainer = new();

    public IReadonlyEffectContainer GetEffectContainer => _effectContainer;
}
