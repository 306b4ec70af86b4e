/*
 * Checks the controls as a player meets them: the host taps, drags, types and lets time pass, and
 * the tests look at values, callbacks and drawn vertices. Times and positions matter, since some
 * presses are ignored shortly after another event and several elements share the middle of the
 * screen. There the later sibling lies on top and takes the pointer.
 */
using System.Linq;
using System.Numerics;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class ControlTests : UiFixture
{
    /// <summary>
    /// The screen point over which elements lie when they are given no position of their own; other
    /// taps are measured from it.
    /// </summary>
    private static readonly Vector2 Middle = new(800, 450);

    [Fact]
    public void A_button_answers_only_while_it_may()
    {
        var clicks = 0;
        var button = NewButton();
        button.Clicked.Add(() => clicks++);
        // The group sits on the canvas, so it can silence the button from above while the button
        // itself stays interactable.
        var group = Canvas.Add<CanvasGroup>();
        Host.Click("Canvas/Button");
        button.Interactable = false;
        Host.Click("Canvas/Button");
        button.Interactable = true;
        group.Interactable = false;
        Host.Click("Canvas/Button");
        // Of the three clicks, the first alone found both the button and its group willing.
        Assert.Equal(1, clicks);
    }

    /// <summary>The first click closes what was clicked, as a window does.</summary>
    [Theory]
    [InlineData(0.12f, 0)]
    [InlineData(0.5f, 1)]
    public void The_second_half_of_a_double_click_does_not_reach_what_lies_behind(float pause, int reached)
    {
        var clicks = 0;
        NewButton().Clicked.Add(() => clicks++);
        // Created later, this button covers the first one and takes the first tap. Once it has
        // hidden itself, the second tap falls on the one behind.
        var front = NewButton();
        front.Clicked.Add(() => front.SceneObject.SetActive(false));
        Host.StepSeconds(1);
        Host.Tap(Middle);
        // After 0.12 seconds the second tap still counts as part of a double click and is dropped;
        // after 0.5 seconds it is a click of its own.
        Host.StepSeconds(pause);
        Host.Tap(Middle);
        Assert.Equal((false, reached), (front.SceneObject.ActiveSelf, clicks));
    }

    /// <summary>
    /// The value after is the time from Deafen to the press; if negative, Deafen comes that long
    /// after the press. The second case is released 0.7 seconds after Deafen and still not heard,
    /// so the moment of the press decides. In the last case, a press already under way is lost too.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 0.05f, 0)]
    [InlineData(0.4f, 0.3f, 0)]
    [InlineData(0.6f, 0.05f, 1)]
    [InlineData(-0.1f, 0.7f, 0)]
    public void A_press_that_may_have_meant_what_a_button_did_before_is_not_heard(float after, float held, int heard)
    {
        var clicks = 0;
        var button = NewButton();
        button.Clicked.Add(() => clicks++);
        Host.StepSeconds(1);
        if (after > 0)
        {
            button.Deafen();
            Host.StepSeconds(after);
        }
        Host.Touch(1, TouchPhase.Began, Middle);
        // This wait is meant for a negative value: −0.1 keeps the finger down for 0.1 seconds
        // before Deafen is called.
        Host.StepSeconds(-after);
        if (after < 0)
            button.Deafen();
        Host.StepSeconds(held);
        Host.Touch(1, TouchPhase.Ended, Middle);
        Host.Step(2);
        Assert.Equal(heard, clicks);
    }

    [Fact]
    public void A_pressed_button_sinks_with_its_label_and_comes_back()
    {
        var button = NewButton();
        New<Text>(button.Transform, width: 50).Value = "Play";
        Host.Step();
        var (left, _) = Drawn();
        Host.Touch(1, TouchPhase.Began, Middle);
        // By then the sinking has reached its end, so the exact values below can be compared.
        Host.StepSeconds(0.3f);
        var (pressed, top) = Drawn();
        // The button reaches 50 to each side of its middle. Shrunk to 97 percent, its left edge
        // moves inwards by 1.5.
        Assert.Equal(left + 50 * 0.03f, pressed, 2);
        // The top edge shrinks from 50 to 48.5 and then sinks by 4, to 44.5.
        Assert.Equal(50 * 0.97f - 4, top, 2);
        // The sinking exists in the drawn vertices alone; the transform stays put, so layout code
        // sees no movement.
        Assert.Equal(Vector3.Zero, button.Transform.LocalPosition);
        Host.Touch(1, TouchPhase.Ended, Middle);
        Host.StepSeconds(0.3f);
        Assert.Equal(left, Drawn().Left, 3);

        (float Left, float Top) Drawn()
        {
            var vertices = new System.Collections.Generic.List<Vector3>();
            Host.DrawList(Camera)[0].Mesh.GetVertices(vertices);
            return (vertices.Min(v => v.X), vertices.Max(v => v.Y));
        }
    }

    [Fact]
    public void One_toggle_of_a_group_is_always_on()
    {
        var group = New<ToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(_ => New<Toggle>()).ToArray();
        foreach (var toggle in toggles)
            toggle.Group = group;
        // Switching the canvas off and on sends the toggles through disabling and enabling, after
        // which the group must still hold together.
        Canvas.SceneObject.SetActive(false);
        Canvas.SceneObject.SetActive(true);
        toggles[0].IsOn = true;
        // Turning this one on turns the first one off.
        toggles[2].IsOn = true;
        // Refused, because the group would be left with none on.
        toggles[2].IsOn = false;
        Assert.Equal([false, false, true], toggles.Select(t => t.IsOn));
        // With this set, the same assignment goes through.
        group.AllowAllOff = true;
        toggles[2].IsOn = false;
        Assert.DoesNotContain(toggles, t => t.IsOn);
    }

    [Fact]
    public void A_slider_follows_the_pointer_from_the_press_on()
    {
        var slider = New<Slider>(width: 200, height: 20);
        slider.Add<Image>();
        slider.Fill = NewRect(parent: slider.Transform);
        (slider.Min, slider.Max) = (10, 20);
        var reported = 0f;
        slider.Changed.Add(v => reported = v);
        Host.Tap(Middle);
        // The range of 10 is spread over a width of 200, so one unit is 20 pixels and the middle
        // stands for 15.
        Assert.Equal(15, slider.Value, 3);
        Host.Drag(Middle, Middle + new Vector2(5, 0), 1);
        // Five pixels are a quarter of a unit, giving 15.25.
        Assert.Equal(15.25f, reported, 3);
        Host.Drag(Middle, Middle + new Vector2(500, 0), 1);
        // Far beyond the right end the value stops at Max.
        Assert.Equal(20, reported);
        // The fill shows the share from 0 to 1 through its right anchor, not the value itself.
        Assert.Equal(1, slider.Fill.AnchorMax.X);
    }

    [Fact]
    public void A_bar_that_shows_a_share_of_nothing_is_empty_and_recovers()
    {
        var bar = New<Slider>();
        bar.Fill = NewRect(parent: bar.Transform);
        bar.Fill.Fill();
        // 0f / 0 is NaN, which must show as an empty bar and not spread into the layout.
        bar.Value = 0f / 0;
        Assert.Equal(0, bar.Fill.Rect.Width);
        // NaN is unequal even to itself, so a rect that has once held it must still take in the
        // proper anchors that follow.
        bar.Fill.AnchorMax = new Vector2(float.NaN);
        bar.Fill.AnchorMax = Vector2.One;
        bar.Value = 0.5f;
        // Half of the 100 wide bar is 50, and its centre lies 25 left of the bar's middle.
        Assert.Equal((50, -25), (bar.Fill.Rect.Width, bar.Fill.LocalPosition.X));
    }

    [Fact]
    public void A_dropdown_opens_over_everything_and_closes_with_the_choice_or_a_click_beside_it()
    {
        var dropdown = New<Dropdown>();
        dropdown.Add<Image>();
        dropdown.Options.AddRange(["Low", "Medium", "High"]);
        dropdown.Label = New<Text>(dropdown.Transform);
        dropdown.List = NewRect("List", dropdown.Transform, y: -200, height: 300).SceneObject;
        dropdown.List.Add<VerticalLayout>();
        dropdown.List.SetActive(false);
        // The row serves as the pattern for the options: one is built here, yet three can be
        // chosen from.
        dropdown.Row = NewRect("Row", dropdown.List.Transform).SceneObject;
        dropdown.Row.Add<Image>();
        New<Text>(dropdown.Row.Transform);
        // This wide image is a later sibling and covers the place of the list, so the tap below
        // reaches a row only if the list opens above it.
        New<Image>(y: -200, width: 1000, height: 300);

        Host.Click("Canvas/Dropdown");
        // The list runs from 50 to 350 below the middle, with rows 100 high. A tap 300 below lands
        // in the third row, index 2.
        Host.Tap(Middle + new Vector2(0, -300));
        Assert.Equal((2, false), (dropdown.Selected, dropdown.IsOpen));
        Assert.Equal("High", dropdown.Label.Value);
        Host.Click("Canvas/Dropdown");
        // The corner of the screen is beside the list: it closes and the choice stays.
        Host.Tap(Vector2.One);
        Assert.Equal((2, false), (dropdown.Selected, dropdown.IsOpen));

        // Escape closes the list and nothing else: the rest of the game does not hear of it.
        Host.Click("Canvas/Dropdown");
        var isHeard = false;
        void Listen() => isHeard |= Input.WasPressed(Key.Back) || Input.WasReleased(Key.Back);
        Clock.Ticked += Listen;
        Host.Press(Key.Back);
        // The further steps let the release of the key pass as well, which must be hidden just
        // like the press.
        Host.Step(2);
        Assert.Equal((2, false, false), (dropdown.Selected, dropdown.IsOpen, isHeard));
        // With the list closed the same key gets through, which proves that Listen works.
        Host.Press(Key.Back);
        // The handler is taken off so that it does not stay on Clock after the test.
        Clock.Ticked -= Listen;
        Assert.True(isHeard);
    }

    [Fact]
    public void The_list_of_a_dropdown_is_as_wide_as_the_dropdown_and_stays_on_the_canvas()
    {
        var dropdown = New<Dropdown>(y: -380, width: 300);
        dropdown.Add<Image>();
        dropdown.Options.AddRange(["Low", "High"]);
        // The anchors below span the dropdown's width with nothing added, giving 300, and the
        // pivot lies on the top edge.
        var list = NewRect("List", dropdown.Transform);
        (list.AnchorMin, list.AnchorMax, list.Pivot, list.SizeDelta) = (Vector2.Zero, Vector2.UnitX, new Vector2(0.5f, 1), new Vector2(0, 200));
        dropdown.List = list.SceneObject;
        dropdown.List.SetActive(false);
        dropdown.Row = NewRect("Row", list).SceneObject;

        // The second round shows that opening and closing leave nothing behind that would change
        // size or place.
        for (var time = 0; time < 2; time++)
        {
            Host.Click("Canvas/Dropdown");
            Assert.Equal(new Vector2(300, 200), list.Rect.Size);
            // Hanging below a dropdown at −380, a list 200 high would leave the canvas. It is
            // lifted until its top is at −250 from the canvas middle, so that its foot rests on
            // the lower edge at −450.
            Assert.Equal(-250, list.LocalPosition.Y, 0.01f);
            dropdown.Close();
        }
    }

    [Fact]
    public void Words_are_typed_into_the_field_that_was_pressed()
    {
        var field = New<InputField>();
        field.Add<Image>();
        var label = New<Text>(field.Transform);
        field.Placeholder = "Name";
        Assert.Equal("Name", label.Value);
        var ended = "";
        field.EditEnded.Add(v => ended = v);
        // Nothing is being edited yet, so these letters must go nowhere.
        Host.Type("lost");
        Host.Click("Canvas/InputField");
        Host.Type("Lark");
        Host.Type("mer!");
        // Takes away the exclamation mark, so the next letter completes the word.
        Host.Press(Key.Backspace);
        Host.Type("e");
        Assert.Equal("Larkmere", label.Value);
        // The label follows each key, but EditEnded waits for the end of the editing.
        Assert.Equal("", ended);
        Host.Press(Key.Enter);
        Assert.Equal("Larkmere", ended);
        Host.Type("lost");
        Host.Click("Canvas/InputField");
        Host.Type("other");
        var back = Canvas.Add<BackKey>();
        // Here the key takes back the unsaved text: the value returns to what it was before this
        // edit, and the key is hidden from other listeners.
        Host.Press(Key.Back);
        Assert.Equal("Larkmere", field.Value);
        Assert.Equal("", back.Heard);
        Host.Click("Canvas/InputField");
        // Nothing was typed this time, so the key has nothing to take back; it ends the editing
        // and still reaches the others.
        Host.Press(Key.Back);
        Assert.Equal((false, "pressed released"), (field.IsEditing, back.Heard));
    }

    [Fact]
    public void A_long_text_moves_so_that_the_writer_sees_his_line()
    {
        var field = New<InputField>();
        field.Add<Image>();
        field.MultiLine = true;
        var label = New<Text>(field.Transform);
        label.Align = Alignment.TopLeft;
        // Room for about three lines, while the six Enter keys below lead to a seventh.
        label.RectTransform.SizeDelta = new(200, 3 * label.Size);
        Host.Click("Canvas/InputField");
        for (var line = 0; line < 6; line++)
        {
            Host.Type($"{line}");
            Host.Press(Key.Enter);
        }
        // The caret stands at the end of the text, so its foot must lie in the lower half of the
        // label and not below its edge; 0.01 allows for rounding.
        Assert.InRange(FootOf(field.Value.Length), label.RectTransform.Rect.Y - 0.01f, 0);
        for (var line = 0; line < 6; line++)
            Host.Press(Key.Up);
        // Six steps up lead to the first line, which must have scrolled back into the upper half.
        Assert.InRange(FootOf(0), 0, label.RectTransform.Rect.Max.Y);

        float FootOf(int index) => label.CaretBefore(index).Foot.Y;
    }

    /// <summary>Listens as a window does that closes at this key.</summary>
    private sealed class BackKey : Component
    {
        public string Heard { get; private set; } = "";

        /// <summary>
        /// Both keys are looked at in each frame. One full press thus reads "pressed released", and
        /// an empty text means that neither half came through.
        /// </summary>
        protected override void EachFrame()
        {
            if (Input.WasPressed(Key.Back))
                Heard += "pressed ";
            if (Input.WasReleased(Key.Back))
                Heard += "released";
        }
    }

    /// <summary>
    /// Places a button in the middle of the canvas, over any made before it, where it is found as
    /// Canvas/Button.
    /// </summary>
    private Button NewButton()
    {
        var button = New<Button>();
        button.Add<Image>();
        return button;
    }
}
