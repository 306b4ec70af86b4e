using Wendamar.Framework.Core;

namespace Wendamar.Framework.Visuals.DynamicMaterial.Animator;

/// <summary>Fades all elements on its object and below it.</summary>
public sealed class AlphaGroup : UpdateInEditorCore
{
    /// <summary>0 to 1, of what each element has of its own.</summary>
    [Authored] public float Alpha = 1;

    private RendererWrapperGroup _elements = null!;

    public void SetAlpha(float alpha) => Alpha = alpha;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _elements = new RendererWrapperGroup(SceneObject, []);
    }

    protected override void OnUpdate()
    {
        _elements.Collect();
        if (_elements.GetColor().A != Alpha)
            _elements.SetAlpha(Alpha);
    }
}
