/*
 * Passes colour and sprite through to a RendererWrapper that is made at first access and kept, so
 * no set-up call is needed. The tweens go through the same properties.
 */
using Engine.Animation;
using Engine.Rendering;

namespace Wendamar.Framework.Visuals;

/// <summary>Colour and picture of whatever element there is on its object.</summary>
public sealed class GraphicAdapter : Component
{
    private RendererWrapper? _element;

    public Color Color { get => Element.GetColor(); set => Element.SetColor(value); }
    public Sprite? Sprite { get => Element.GetSprite(); set => Element.SetSprite(value); }

    private RendererWrapper Element => _element ??= new RendererWrapper(SceneObject);

    public void DOColor(Color color, float animationTime) => Tweens.To(() => Color, value => Color = value, color, animationTime).On(this);
    /// <summary>
    /// Replaces only the alpha of the current colour at each step, so other channels may change
    /// meanwhile.
    /// </summary>
    public void DOFade(float alpha, float animationTime) => Tweens.To(() => Color.A, value => Color = Color with { A = value }, alpha, animationTime).On(this);
}
