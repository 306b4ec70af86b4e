/*
 * Keeps a set of layers in an int and converts freely both ways.
 */
namespace Engine;

/// <summary>A set of layers, one bit each.</summary>
public readonly record struct LayerMask(int Value)
{
    public static readonly LayerMask All = new(-1);

    /// <summary>
    /// The shift uses five bits of the layer, so 32 reads as 0.
    /// </summary>
    public bool Has(int layer) => (Value & (1 << layer)) != 0;
    public static LayerMask Of(int layer) => new(1 << layer);
    public static implicit operator int(LayerMask mask) => mask.Value;
    public static implicit operator LayerMask(int value) => new(value);
}
