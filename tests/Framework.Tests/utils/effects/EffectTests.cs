/*
 * Tests tweens and visual helpers by starting an effect, advancing the host's time and measuring
 * the result. Movement tests share the two transforms made in the constructor, _moved and _target.
 * Halfway checks show that an effect is running, and checks after its end show that it lands
 * exactly or leaves nothing behind. The blur needs no time and is compared pixel by pixel.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Tavu.ExtensionMethods;
using Xunit;

namespace Larkmere.Tests.Utils;

public class EffectTests : HostFixture
{
    private readonly Transform _moved;
    private readonly Transform _target;

    public EffectTests() => (_moved, _target) = (new SceneObject().Transform, new SceneObject().Transform);

    [Fact]
    public void Punches_add_up_and_leave_no_trace()
    {
        _moved.SetParent(_target);
        _target.Rotation = Maths.Euler(0, 90, 0);
        _moved.DOBlendablePunchPosition(new Vector3(0, 0, 3), 0.5f, 4, 0.5f);
        Host.StepSeconds(0.05f);
        // Along the world's axis, although the parent is turned.
        Assert.True(_moved.Position.Z > 0.5f && Math.Abs(_moved.Position.X) < 0.01f);

        // Started while the first punch still runs. Each must add its own offset, or the overlap
        // would leave a remainder at the end.
        _moved.DOBlendablePunchLocalPosition(new Vector3(0, 2, 0), 0.7f, 4, 0.5f);
        _moved.DOBlendablePunchScale(Vector3.One, 0.3f, 4, 0.5f);
        Host.Step(2);
        Assert.True(_moved.LocalScale.X > 1.1f);
        // Outlasts the longest punch, 0.7 seconds.
        Host.StepSeconds(1);
        Assert.True(_moved.Position.Length() < 1e-4f && (_moved.LocalScale - Vector3.One).Length() < 1e-4f);
    }

    [Fact]
    public void A_chase_ends_where_the_target_has_gone()
    {
        _target.Position = new Vector3(10, 0, 0);
        _moved.DOMove(_target, new Vector3(0, 1, 0), 0.5f).Eased(Ease.Linear);
        Host.StepSeconds(0.25f);
        // Half of 0.5 seconds at linear speed is half of 10.
        Assert.Equal(5, _moved.Position.X, 0);
        _target.Position = new Vector3(0, 0, 8);
        Host.StepSeconds(0.5f);
        // The end is the target's new position plus the offset: (0, 0, 8) and (0, 1, 0).
        Assert.Equal(new Vector3(0, 1, 8), _moved.Position);
    }

    [Fact]
    public void An_arrow_flies_in_a_bow_and_points_ahead()
    {
        _target.Position = new Vector3(10, 0, 0);
        // The side is the cross product of the way and the given vector: x and z give minus y.
        _moved.DOMoveParabola(_target, Vector3.Zero, Vector3.UnitZ, -2, 1, rotate: true).Eased(Ease.Linear);
        Host.StepSeconds(0.5f);
        Assert.Equal(5, _moved.Position.X, 1);
        // The height of -2 along minus y lifts the arrow to plus 2 at the middle.
        Assert.Equal(2, _moved.Position.Y, 1);
        Assert.True(_moved.Forward.X > 0.99f);
        Host.StepSeconds(0.25f);
        // At three quarters of the way the bow falls, so the arrow has to point downwards.
        Assert.True(_moved.Forward.Y < -0.1f);
        Host.StepSeconds(0.5f);
        Assert.True((_moved.Position - _target.Position).Length() < 1e-4f);
    }

    /// <summary>
    /// The values fit 4t(1 - t): at 0.25 that is 4 * 0.25 * 0.75 = 0.75.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.25f, 0.75f)]
    [InlineData(0.5f, 1)]
    [InlineData(1, 0)]
    public void A_parabola_rises_and_falls(float time, float expected) =>
        Assert.Equal(expected, TweeningExtensions.ParabolaEase()(time, 1, 0, 0));

    [Fact]
    public void Hiding_at_once_ends_a_fade()
    {
        var group = new SceneObject("Group", null, rect: true).Add<CanvasGroup>();
        group.SetVisible(false);
        group.SetVisible(true, 1, Ease.Linear);
        Host.StepSeconds(0.5f);
        // The group can be used as soon as the fade starts, not when it is complete.
        Assert.True(group.Interactable && group.Alpha is > 0.4f and < 0.6f);
        group.SetVisible(false);
        // Long enough for the old fade to have reached 1, had hiding not ended it.
        Host.StepSeconds(1);
        Assert.Equal((0, false, false), (group.Alpha, group.Interactable, group.BlocksPointer));

        group.DOVisible(true, 0.1f, Ease.Linear).Delay(0.3f);
        Host.StepSeconds(0.2f);
        // At 0.2 seconds the delay of 0.3 still holds, and the group must not react before the
        // fade begins. By 0.5 both delay and fade are over.
        Assert.False(group.Interactable);
        Host.StepSeconds(0.3f);
        Assert.Equal((1, true), (group.Alpha, group.Interactable));
    }

    [Fact]
    public void An_image_without_a_sprite_is_off()
    {
        var image = new SceneObject("Image", null, rect: true).Add<Image>();
        image.SetSprite(null);
        Assert.False(image.IsEnabled);
        image.SetAlpha(0.25f);
        // Setting alpha leaves the white of the other channels alone.
        Assert.Equal(new Color(1, 1, 1, 0.25f), image.Color);
    }

    [Fact]
    public void Particles_come_evenly_over_the_time()
    {
        var particles = new SceneObject().Add<ParticleSystem>();
        // A life of 100 seconds keeps particles from dying during the count.
        particles.Lifetime = new Vector2(100);
        particles.StartRoutine(particles.EmitParticlesOverTime(10, 1));
        // The first particle comes at once, before any frame.
        Assert.Equal(1, particles.Count);
        Host.StepSeconds(0.5f);
        Assert.InRange(particles.Count, 5, 6);
        Host.StepSeconds(1);
        // The emission stops at 10, although half a second more has passed.
        Assert.Equal(10, particles.Count);
    }

    [Fact]
    public void A_blurred_picture_spreads_its_colours_evenly()
    {
        var picture = new Texture(3, 3);
        var pixels = new Color32[9];
        pixels[4] = new Color32(90, 0, 0);
        picture.SetPixels(pixels);
        // A radius of 1 averages three pixels: 90 / 3 = 30 along the middle row. The edges divide
        // by three as well.
        Assert.Equal([0, 0, 0, 30, 30, 30, 0, 0, 0], BlurHelper.OneDimensialBlur(picture, 1, horizontal: true, false).GetPixels().Select(pixel => (int)pixel.R));
        // The second direction spreads each 30 over its column, 30 / 3 = 10. The source is
        // disposed of only here, as both calls read it.
        Assert.All(BlurHelper.Blur(picture, 1, 1, disposeSourceTexture: true).GetPixels(), pixel => Assert.Equal(new Color32(10, 0, 0), pixel));
        Assert.False(picture.Exists());
    }
}
