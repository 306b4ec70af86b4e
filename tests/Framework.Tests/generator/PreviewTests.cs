/*
 * Checks the preview of a map from its pixels up to the menu that shows it. One test draws two
 * cells and compares the picture number by number. The other copies the menu declared in the
 * constructor, presses its button and follows the texture and the scale of the image through new
 * input, disposal and wrong input. The order of the presses matters there, since each one starts
 * from the texture that the last one left.
 */
using Engine.Ui;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Tavu.TurnBasedGame.Map.NodeGenerator.Utils;
using Xunit;

namespace Larkmere.Tests.Generator;

public class PreviewTests : ContentFixture
{
    /// <summary>
    /// The inputs, the loader and the image are found through the names after the # signs, so
    /// renaming an object here means changing its references as well.
    /// </summary>
    public PreviewTests() : base(GameContent.Folder, "templates/MapMenu.xml", """
        <object name="MapMenu" rect="center 0 0 400 300">
          <RawImage/><MapPreviewLoader DestRawImage="#MapMenu" ID="Map"/>
          <object name="Seed"><InputField Value="12"/></object>
          <object name="Width"><InputField Value="10"/></object>
          <object name="Height"><InputField Value="20"/></object>
          <object name="Show"><Button/><ShowMapPreview NodeMapGenerator="GeneratorVale" MapPreviewLoader="#MapMenu" SeedInput="#Seed" WidthInput="#Width" HeightInput="#Height"/></object>
        </object>
        """) { }

    [Fact]
    public void Cells_are_drawn_as_hexagons_with_darker_lower_edges()
    {
        // A base colour of zeros lets the pixels outside the hexagons read as 0 in the drawing
        // below.
        var picture = new TextureColorData(new Size(2, 1), HexGridType.even_q, [new(100, 0, 0), new(200, 0, 0)]) { BaseColor = default };
        string[] expected =
        [
            "  0   0   0   0   0 200 200 200   0",
            "  0   0   0   0 200 200 200 200 200",
            "  0 100 100 100 180 200 200 200 180",
            "100 100 100 100 100 160 160 160   0",
            " 90 100 100 100  90   0   0   0   0",
            "  0  80  80  80   0   0   0   0   0",
        ];
        var pixels = picture.GetHexColors(shadow: true);
        // Pixel row 0 is the lowest, so the rows are reversed to read like a picture. Shadows take
        // the lower corners to 0.9 and the lowest edge to 0.8 of the colour, turning 200 into 180
        // and 160.
        Assert.Equal(expected, Enumerable.Range(0, 6).Reverse().Select(row => string.Join(' ', Enumerable.Range(0, 9).Select(column => $"{pixels[column + row * 9].R,3}"))));
    }

    [Fact]
    public void A_press_of_a_button_shows_the_map_for_the_numbers_beside_it()
    {
        var menu = EngineObject.Copy(Assets.Load<SceneObject>("MapMenu")!);
        var (image, loader, button) = (menu.Require<RawImage>(), menu.Require<MapPreviewLoader>(), menu.GetBelow<Button>()!);
        button.Clicked.Invoke();

        // Nothing waits after the press, so the preview has to be finished when Invoke returns.
        Assert.True(loader.PreviewShown);
        // Each column adds 4 pixels and one more closes the row: 4 * 10 + 1 = 41. In height it is
        // 4 * 20 + 2 = 82.
        Assert.Equal((41, 82), (image.Texture!.Width, image.Texture.Height));
        // The map is half as wide as it is high, so x shrinks to 0.5 and the longer side stays at
        // 1.
        Assert.Equal(new Vector3(0.5f, 1, 0), menu.Transform.LocalScale);
        var first = image.Texture;

        menu.Transform.FindChild("Width")!.Require<InputField>().Value = "40";
        button.Clicked.Invoke();
        // The texture is kept and resized, so whoever holds it sees the new width of 4 * 40 + 1 =
        // 161.
        Assert.Same(first, image.Texture);
        Assert.Equal(161, first.Width);
        Assert.Equal(1, menu.Transform.LocalScale.X);

        loader.DisposePreview();
        Assert.Null(image.Texture);
        // After disposal the next press has to make a texture anew, as there is none left to
        // resize.
        button.Clicked.Invoke();
        Assert.True(image.Texture.Exists() && loader.PreviewShown);

        menu.Transform.FindChild("Width")!.Require<InputField>().Value = "wide";
        Host.Expect("No map can be shown for width 'wide'");
        button.Clicked.Invoke();
    }
}
