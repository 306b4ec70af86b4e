using Engine.Rendering;
using Engine.Ui;

namespace Wendamar.Framework.Visuals;

/// <summary>
/// The elements on an object and all active ones below it. Its colour is multiplied into the colours that they have of
/// their own. Texts take the colour, but keep their material.
/// </summary>
public sealed class RendererWrapperGroup(SceneObject target, IReadOnlyList<SceneObject> ignoredObjects) : IRendererWrapper
{
    private readonly HashSet<Component> _known = [];
    private readonly List<(DrawnElement Element, Color DefaultColor)> _elements = [];
    private Color _color = Color.White;
    private Material? _material;

    /// <summary>Takes those that have appeared since the last time, but none on the ignored objects. They get the look of the others.</summary>
    public void Collect()
    {
        using var found = TempList<Component>.GetList();
        target.GetAllBelow(found);
        foreach (var component in found)
        {
            if (component is not (Graphic or SpriteRenderer) || ignoredObjects.Contains(component.SceneObject) || !_known.Add(component))
                continue;
            var element = new DrawnElement(component);
            _elements.Add((element, element.Color));
            if (_color != Color.White)
                element.Color *= _color;
            if (_material != null && component is not Text)
                element.Material = _material;
        }
    }

    public bool IsRendererSupport() => _elements.Count > 0;

    public Color GetColor() => _color;

    public void SetColor(Color color)
    {
        _color = color;
        foreach (var (element, defaultColor) in _elements)
            if (element.Component.Exists())
                element.Color = defaultColor * color;
    }

    public void SetAlpha(float alpha) => SetColor(_color with { A = alpha });

    public Material? GetMaterial() => _material;

    public void SetMaterial(Material? material)
    {
        _material = material;
        foreach (var (element, _) in _elements)
            if (element.Component.Exists() && element.Component is not Text)
                element.Material = material;
    }

    public void SetMaterialDefault()
    {
        SetMaterial(null);
        SetColor(Color.White);
    }
}
