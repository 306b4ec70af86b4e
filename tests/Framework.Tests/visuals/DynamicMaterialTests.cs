/*
 * Checks how a DynamicMaterial turns adjustments of colour, saturation, hue and blend mode into
 * the material and colour of an image. Setters mostly take effect at the next frame, so tests call
 * Host.Step before they look at the image, whereas switching a component on or off acts at once.
 * The later tests put groups, animators, state presets and tweens on top of the same look and
 * check that the authored values survive them. All tests share the one image and look built in the
 * constructor.
 */
using Engine.Animation;
using Engine.Ui;
using PluginsExternal.WendamarTogglePresets;
using Tavu.StateControls.StateChange;
using Wendamar.Framework.Visuals.DynamicMaterial;
using Wendamar.Framework.Visuals.DynamicMaterial.Animator;
using Wendamar.Framework.Visuals.DynamicMaterial.Animator.Shiny;
using Xunit;

namespace Larkmere.Tests.Visuals;

public class DynamicMaterialTests : GameFixture
{
    private readonly Image _image;
    private readonly DynamicMaterial _look;

    public DynamicMaterialTests()
    {
        _image = new SceneObject("Icon", rect: true).Add<Image>();
        _look = _image.SceneObject.Add<DynamicMaterial>();
    }

    [Fact]
    public void An_element_gets_a_material_only_while_it_needs_one()
    {
        Host.Step();
        // With all values neutral the image must stay without a material of its own.
        Assert.Null(_image.Material);

        _look.SetSaturation(-0.5f);
        Host.Step();
        var own = _image.Material!;
        Assert.Equal((true, 0.5f), (own.IsKeywordOn("SATURATION"), own.GetFloat("_Saturation")));

        _look.IsEnabled = false;
        Assert.Null(_image.Material);
        _look.IsEnabled = true;
        // The material is kept while the component is off and reused, not built anew. Setting the
        // saturation back to 0 is what gives it up.
        Assert.Same(own, _image.Material);

        _look.SetSaturation(0);
        Host.Step();
        Assert.Null(_image.Material);
    }

    /// <summary>
    /// The shader's values are not linear over the whole range: contrast 0.2 arrives as 3 but -0.5
    /// as 0.5, and saturation 0.5 arrives as -1.5. Hue 1 is half a turn, so it arrives as pi.
    /// </summary>
    [Theory]
    [InlineData("_Saturation", 0.5f, -1.5f)]
    [InlineData("_Contrast", 0.2f, 3)]
    [InlineData("_Contrast", -0.5f, 0.5f)]
    [InlineData("_Hue", 1, 3.14159f)]
    [InlineData("_BrightnessMultiply", 0.2f, 2)]
    [InlineData("_BrightnessMultiply", -0.5f, 0.5f)]
    [InlineData("_BrightnessAdditive", 0.3f, 0.3f)]
    public void Adjustments_reach_the_shader_in_its_units(string property, float adjustment, float value)
    {
        // The setters share one signature, so the property name picks the setter and a single test
        // body serves them all.
        Action<float, bool> set = property switch
        {
            "_Saturation" => _look.SetSaturation,
            "_Contrast" => _look.SetContrast,
            "_Hue" => _look.SetHue,
            "_BrightnessMultiply" => _look.SetBrightnessMultiply,
            _ => _look.SetBrightnessAddictive,
        };
        set(adjustment, false);
        Host.Step();
        Assert.Equal(value, _image.Material!.GetFloat(property), 4);
    }

    [Fact]
    public void Elements_with_the_same_blend_mode_share_a_material()
    {
        var other = new SceneObject("Other", rect: true).Add<Image>();
        other.SceneObject.Add<DynamicMaterial>().SetBlendMode(BlendModeFast.BlendMode.Additive);
        _look.SetBlendMode(BlendModeFast.BlendMode.Additive);
        Host.Step();
        Assert.NotNull(_image.Material);
        Assert.Same(other.Material, _image.Material);

        // Both modes are set before a frame passes. The keyword of the first must not stay on
        // beside that of the second.
        _look.SetBlendMode(BlendModeFast._BlendMode.Screen);
        _look.SetBlendMode(BlendModeFast._BlendMode.PinLight);
        Host.Step();
        Assert.True(_image.Material!.IsKeywordOn("BLENDMODES_MODE_PINLIGHT"));
        Assert.False(_image.Material.IsKeywordOn("BLENDMODES_MODE_SCREEN"));
    }

    [Fact]
    public void Whoever_colours_last_is_right()
    {
        _look.SetColor(new Color(1, 0, 0));
        Host.Step();
        Assert.Equal(new Color(1, 0, 0), _image.Color);

        // A colour written straight to the image is taken over by the look at the next frame
        // instead of being overwritten.
        _image.Color = new Color(0, 1, 0);
        Host.Step();
        Assert.Equal(new Color(0, 1, 0), _look.Color);

        _look.IsEnabled = false;
        _look.Color = new Color(0, 0, 1);
        _look.IsEnabled = true;
        // No frame is stepped here, because switching the look on applies its colour immediately.
        Assert.Equal(new Color(0, 0, 1), _image.Color);
    }

    [Fact]
    public void A_look_can_be_passed_on_as_a_text()
    {
        Assert.Equal("On|Alpha|0|FFFFFFFF|0|0|0|0|Off", _look.GetColorCode());
        // The blend mode is read without regard to case and written back in its proper spelling,
        // so "pinlight" returns as "PinLight".
        _look.SetColorCode("Off|pinlight|-0.5|FF8000FF|0.25|0|1|0|On");
        Assert.Equal("Off|PinLight|-0.5|FF8000FF|0.25|0|1|0|On", _look.GetColorCode());
    }

    /// <summary>
    /// The cases are an empty text, eight parts instead of nine, a blend mode that is refused after
    /// "On", a decimal comma, a letter for a number and a colour name in place of hex digits.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("On|Alpha|0|FFFFFFFF|0|0|0|0")]
    [InlineData("On|Screen|0|FFFFFFFF|0|0|0|0|Off")]
    [InlineData("On|Alpha|0,5|FFFFFFFF|0|0|x|0|Off")]
    [InlineData("On|Alpha|0|Red|0|0|0|0|Off")]
    public void A_damaged_text_changes_nothing(string code)
    {
        // A hue other than the default shows that a bad text neither resets the look nor applies
        // the parts that could be read.
        _look.Hue = 0.5f;
        _look.SetColorCode(code);
        Assert.Equal("On|Alpha|0|FFFFFFFF|0.5|0|0|0|Off", _look.GetColorCode());
        Assert.Contains("INVALID COLOR CODE", Host.Log[^1].Message);
    }

    [Fact]
    public void A_group_keeps_the_colours_of_its_parts()
    {
        var card = new SceneObject("Card", rect: true);
        var (back, text) = (card.Add<Panel>(), new SceneObject("Text", card.Transform, rect: true).Add<Text>());
        var untouched = new SceneObject("Untouched", card.Transform, rect: true).Add<Image>();
        back.Color = new Color(0.5f, 0.5f, 1);
        var group = card.Add<DynamicMaterialGroup>();
        // The group is set up while it is off, so that switching it on applies all values at once
        // and the checks need no frame.
        group.IsEnabled = false;
        group.IgnoreObjects = [untouched.SceneObject];
        group.Saturation = -1;
        group.Color = new Color(1, 0.5f, 1);
        group.IsEnabled = true;

        // The group's colour is multiplied with the part's own: green becomes 0.5 * 0.5 = 0.25.
        Assert.Equal(new Color(0.5f, 0.25f, 1), back.Color);
        Assert.Equal(new Color(1, 0.5f, 1), text.Color);
        Assert.NotNull(back.Material);
        // The text takes the colour but no material, and the ignored object takes neither.
        Assert.True(text.Material == null && untouched.Material == null && untouched.Color == Color.White);

        var late = new SceneObject("Late", card.Transform, rect: true).Add<Image>();
        Host.Step();
        // A child added later is found at the next frame and shares the material of the other
        // parts.
        Assert.Equal((new Color(1, 0.5f, 1), back.Material), (late.Color, late.Material));

        group.IsEnabled = false;
        Assert.Equal((new Color(0.5f, 0.5f, 1), null), (back.Color, back.Material));
        Assert.Equal((Color.White, null), (late.Color, late.Material));
        // The second start must begin from the restored colour. Multiplying what was already
        // tinted would give 0.125 for green instead of 0.25.
        group.IsEnabled = true;
        Assert.Equal(new Color(0.5f, 0.25f, 1), back.Color);
    }

    [Fact]
    public void An_animation_adds_to_the_authored_look()
    {
        _look.Hue = 0.1f;
        var animator = _image.SceneObject.Add<DynamicMaterialAnimator>();
        animator._Transition = DynamicMaterialAnimator.Transition.Hue;
        animator.GlobalTimeSettings.EaseFunction = Wendamar.Framework.Animation.TimeControler.TimeControler.EaseFunctions.Linear;
        Host.StepSeconds(0.5f);
        // Dividing by pi turns the shader's value back into the look's unit. The animated part
        // comes on top of the authored 0.1.
        Assert.InRange(_image.Material!.GetFloat("_Hue") / MathF.PI, 0.45f, 0.5f);

        animator.IsEnabled = false;
        Host.Step();
        Assert.Equal(0.1f, _image.Material.GetFloat("_Hue") / MathF.PI, 3);
        // The animator never writes its offset into the look, so nothing has to be undone there.
        Assert.Equal(0.1f, _look.Hue);
    }

    [Fact]
    public void Light_runs_over_an_element_while_its_sweep_is_on()
    {
        var sweep = _image.SceneObject.Add<ShinyAnimator>();
        Host.StepSeconds(0.2f);
        var material = _image.Material!;
        var place = material.GetFloat("_Distortion");
        // The look itself is neutral, so the sweep alone is the reason for the material, which
        // goes away with it.
        Assert.True(material.IsKeywordOn("SHINY"));
        Assert.NotNull(material.GetTexture("_MainTex2"));
        Host.StepSeconds(0.2f);
        Assert.True(material.GetFloat("_Distortion") < place);

        sweep.IsEnabled = false;
        Host.Step();
        Assert.Null(_image.Material);
        EngineObject.Destroy(_image.SceneObject);
        Host.Step();
    }

    [Fact]
    public void States_change_the_look()
    {
        // Presets without values of their own apply the default of their type, here a colour with
        // all channels at zero.
        new ObjectStatePreset(_look) { ValuePresets = [new DynamicMaterialSaturationPreset(), new DynamicMaterialColorPreset()] }.Apply();
        Assert.Equal(default, _look.Color);
    }

    [Fact]
    public void A_colour_tween_takes_the_place_of_the_one_before()
    {
        _look.DoColor(Color.Black, 1);
        _look.DoAlpha(0, 0.5f);
        Host.StepSeconds(1.2f);
        // The colour is still white, so the one second tween to black was stopped when the alpha
        // tween began. 1.2 seconds would have been enough for both.
        Assert.Equal(new Color(1, 1, 1, 0), _image.Color);
        Assert.Empty(Tweens.Playing(_look));
    }
}
