using Engine.Ui;

namespace Tavu.Render;

/// <summary>How a painted part takes the light.</summary>
public sealed class UnitMaterial(Color color, float shininess, float glossiness, float midtoneBoost)
{
    public UnitMaterial() : this(new Color(1, 1, 1), 0, 0, 0) { }

    [Authored] public Color Color = color;
    [Authored] public float Shininess = shininess;
    [Authored] public float Glossiness = glossiness;
    [Authored] public float MidtoneBoost = midtoneBoost;
}

/// <summary>Writes into the vertices of an element how it shines, for the colourising material.</summary>
public sealed class UIColorizedEffect : Component, IMeshEffect
{
    [Authored] public float Shininess;
    [Authored] public float Glossiness;
    /// <summary>Below 1 it lifts the middle tones.</summary>
    [Authored] public float Divide = 1;

    /// <summary>Shows when the element is built again.</summary>
    public void ApplyMaterial(UnitMaterial unitMaterial) =>
        (Shininess, Glossiness, Divide) = (unitMaterial.Shininess, unitMaterial.Glossiness, 1 - unitMaterial.MidtoneBoost);

    public void Modify(VertexBuilder v)
    {
        for (var i = 0; i < v.Count; i++)
        {
            var vertex = v.Get(i);
            vertex.Uv2 = new Vector4(Shininess, 1 - Glossiness, 0, 0);
            vertex.Uv3 = new Vector4(0, 1 - Divide, 0, 0);
            v.Set(i, vertex);
        }
    }
}
