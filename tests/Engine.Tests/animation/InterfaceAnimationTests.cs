/*
 * Tests animation of interface elements, by tweens started in code and by clips from content
 * files. The constructor puts a panel of 100 by 50 at (10, 20) on a canvas; each test animates it
 * or parts added to it, steps the host past or partway through the time, and compares the values
 * reached.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Animation;

using Assets = Engine.Assets;

public class InterfaceAnimationTests : ContentFixture
{
    private readonly RectTransform _panel;

    public InterfaceAnimationTests()
    {
        var canvas = new SceneObject("Canvas", rect: true);
        canvas.Add<Canvas>();
        _panel = (RectTransform)new SceneObject("Panel", canvas.Transform, true).Transform;
        _panel.SizeDelta = new(100, 50);
        _panel.AnchoredPosition = new(10, 20);
    }

    [Fact]
    public void Everything_an_element_shows_can_be_led_to_another_value()
    {
        var image = _panel.Add<Image>();
        var group = _panel.Add<CanvasGroup>();
        var element = _panel.Add<LayoutElement>();
        _panel.TweenAnchoredPosition(new(30, 40), 0.5f);
        // Runs together with the tween of the same position; a punch swings back to nothing, so
        // the end must still be exactly (30, 40).
        _panel.TweenPunchPosition(new(50, 0, 0), 0.3f);
        _panel.TweenSizeDelta(new(200, 70), 0.5f);
        _panel.TweenAnchors(new(0, 0), new(1, 0), 0.5f);
        image.TweenColor(new(1, 0, 0, 0.5f), 0.5f);
        image.TweenFillAmount(0.25f, 0.5f);
        group.TweenAlpha(0.1f, 0.5f);
        element.TweenPreferredSize(new(7, 9), 0.5f);
        Host.StepSeconds(0.25f);
        // Only shows that the size is on its way from 100 to 200; the wide range leaves the ease
        // open.
        Assert.InRange(_panel.SizeDelta.X, 110, 190);
        Host.StepSeconds(0.3f);

        Assert.Equal((new Vector2(30, 40), new Vector2(200, 70)), (_panel.AnchoredPosition, _panel.SizeDelta));
        Assert.Equal((new Vector2(0, 0), new Vector2(1, 0)), (_panel.AnchorMin, _panel.AnchorMax));
        Assert.Equal((new Color(1, 0, 0, 0.5f), 0.25f, 0.1f), (image.Color, image.FillAmount, group.Alpha));
        Assert.Equal((7, 9), (element.PreferredWidth, element.PreferredHeight));
    }

    [Fact]
    public void A_jump_in_the_canvas_lands_on_its_end()
    {
        _panel.TweenJumpAnchored(new(110, 20), 30, 1, 1);
        Host.StepSeconds(0.5f);
        // Halfway X has gone 50 of its 100, and Y is at the top of the jump, 20 + 30.
        Assert.Equal(60, _panel.AnchoredPosition.X, 0.01f);
        Assert.Equal(50, _panel.AnchoredPosition.Y, 0.01f);
        Host.StepSeconds(0.5f);
        Assert.Equal(new Vector2(110, 20), _panel.AnchoredPosition);
    }

    [Fact]
    public void Clips_move_rectangles_colours_and_whole_objects()
    {
        // No clip has been asked for yet in this test, so the file counts without a restart. Size
        // and Scale name no axis and set all of them; a single key holds its value throughout.
        Write("assets/clips.json", """
            { "Close": { "$type": "Clip", "Wrap": "Hold",
                "Tracks": {
                  "Panel": { "Anchored.X": [[0, 0], [0.1, 50]], "Size": [[0, 80]], "Alpha": [[0, 1], [0.1, 0.25]] },
                  "Panel/Icon": { "Active": [[0, 1], [0.1, 0]], "Scale": [[0, 0.5]] } },
                "Colors": { "Panel/Icon": { "Color": [[0, "#FF0000"], [0.1, "#0000FF"]] } } } }
            """);
        var group = _panel.Add<CanvasGroup>();
        var icon = new SceneObject("Icon", _panel, true);
        var image = icon.Add<Image>();
        // The player sits on the canvas, so the paths in the clip start at Panel.
        var player = _panel.Parent!.Add<ClipPlayer>();
        player.Current = Assets.Load<Clip>("Close");
        player.Play();
        Host.StepSeconds(0.2f);

        // Only Anchored.X has a track, so Y keeps its 20.
        Assert.Equal((new Vector2(50, 20), new Vector2(80, 80), 0.25f), (_panel.AnchoredPosition, _panel.SizeDelta, group.Alpha));
        // The last colour must arrive although the icon is switched off at the same moment, 0.1.
        Assert.Equal((false, new Vector3(0.5f), new Color(0, 0, 1)), (icon.ActiveSelf, icon.Transform.LocalScale, image.Color));
        // With "Hold" the clip counts as playing even after its last key.
        Assert.True(player.IsPlaying());
    }
}
