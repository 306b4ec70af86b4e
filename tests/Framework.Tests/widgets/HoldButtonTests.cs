/*
 * Checks how HoldButton tells a quick press from a long one and when it ignores a press. The
 * constructor puts a button of 200 by 200 in the middle of a canvas and notes both of its events
 * in _heard. Press plays a finger on the middle of the screen through the host, while the mouse
 * test sends pointer events straight to the button.
 */
using Engine.Ui;
using UI;
using Xunit;

namespace Larkmere.Tests.Widgets;

public class HoldButtonTests : ContentFixture
{
    private readonly HoldButton _button;
    private readonly List<string> _heard = [];

    public HoldButtonTests() : base(GameContent.Folder)
    {
        var canvas = new SceneObject("Canvas", rect: true);
        canvas.Add<Canvas>();
        var holder = new SceneObject("Button", canvas.Transform, rect: true);
        ((RectTransform)holder.Transform).SizeDelta = new(200);
        holder.Add<Panel>();
        holder.Add<Button>();
        _button = holder.Add<HoldButton>();
        _button.OnLongClick.Add(() => _heard.Add("long"));
        _button.OnQuickClick.Add(() => _heard.Add("quick"));
        new SceneObject("Camera").Add<Engine.Rendering.Camera>();
        Host.Step(2);
    }

    /// <summary>
    /// The border between quick and long lies somewhere from 0.2 to 0.8 seconds. In the last row
    /// the finger is 300 to the side, and even the long press stays unheard.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 0, "quick")]
    [InlineData(0.8f, 0, "long")]
    [InlineData(0.8f, 300, "")]
    public void A_press_is_long_or_quick_unless_it_moves_away(float seconds, float way, string heard)
    {
        Press(TouchPhase.Began);
        if (way > 0)
            Press(TouchPhase.Moved, way);
        Host.StepSeconds(seconds);
        Press(TouchPhase.Ended, way);
        // Joined, a press that raised both events would read "long quick" and fail.
        Assert.Equal(heard, string.Join(' ', _heard));
    }

    [Fact]
    public void A_press_ends_when_its_panel_is_hidden()
    {
        Press(TouchPhase.Began);
        _button.SceneObject.SetActive(false);
        Host.Step(2);
        _button.SceneObject.SetActive(true);
        // No Ended is sent. A press that outlived the hiding would be long after this second.
        Host.StepSeconds(1);
        Assert.Empty(_heard);
    }

    /// <summary>
    /// Each row has one reason to be ignored: another mouse button on a working button, or the main
    /// button on one that is off.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Other_mouse_buttons_do_nothing_and_neither_does_a_button_that_is_off(int mouseButton, bool isOn)
    {
        _button.Require<Button>().Interactable = isOn;
        var press = new PointerEvent { Button = mouseButton };
        Pointers.Send<IPointerDown>(_button.SceneObject, press);
        Pointers.Send<IPointerUp>(_button.SceneObject, press);
        // Down and up would make a quick click; this second down, held for a second, would make a
        // long one.
        Pointers.Send<IPointerDown>(_button.SceneObject, press);
        Host.StepSeconds(1);
        Assert.Empty(_heard);
    }

    private void Press(TouchPhase phase, float way = 0)
    {
        // The same finger number ties the phases of a press together.
        Host.Touch(1, phase, new Vector2(Device.ScreenWidth / 2f + way, Device.ScreenHeight / 2f));
        Host.Step();
    }
}
