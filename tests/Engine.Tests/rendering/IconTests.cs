/*
 * Loads SVG icons from a temporary folder and checks the sprites and pixels made from them. Each
 * test starts its own headless host on that folder, so the constructor must write the files first;
 * the host is disposed at the end of the test, before the folder is deleted. Icons are asked for
 * by file name alone, even when they lie in a subfolder.
 */
using System.IO;
using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class IconTests : System.IDisposable
{
    /// <summary>
    /// The left half is red, the upper right quarter blue, and the lower right quarter stays
    /// transparent, so an icon turned or shifted shows in the colours.
    /// </summary>
    private const string Coin = """
        <svg xmlns="http://www.w3.org/2000/svg" width="40" height="20" data-border="1 2 3 4" data-pivot="0.25 1">
        <rect width="20" height="20" fill="#f00"/><rect x="20" width="20" height="10" fill="#00f"/></svg>
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("engine-tests-").FullName;

    public IconTests()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "icons/money"));
        File.WriteAllText(Path.Combine(_folder, "icons/money/Coin.svg"), Coin);
        File.WriteAllText(Path.Combine(_folder, "icons/Large.svg"), """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 300"/>""");
        File.WriteAllText(Path.Combine(_folder, "icons/Broken.svg"), "<svg width='4'>");
    }

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void An_icon_tells_size_borders_and_pivot_without_a_window()
    {
        using var host = new HeadlessHost(new HostSettings("", [_folder], _folder));
        var coin = Engine.Assets.Load<Sprite>("Coin")!;
        Assert.Equal((new Vector2(40, 20), new Vector4(1, 2, 3, 4), new Vector2(0.25f, 1)), (coin.Size, coin.Border, coin.Pivot));
        var large = Engine.Assets.Load<Sprite>("Large")!;
        // Without a width and height the size comes from the viewBox, and without a pivot the
        // middle is taken.
        Assert.Equal((new Vector2(600, 300), new Vector2(0.5f)), (large.Size, large.Pivot));
        Assert.Same(coin, Engine.Assets.Load<Sprite>("Coin"));
        Assert.Null(Engine.Assets.Load<Sprite>("Stone"));
        host.Expect("icons/Broken.svg");
        // A file that cannot be read gives null, as a missing one does, but also a log entry that
        // names it.
        Assert.Null(Engine.Assets.Load<Sprite>("Broken"));
    }

    [Fact]
    public void Small_icons_share_a_picture_and_show_their_own_part_of_it()
    {
        using var host = new HeadlessHost(new HostSettings("", [_folder], _folder));
        var coin = Engine.Assets.Load<Sprite>("Coin")!;
        var pixels = coin.Texture.GetPixels();
        // Turns a place within the icon, 0 to 1 each way, into an index into the pixels of the
        // whole page. v counts upwards: 0.75 finds the blue that the SVG has in its upper half.
        Color32 At(float u, float v) => pixels[(int)((coin.UvRect.Y + v * coin.UvRect.Height) * coin.Texture.Height) * coin.Texture.Width
            + (int)((coin.UvRect.X + u * coin.UvRect.Width) * coin.Texture.Width)];
        Assert.Equal([new Color32(255, 0, 0), new Color32(0, 0, 255), new Color32(0, 0, 0, 0)], new[] { At(0.25f, 0.25f), At(0.75f, 0.75f), At(0.75f, 0.1f) });
        Assert.True(coin.Texture.Width > 40);

        var page = (IconPage)coin.Texture;
        // A copy, so that later changes to the page cannot alter what it is compared with.
        var drawn = page.Pixels.ToArray();
        page.IsChanged = false;
        Engine.Assets.ReleaseUnused();
        Assert.Equal(drawn, page.Pixels.ToArray());
        // The coin is still in use, so neither the release nor packing the page again may move or
        // wipe its pixels.
        Assert.True(page.PackAfter(seconds: 0));
        Assert.Equal(drawn, page.Pixels.ToArray());
        // Loaded as a texture, the icon has its own width of 40 and not that of the shared page.
        Assert.Equal(40, Engine.Assets.Load<Texture>("Coin")!.Width);
    }
}
