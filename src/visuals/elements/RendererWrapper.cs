/*
 * Passes colour, material and sprite through to the DrawnElement on the target; while there is
 * none, reads give white or null and writes do nothing.
 */
using Engine.Rendering;

namespace Wendamar.Framework.Visuals;

/// <summary>The element on one object. It may be added later.</summary>
public sealed class RendererWrapper(SceneObject target) : IRendererWrapper
{
    private DrawnElement? _element;

    /// <summary>
    /// Searches again on each use until something is found, and also once the cached component no
    /// longer exists, so a replaced element is picked up.
    /// </summary>
    private DrawnElement? Element => _element is { } element && element.Component.Exists() ? element : _element = DrawnElement.On(target);

    public bool IsRendererSupport() => Element != null;

    public Color GetColor() => Element?.Color ?? Color.White;

    public void SetColor(Color color)
    {
        if (Element is { } element)
            element.Color = color;
    }

    public Material? GetMaterial() => Element?.Material;

    public void SetMaterial(Material? material)
    {
        if (Element is { } element)
            element.Material = material;
    }

    public void SetMaterialDefault() => SetMaterial(null);

    public Sprite? GetSprite() => Element?.Sprite;

    public void SetSprite(Sprite? sprite)
    {
        if (Element is { } element)
            element.Sprite = sprite;
    }
}
