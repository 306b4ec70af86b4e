using Engine.Rendering;

namespace UI.Menu;

/// <summary>Paints the parts of a model that show whose it is.</summary>
public static class OwnerColor
{
    public static void Put(SceneObject model, Color color)
    {
        var values = new PropertyBlock();
        values.SetColor("_Color", color);
        var parts = new List<Renderer>();
        model.GetAllBelow(parts);
        foreach (var part in parts.Where(part => part.SceneObject.Tag == "Flag"))
            part.WriteValues(values);
    }
}
