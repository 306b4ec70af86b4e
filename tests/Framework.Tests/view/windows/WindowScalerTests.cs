/*
 * Checks how a window's scale follows the screen size and its frame's width, by copying the real
 * frame template under a screen of given size.
 */
using Engine.Ui;
using Xunit;

namespace Larkmere.Tests.Views.Windows;

public sealed class WindowScalerTests : GameFixture
{
    [Theory]
    [InlineData(1600, 900, 600, 1)]
    [InlineData(2100, 900, 600, 1)]
    [InlineData(1600, 1200, 600, 1.333f)]
    [InlineData(1600, 1200, 1480, 1.038f)]
    [InlineData(1600, 1200, 1590, 1)]
    public void A_window_uses_a_high_screen_as_far_as_its_frame_has_room(float width, float height, float frameWidth, float scale)
    {
        // At 1600 by 1200 the scale is 1200 / 900 = 1.333, but a 1480 wide frame stops it at
        // 1.038, about 1536 units across.
        var screen = new SceneObject("Screen", rect: true).Require<RectTransform>();
        screen.SizeDelta = new Vector2(width, height);
        var window = EngineObject.Copy(Assets.Load<SceneObject>("ui/WindowFrame")!, screen).Require<RectTransform>();
        var frame = (RectTransform)window.FindChild("Frame")!;
        frame.SizeDelta = frame.SizeDelta with { X = frameWidth };
        Host.Step(2);
        Assert.Equal(scale, window.LocalScale.X, 0.001);
        Assert.Equal(screen.Rect.Size, window.Rect.Size * window.LocalScale.X);
    }
}
