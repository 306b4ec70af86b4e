namespace Tavu.TurnBasedGame.Map;

/// <summary>The radius of a hexagon to the middle of its edges and to its corners; setting one sets the other.</summary>
public record struct HexSize
{
    [Authored] private float _innerRadius;
    [Authored] private float _outerRadius;

    public float InnerRadius
    {
        readonly get => _innerRadius;
        set => (_innerRadius, _outerRadius) = (value, InnerToOuterRadius(value));
    }

    public float OuterRadius
    {
        readonly get => _outerRadius;
        set => (_innerRadius, _outerRadius) = (OuterToInnerRadius(value), value);
    }

    public static HexSize FromInnerRadius(float innerRadius) => new() { InnerRadius = innerRadius };
    public static HexSize FromOuterRadius(float outerRadius) => new() { OuterRadius = outerRadius };
    public static float InnerToOuterRadius(float innerRadius) => innerRadius * 1.1547005f;
    public static float OuterToInnerRadius(float outerRadius) => outerRadius * 0.8660254f;
}
