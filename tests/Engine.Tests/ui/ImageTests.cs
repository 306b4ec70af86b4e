/*
 * Checks the geometry that an Image writes into a VertexBuilder in its drawing modes, and the
 * sizes it takes from its sprite. Each test gets a 100 by 100 image from NewImage, and several
 * hand it to Cover, which builds it and boils the vertices down to bounds and a quad count. No
 * frame is stepped, so Build and DrawnRect must answer correctly right after a property is set.
 */
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class ImageTests : UiFixture
{
    private readonly Sprite _sprite = Sprite.Create(new Texture(40, 20), new Rect(0, 0, 40, 20), new Vector2(0.5f), 100, new Vector4(10, 5, 10, 5));

    /// <summary>
    /// Tiled needs 3 columns, since 2.5 rounds up and the last one is cut at the edge, and 5 rows,
    /// which gives 15 quads.
    /// </summary>
    [Theory]
    [InlineData(ImageMode.Simple, 1)]
    [InlineData(ImageMode.Sliced, 9)]
    [InlineData(ImageMode.Tiled, 15)] // 100 / 40 by 100 / 20
    public void Each_mode_covers_the_rectangle(ImageMode mode, int quads)
    {
        var image = NewImage(mode);
        Assert.Equal((new Vector2(-50), new Vector2(50), quads), Cover(image));
    }

    /// <summary>
    /// The radial cases run clockwise from the top: a quarter covers only the upper right, a half
    /// the whole right side.
    /// </summary>
    [Theory]
    [InlineData(FillKind.Horizontal, 0.25f, -50, -50, -25, 50)]
    [InlineData(FillKind.Vertical, 0.25f, -50, -50, 50, -25)]
    [InlineData(FillKind.Radial, 0.25f, 0, 0, 50, 50)]
    [InlineData(FillKind.Radial, 0.5f, 0, -50, 50, 50)]
    [InlineData(FillKind.Radial, 1, -50, -50, 50, 50)]
    public void A_filled_image_shows_its_share(FillKind kind, float amount, float x0, float y0, float x1, float y1)
    {
        var image = NewImage(ImageMode.Filled);
        (image.FillKind, image.FillAmount) = (kind, amount);
        var (min, max, _) = Cover(image);
        Assert.True(Vector2.Distance(new Vector2(x0, y0), min) + Vector2.Distance(new Vector2(x1, y1), max) < 0.01f, $"{min} to {max}");
    }

    [Fact]
    public void A_bar_keeps_its_round_ends_at_every_length()
    {
        var image = NewImage(ImageMode.Filled);
        // The fill kind stays at its default. Half of the width is left, yet there are still 9
        // quads: the borders are laid into the shortened bar, not cut off with it.
        image.FillAmount = 0.5f;
        Assert.Equal((new Vector2(-50), new Vector2(0, 50), 9), Cover(image));
    }

    [Fact]
    public void A_picture_keeps_its_shape_and_its_own_size_when_asked_to()
    {
        var image = NewImage(ImageMode.Simple);
        image.KeepAspect = true;
        // The sprite is twice as wide as tall, so the full width of 100 allows a height of 50,
        // centred.
        Assert.Equal(new Rect(-50, -25, 100, 50), image.DrawnRect);
        image.SetNativeSize();
        Assert.Equal(new Vector2(40, 20), image.RectTransform.Rect.Size);
    }

    [Fact]
    public void Borders_shrink_together_in_a_rectangle_that_is_too_small()
    {
        var image = NewImage(ImageMode.Sliced);
        // The side borders need 10 + 10 but only 10 is there, so every border is halved. The top
        // one goes from 5 to 2.5, which puts its inner edge at 47.5.
        image.RectTransform.SizeDelta = new Vector2(10, 100);
        var builder = new VertexBuilder();
        image.Build(builder);
        Assert.All(Enumerable.Range(0, builder.Count), i => Assert.InRange(builder.Get(i).Position.X, -5.001f, 5.001f));
        Assert.Contains(Enumerable.Range(0, builder.Count), i => builder.Get(i).Position.Y is > 47 and < 48);
    }

    private Image NewImage(ImageMode mode)
    {
        var image = New<Image>();
        (image.Sprite, image.Mode) = (_sprite, mode);
        return image;
    }

    private static (Vector2 Min, Vector2 Max, int Quads) Cover(Image image)
    {
        var builder = new VertexBuilder();
        image.Build(builder);
        // The bounds start inside out so that the first vertex replaces both.
        Vector2 min = new(1e9f), max = new(-1e9f);
        for (var i = 0; i < builder.Count; i++)
        {
            var position = builder.Get(i).Position;
            min = Vector2.Min(min, new Vector2(position.X, position.Y));
            max = Vector2.Max(max, new Vector2(position.X, position.Y));
        }
        return (min, max, builder.Count / 4);
    }
}
