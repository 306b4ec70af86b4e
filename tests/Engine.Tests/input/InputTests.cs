/*
 * Checks how scripted mouse, fingers and keys appear in Input, frame by frame. A change in the
 * script shows only after Host.Step, and a press or release is news for a single frame, so the
 * tests step once more to see it pass.
 */
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Inputs;

public class InputTests : HostFixture
{
    /// <summary>
    /// The order of the touches counts too, since the tests compare the whole text.
    /// </summary>
    private static string Touches => string.Join(" ", Input.Touches.Select(t => $"{t.Id}:{t.Phase}"));

    [Fact]
    public void The_left_mouse_button_is_a_finger_while_it_is_held_and_a_hovering_mouse_is_none()
    {
        Host.Script.Mouse = new(10, 20);
        Host.Step();
        // A hovering mouse moves Input.Position but makes no touch.
        Assert.Equal(("", new Vector2(10, 20), false), (Touches, Input.Position, Input.PrimaryPressed));

        Host.Script.LeftDown = true;
        Host.Step();
        // The held button appears as a touch with the id -1.
        Assert.Equal(("-1:Began", true), (Touches, Input.PrimaryPressed));

        Host.Script.Mouse = new(13, 24);
        Host.Step();
        // The delta is the way since the last frame, (13, 24) - (10, 20) = (3, 4).
        Assert.Equal((new Vector2(3, 4), TouchPhase.Moved, false), (Input.Touches[0].Delta, Input.Touches[0].Phase, Input.PrimaryPressed));

        Host.Script.LeftDown = false;
        Host.Step();
        Assert.Equal("-1:Ended", Touches);
        Host.Step();
        Assert.Equal("", Touches);
    }

    [Fact]
    public void Fingers_come_and_go_one_by_one()
    {
        Host.Touch(4, TouchPhase.Began, new(100, 100));
        Host.Step();
        Host.Touch(7, TouchPhase.Began, new(300, 100));
        Host.Step();
        // A second finger does not count as a primary press while the first is still down.
        Assert.Equal(("4:Stationary 7:Began", false), (Touches, Input.PrimaryPressed));

        Host.Touch(4, TouchPhase.Ended, new(110, 100));
        Host.Step();
        // The ended finger stays in the list for this one frame, at the place where it was lifted.
        Assert.Equal(("4:Ended 7:Stationary", new Vector2(110, 100)), (Touches, Input.Touches[0].Position));

        Host.Touch(7, TouchPhase.Cancelled, new(300, 100));
        Host.Step();
        Assert.Equal("7:Cancelled", Touches);
        Host.Step();
        Assert.Equal("", Touches);
    }

    [Fact]
    public void A_key_is_pressed_in_one_frame_held_in_the_next_and_released_in_the_last()
    {
        Host.Script.Keys.Add(Key.Back);
        Host.Step();
        Assert.True(Input.IsDown(Key.Back) && Input.WasPressed(Key.Back));
        Host.Step();
        Assert.True(Input.IsDown(Key.Back) && !Input.WasPressed(Key.Back));

        Host.Script.Keys.Clear();
        Host.Step();
        Assert.True(!Input.IsDown(Key.Back) && Input.WasReleased(Key.Back));
        Host.Step();
        Assert.False(Input.WasReleased(Key.Back));
    }
}
