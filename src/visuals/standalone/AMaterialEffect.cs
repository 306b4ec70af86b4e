using Engine.Rendering;
using Wendamar.Framework.Core;
using Wendamar.Framework.Visuals.DynamicMaterial;

namespace Wendamar.Framework.Visuals;

/// <summary>Base of effects that have a shader of their own: the element on their object is drawn with it while they are enabled.</summary>
public abstract class AMaterialEffect : UpdateInEditorCore
{
    private RendererWrapper? _element;
    private Material? _material;

    /// <summary>Made at first use and kept.</summary>
    protected Material Material => _material ??= new Material(ShaderName);
    protected abstract string ShaderName { get; }

    protected void SetBlendMode(bool isAdditive) =>
        BlendModeFast.SetBlendMode(Material, isAdditive ? BlendModeFast.BlendMode.Additive : BlendModeFast.BlendMode.Alpha);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _element ??= new RendererWrapper(SceneObject);
        _element.SetMaterial(Material);
    }

    protected override void WhenDisabled()
    {
        _element?.SetMaterialDefault();
        base.WhenDisabled();
    }
}
