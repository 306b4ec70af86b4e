/*
 * Checks how a RectTransform turns anchors, offsets, pivot and size into a place, and how it goes
 * back from a position to anchored values. The canvas is 1600 by 900 units around its middle, and
 * 100 of those make one world unit, which explains the factors in the expected values. Places and
 * sizes must be right as soon as a property is set, so most tests step no frame; only the canvas
 * size after a change of view and the size callbacks wait for one.
 */
using System.Numerics;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class RectTransformTests : UiFixture
{
    /// <summary>
    /// A view of 1200 by 900 is too narrow, so the width stays at 1600 and the height grows to 1600
    /// * 900 / 1200 = 1200. One of 1600 by 675 keeps the height, and the width grows to 900 * 1600
    /// / 675 = 2133.3.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1600, 900)]
    [InlineData(0.75f, 1, 1600, 1200)]
    [InlineData(1, 0.75f, 2133.333f, 900)]
    public void A_canvas_holds_at_least_the_reference_area_in_every_shape_of_view(float width, float height, float expectedWidth, float expectedHeight)
    {
        Camera.ViewportRect = new Rect(0, 0, width, height);
        Host.Step();
        var size = Canvas.Require<RectTransform>().Rect.Size;
        Assert.Equal(expectedWidth, size.X, 0.1f);
        Assert.Equal(expectedHeight, size.Y, 0.1f);
    }

    [Fact]
    public void A_hundred_canvas_units_are_one_unit_of_the_world()
    {
        Assert.Equal(new Vector2(1600, 900), Canvas.Require<RectTransform>().Rect.Size);
        var rect = NewRect(x: 200, y: -100);
        Assert.Equal(new Vector3(2, -1, 100), Rounded(rect.Position));
    }

    /// <summary>
    /// The expected place is the anchor point plus 10. The lower left anchor is at -800, -450, so
    /// the element stands at -790, -440; anchors spread over the whole canvas hold it from the
    /// middle.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, -790, -440)]
    [InlineData(1, 1, 1, 1, 810, 460)]
    [InlineData(0, 0, 1, 1, 10, 10)]
    [InlineData(0.5f, 1, 0.5f, 1, 10, 460)]
    public void An_element_stands_where_its_anchors_hold_it(float x0, float y0, float x1, float y1, float x, float y)
    {
        var rect = NewRect(x: 10, y: 10);
        rect.AnchorMin = new Vector2(x0, y0);
        rect.AnchorMax = new Vector2(x1, y1);
        Assert.Equal(new Vector2(x, y), new Vector2(rect.LocalPosition.X, rect.LocalPosition.Y));
        // Changing anchors moves the element but leaves its anchored position alone.
        Assert.Equal(new Vector2(10, 10), rect.AnchoredPosition);
    }

    [Fact]
    public void Stretched_elements_follow_their_parent_at_once_with_all_below_them()
    {
        var outer = NewRect(width: 400, height: 200);
        var inner = NewRect(parent: outer);
        inner.Fill();
        // The offsets are distances from the parent's edges, so the inner size is always 40 less
        // in width and 60 less in height: 560 by 240 in the end.
        inner.OffsetMin = new Vector2(10, 20);
        inner.OffsetMax = new Vector2(-30, -40);
        var corner = NewRect(parent: inner);
        corner.AnchorMin = corner.AnchorMax = Vector2.One;

        outer.SizeDelta = new Vector2(600, 300);
        // The pivot stays where it was, at the middle of the canvas, so the outer element now
        // reaches from -600, 0 to 0, 300. Its inner corner is 30 and 40 in from there, at -30,
        // 260.
        outer.Pivot = new Vector2(1, 0);

        Assert.Equal(new Vector2(560, 240), inner.Rect.Size);
        Assert.Equal(new Vector2(-30, 260), new Vector2(corner.Position.X, corner.Position.Y) * 100, (a, b) => Vector2.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void A_position_set_by_hand_becomes_the_anchored_one()
    {
        var rect = NewRect();
        rect.AnchorMin = rect.AnchorMax = Vector2.Zero;
        // The anchor is the canvas corner at -800, -450, so this is 100, 50 away from it; the
        // depth passes through unchanged.
        rect.LocalPosition = new Vector3(-700, -400, 5);
        Assert.Equal(new Vector3(100, 50, 5), rect.AnchoredPosition3D);
        // This shifts the point that local positions count from, not the place between the
        // anchors.
        Canvas.Require<RectTransform>().Pivot = Vector2.Zero;
        Assert.Equal(new Vector2(100, 50), rect.AnchoredPosition);
    }

    [Fact]
    public void An_element_moved_to_another_parent_stays_where_it_is_seen_or_keeps_its_place_between_the_anchors()
    {
        var parent = NewRect(x: 300, width: 300);
        Transform seen = NewRect(x: 50), kept = NewRect(x: 50);
        var before = seen.Position;
        seen.SetParent(parent);
        // Without keepWorld the 50 counts from the new parent, so the element jumps. The other one
        // stays put and its value becomes 50 - 300 = -250.
        kept.SetParent(parent, keepWorld: false);
        Assert.Equal(Rounded(before), Rounded(seen.Position));
        Assert.Equal(-250, ((RectTransform)seen).AnchoredPosition.X, 2);
        Assert.Equal(50, ((RectTransform)kept).AnchoredPosition.X);
    }

    [Fact]
    public void A_screen_point_is_found_inside_a_turned_and_scaled_element()
    {
        var rect = NewRect(x: 100, y: 100);
        rect.LocalEulerAngles = new Vector3(0, 0, 90);
        rect.LocalScale = new Vector3(2);
        // The element's middle is at pixel 900, 550. Going 40 to the right on the screen is 40
        // down in an element turned by 90 degrees, and the scale of 2 halves that to -20.
        var local = rect.ScreenToLocal(new Vector2(900 + 40, 550));
        Assert.Equal(0, local.X, 2);
        Assert.Equal(-20, local.Y, 2);
    }

    [Fact]
    public void Only_another_size_is_reported_and_only_once_a_frame()
    {
        var watcher = New<SizeWatcher>();
        Host.Step();
        watcher.Calls = 0;
        var rect = (RectTransform)watcher.Transform;
        rect.AnchoredPosition += Vector2.One;
        Host.Step();
        Assert.Equal(0, watcher.Calls);
        rect.SizeDelta = new Vector2(10, 10);
        rect.SizeDelta = new Vector2(20, 20);
        // Reports wait for the frame, which is how two changes become one call. The second step
        // shows that it is not repeated.
        Assert.Equal(0, watcher.Calls);
        Host.Step(2);
        Assert.Equal(1, watcher.Calls);
    }

    /// <summary>
    /// Vectors are compared exactly, so float noise is taken off first.
    /// </summary>
    private static Vector3 Rounded(Vector3 v) => new((float)System.Math.Round(v.X, 3), (float)System.Math.Round(v.Y, 3), (float)System.Math.Round(v.Z, 3));

    private sealed class SizeWatcher : Component
    {
        public int Calls { get; set; }
        protected override void WhenRectChanged() => Calls++;
    }
}
