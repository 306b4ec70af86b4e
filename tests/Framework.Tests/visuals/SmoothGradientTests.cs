/*
 * Checks the vertex colours that SmoothGradient writes, first for a plain image with its default
 * colours, then for one cut in half, where new vertices appear between the corners.
 */
using Engine.Ui;
using Tavu.CustomUI.Gradients;
using Xunit;

namespace Larkmere.Tests.Visuals;

public class SmoothGradientTests : HostFixture
{
    [Fact]
    public void An_image_takes_the_colours_of_its_corners()
    {
        var gradient = new SceneObject("Shade", rect: true).Add<SmoothGradient>();
        gradient.RectTransform.SizeDelta = new Vector2(100, 100);
        var built = new VertexBuilder();
        gradient.Build(built);
        Assert.Equal(4, built.Count);
        // By default the two lower corners are black and the upper ones clear.
        for (var i = 0; i < built.Count; i++)
            Assert.Equal(built.Get(i).Position.Y < 0 ? Color.Black : Color.Clear, (Color)built.Get(i).Color);
    }

    [Fact]
    public void Between_the_corners_the_colours_blend()
    {
        var gradient = new SceneObject("Shade", rect: true).Add<SmoothGradient>();
        gradient.RectTransform.SizeDelta = new Vector2(100, 100);
        gradient.TopLeftColor = new Color32(200, 0, 0);
        gradient.TopRightColor = new Color32(0, 200, 0);
        gradient.BottomLeftColor = new Color32(0, 0, 200);
        gradient.BottomRightColor = new Color32(200, 200, 200);
        gradient.Mode = ImageMode.Filled;
        gradient.FillAmount = 0.5f;
        var built = new VertexBuilder();
        gradient.Build(built);
        // Half filling cuts the 100 wide image at X = 0, so these are the new vertices, lowest
        // first. Each is the mean of two corners: below, (0, 0, 200) and (200, 200, 200) give
        // (100, 100, 200).
        Color32[] middles = [.. Enumerable.Range(0, built.Count).Select(built.Get).Where(v => v.Position.X == 0).OrderBy(v => v.Position.Y).Select(v => v.Color)];
        Assert.Equal([new Color32(100, 100, 200), new Color32(100, 100, 0)], middles);
    }
}
