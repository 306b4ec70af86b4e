/*
 * Checks the components that turn an on or off state into a look: colour, visibility, or whether a
 * behaviour is enabled. The constructor makes one image, new for each test because xUnit creates
 * the class anew, and the tests read the outcome from it. The state is set directly, through a
 * list of togglables, or by a variable that is being followed.
 */
using Engine.Ui;
using Tavu.DataStructures.Variables;
using Tavu.Presets;
using Tavu.StateControls.Toggle;
using Xunit;

namespace Larkmere.Tests.Modules;

public class ToggleTests : HostFixture
{
    private readonly Image _icon;

    public ToggleTests() => _icon = new SceneObject("Icon", rect: true).Add<Image>();

    [Fact]
    public void An_image_that_is_hidden_when_off_keeps_its_colour()
    {
        var toggle = _icon.SceneObject.Add<ToggleImage>();
        toggle.ChangeColor = true;
        toggle.OnStateColor = new(1, 0, 0);
        // Being hidden is the whole look of the off state here, so switching off must not touch
        // the red.
        toggle.VisibleOffState = false;

        toggle.State = true;
        toggle.State = false;
        Assert.False(_icon.IsEnabled);
        Assert.Equal(new(1, 0, 0), _icon.Color);

        // Every write applies the look again.
        toggle.State = true;
        _icon.Color = Color.Black;
        toggle.State = true;
        Assert.Equal(new(1, 0, 0), _icon.Color);
    }

    /// <summary>
    /// Deactivating hides the whole object and disabling only the image. In both cases the colour
    /// is left alone, and only Ignore gets as far as colouring.
    /// </summary>
    [Theory]
    [InlineData(VisibilityChange.Ignore, true, true, true)]
    [InlineData(VisibilityChange.Deactivate, false, true, false)]
    [InlineData(VisibilityChange.Disable, true, false, false)]
    public void What_a_list_hides_is_not_coloured(VisibilityChange change, bool isActive, bool isEnabled, bool isColoured)
    {
        var cold = DataAsset.Make<ColorStylePreset>("Cold");
        cold.Color = new(0, 0, 1);
        var list = new SceneObject().Add<ToggleList>();
        list.Toggles = [new Togglable { Target = _icon.SceneObject, ChangeVisibility = true, OffStateSet = change, ChangeColor = true, OffColor = cold }];
        list.State = false;
        Assert.Equal((isActive, isEnabled, isColoured), (_icon.SceneObject.Active, _icon.IsEnabled, _icon.Color == cold.Color));
    }

    [Fact]
    public void A_toggle_can_follow_a_variable()
    {
        var isLit = DataAsset.Make<BoolVariable>("Lit");
        isLit.Value = true;
        var lamp = new SceneObject("Lamp");
        // The lamp sleeps while its parts are joined, so the follower has its variable and its
        // target before it becomes active.
        lamp.SetActive(false);
        var toggle = lamp.Add<ToggleBehaviour>();
        toggle.TargetBehaviour = _icon;
        // Starts disabled, so that the image can only come on if waking up applies the variable's
        // present value without waiting for a change.
        _icon.IsEnabled = false;
        var follower = lamp.Add<ToggleByBoolVariable>();
        (follower.VariableToggle, follower.ToggleableBehaviour) = (isLit, toggle);

        lamp.SetActive(true);
        Assert.True(_icon.IsEnabled);
        isLit.Value = false;
        Assert.False(_icon.IsEnabled);
        // The variable outlives the lamp. A follower that went on listening would switch the image
        // on again below.
        EngineObject.DestroyNow(lamp);
        isLit.Value = true;
        Assert.False(_icon.IsEnabled);
    }
}
