using System.Collections.Generic;

namespace Engine.Audio;

public enum VariationOrder { Random, TopToBottom }

public sealed class SoundVariation
{
    [Authored] public string Name { get; set; } = "";
    [Authored] public Sound? Sound { get; set; }
    [Authored] public float Volume { get; set; } = 1;
    [Authored] public int Weight { get; set; } = 1;
}

public sealed class SoundGroup : Component
{
    [Authored] public List<SoundVariation> Variations { get; private set; } = [];
    [Authored] public VariationOrder Order { get; set; }
    [Authored] public string Bus { get; set; } = "";
    [Authored] public float Volume { get; set; } = 1;
    /// <summary>Variations that are left before the order starts anew.</summary>
    public int Remaining => throw new System.NotImplementedException();
    public string? NextVariation => throw new System.NotImplementedException();
}
