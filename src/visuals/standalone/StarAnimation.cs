/*
 * Reveals sprites one at a time and then swells them in a wave, counted in frames once a start
 * delay in seconds has run out. Show and Hide both rebuild the state through Reset; after Show,
 * EachFrame lets RevealNext switch on the next sprite and Animate write scale and colour. _stars
 * and sprites run in parallel by index, so a changed sprites array needs a new Show or Hide.
 */
using Engine.Rendering;

namespace Wendamar.Framework.Visuals;

/// <summary>Shows a row of stars one after another, each with a flash; then they pulse in turn.</summary>
public sealed class StarAnimation : Component
{
    private const int PulseFrames = 20, RestFrames = 100, FirstRest = 30, RestBetweenStars = 10;
    private const float Flash = 2.5f;

    /// <summary>Frames between two stars.</summary>
    [Authored] public int speed = 5;
    [Authored] public SpriteRenderer[] sprites = [];
    /// <summary>Seconds before the first star.</summary>
    [Authored] public float _StartDelay;
    [Authored] public float _DefaultScale = 1;
    /// <summary>Added at the height of a pulse.</summary>
    [Authored] public float _OffsetScale = 0.25f;

    private Star[] _stars = [];
    private float _delay;
    private int _revealed, _waited;
    private bool _isShown;

    public void Show()
    {
        _isShown = true;
        _delay = _StartDelay;
        Reset();
    }

    public void Hide()
    {
        _isShown = false;
        Reset();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Show();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        _delay -= Clock.Delta;
        if (!_isShown || _delay >= 0)
            return;
        RevealNext();
        for (var i = 0; i < _stars.Length; i++)
            Animate(ref _stars[i], sprites[i], isRevealed: i < _revealed);
    }

    private void Reset()
    {
        (_revealed, _waited) = (0, 0);
        // Star 0 rests 30 frames, star 1 40, star 2 50. Hidden stars count down too, and equal
        // periods afterwards keep neighbours 10 frames apart.
        _stars = [.. sprites.Select((_, i) => new Star { Rest = FirstRest + RestBetweenStars * i, Glow = 1 })];
        foreach (var sprite in sprites)
            sprite.IsEnabled = false;
    }

    private void RevealNext()
    {
        // With a speed of 5, five calls just count and the sixth reveals, for the first star too.
        if (_revealed == _stars.Length || _waited++ < speed)
            return;
        sprites[_revealed].IsEnabled = true;
        _stars[_revealed++].Glow = Flash;
        _waited = 0;
    }

    private void Animate(ref Star star, SpriteRenderer sprite, bool isRevealed)
    {
        // Halves the distance to 1: a flash of 2.5 becomes 1.75, then 1.375.
        if (isRevealed)
            star.Glow += (1 - star.Glow) / 2;
        var swell = 0f;
        if (star.Rest > 0)
            star.Rest--;
        else
        {
            swell = MathF.Sin((float)star.Frame / PulseFrames * MathF.PI);
            // Frames 0 to 20 are used, so a pulse takes 21 frames and begins and ends without
            // swelling; Glow is kept.
            if (star.Frame++ == PulseFrames)
                star = star with { Frame = 0, Rest = RestFrames };
        }
        var scale = _DefaultScale + swell * _OffsetScale;
        sprite.Transform.LocalScale = new Vector3(scale, scale, 1);
        sprite.Material.Color = Color.White with { A = Math.Max(star.Glow, 1 + swell) };
    }

    /// <summary>Frames until a star pulses, the frame within its pulse, and how bright it is from its flash.</summary>
    private record struct Star(int Rest, int Frame, float Glow);
}
