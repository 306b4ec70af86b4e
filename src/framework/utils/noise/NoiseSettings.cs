namespace Tavu.NoiseGen;

/// <summary>How several octaves of noise become one value. Designers shape the land with these.</summary>
public abstract class ABaseNoiseSettings : DataAsset
{
    /// <summary>Used when the map brings no seed of its own.</summary>
    [Authored] public int Seed = 1234;
    /// <summary>Factor on the finished value.</summary>
    [Authored] public float Strength = 1;
    /// <summary>Number of octaves.</summary>
    [Authored] public int NumLayers = 1;
    /// <summary>Frequency of the first octave: the higher, the smaller its hills.</summary>
    [Authored] public float BaseRoughness = 1;
    /// <summary>Factor on the frequency from one octave to the next.</summary>
    [Authored] public float Roughness = 2;
    /// <summary>Factor on the height from one octave to the next.</summary>
    [Authored] public float Persistence = 0.5f;
    /// <summary>Moves the sampled place.</summary>
    [Authored] public Vector3 Center;
    /// <summary>Taken from every value; what falls below 0 becomes flat.</summary>
    [Authored] public float MinValue;

    internal float Finish(float sum) => Math.Max(0, sum - MinValue) * Strength;
}

/// <summary>Soft hills.</summary>
public sealed class SimpleNoiseSettings : ABaseNoiseSettings;

/// <summary>Sharp ridges.</summary>
public sealed class RigidNoiseSettings : ABaseNoiseSettings
{
    /// <summary>How much of an octave's height lets the next one through: valleys stay smooth.</summary>
    [Authored] public float WeightMultiplier = 0.8f;
}
