/*
 * Plays a burst of particles together with a glow that grows from nothing and shrinks back. Play
 * can be called again at any time and starts the glow afresh.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;

namespace TalentSystem.UI;

/// <summary>Sparks and a short light behind a talent that has just been found, or has come to its place.</summary>
public sealed class TalentRevelEffectController : Component
{
    [Authored] private ParticleSystem particle = null!;
    [Authored] private Image glowImage = null!;
    /// <summary>Seconds.</summary>
    [Authored] private float appearGlowTime = 0.2f;
    [Authored] private float hideGlowTime = 0.2f;
    [Authored] private Ease appearGlowEase = Ease.OutSine;
    [Authored] private Ease hideGlowEase = Ease.InSine;

    private Tween? _glowing;

    public void Play()
    {
        particle.Play();
        // A glow still running would drive the same scale as the new one, so it is killed before
        // the scale goes back to zero.
        _glowing?.Kill();
        var glow = glowImage.Transform;
        glow.LocalScale = Vector3.Zero;
        _glowing = new TweenSequence()
            .Append(glow.TweenScale(Vector3.One, appearGlowTime).Eased(appearGlowEase))
            .Append(glow.TweenScale(Vector3.Zero, hideGlowTime).Eased(hideGlowEase)).RealTime();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Zero scale is what hides the glow between plays; the image itself is not switched off.
        glowImage.Transform.LocalScale = Vector3.Zero;
    }
}
