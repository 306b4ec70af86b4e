using Engine.Rendering;

namespace Tavu.Render;

/// <summary>Sets values that hold for one renderer alone and keeps its others. For the main thread.</summary>
public static class RendererHelper
{
    public const string DefaultColorPropertyName = "_Color";
    public const string DefaultTexPropertyName = "_MainTex";

    private static readonly PropertyBlock Values = new();

    public static void SetPerRendererColor(Renderer renderer, Color color, string colorPropertyName = DefaultColorPropertyName)
    {
        renderer.ReadValues(Values);
        Values.SetColor(colorPropertyName, color);
        renderer.WriteValues(Values);
    }

    public static void SetPerRendererTexture(Renderer renderer, Texture texture)
    {
        renderer.ReadValues(Values);
        Values.SetTexture(DefaultTexPropertyName, texture);
        renderer.WriteValues(Values);
    }
}
