using Engine.Rendering;

namespace UI.LevelUI;

/// <summary>Paints the parts of a model that show whose it is.</summary>
public static class OwnerColor
{
    private const string FlagTag = "Flag";

    /// <summary>Of the player's people on the screens outside matches.</summary>
    public static Color Player { get; } = new(0.24f, 0.55f, 1);

    public static void Put(SceneObject model, Color color)
    {
        using var parts = TempList<Renderer>.GetList();
        model.GetAllBelow(parts, inactive: true);
        var values = new PropertyBlock();
        values.SetColor("_Color", color);
        foreach (var part in parts)
            if (part.SceneObject.Tag == FlagTag)
                part.WriteValues(values);
    }
}
