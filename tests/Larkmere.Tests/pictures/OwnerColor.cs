using Engine.Rendering;

namespace Larkmere.Tests.Pictures;

/// <summary>Paints the parts of a model that show whose it is.</summary>
internal static class OwnerColor
{
    public static void Put(SceneObject model, Color color)
    {
        var values = new PropertyBlock();
        values.SetColor("_Color", color);
        var parts = new List<Renderer>();
        model.GetAllBelow(parts);
        foreach (var part in parts.Where(part => part.SceneObject.Tag == "Flag")) part.WriteValues(values);
    }
}
