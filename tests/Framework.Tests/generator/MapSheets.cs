/*
 * Draws 32 previews of one map generator, with the seeds 1 to 32, onto a single sheet and writes
 * it as a PNG for people to look at. The test computes where each picture goes, Paste copies it
 * into the sheet's pixel array, and Folder says where the file is put. What is asserted is just
 * that each preview exists, so the look of the maps has to be judged from the file.
 */
using System.IO;
using System.Runtime.CompilerServices;
using Engine.Rendering;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;
using Xunit;

namespace Larkmere.Tests.Generator;

/// <summary>Sheets of maps that are judged by eye, under artifacts/pictures.</summary>
public class MapSheets : GameFixture
{
    private const int Columns = 8;
    private const int Rows = 4;
    private const int Gap = 6;

    [Theory]
    [InlineData("GeneratorVale", 12, 2, "BiomeMeadow,BiomeMeadow,BiomeMeadow,BiomeHeath")]
    [InlineData("GeneratorVale", 18, 3, "BiomeMeadow,BiomeMeadow,BiomeMeadow,BiomeDunes")]
    [InlineData("GeneratorCoast", 18, 3, "BiomeMeadow,BiomeMeadow,BiomeHeath,BiomeHeath")]
    [InlineData("GeneratorIsles", 18, 3, "BiomeMeadow,BiomeMeadow,BiomeDunes,BiomeDunes")]
    [InlineData("GeneratorClassic", 20, 4, "BiomeMeadow,BiomeDunes,BiomeHeath,BiomeFrost")]
    [InlineData("GeneratorClassic", 40, 7, "BiomeMeadow,BiomeDunes,BiomeHeath,BiomeFrost")]
    public void Maps_are_drawn_side_by_side(string name, int side, int players, string biomes)
    {
        var generator = TestMaps.For(name, players);
        generator.GetNode<BiomeSettingsNode>()!.SetBiomes([.. biomes.Split(',').Select(biome => Assets.Load<BiomeTilePreset>(biome)!)]);
        var cell = TextureColorData.GetHexMapSize(new Size(side, side));
        var sheet = new Texture(Columns * (cell.Width + Gap), Rows * (cell.Height + Gap));
        var pixels = sheet.GetPixels();
        // The background is laid first, because the gaps and the see-through pixels of the
        // pictures are left as they are by Paste.
        Array.Fill(pixels, new Color32(31, 44, 67));
        Texture? picture = null;
        for (var i = 0; i < Columns * Rows; i++)
        {
            // The last picture is handed back in to be drawn on again, which works because its
            // pixels are already pasted by then.
            picture = generator.GenerateMapPreview(side, side, i + 1, "Map", null, picture);
            Assert.NotNull(picture);
            // Row 0 of the pixels is the bottom one, so the rows are counted down to put seed 1 at
            // the top left. For i = 9 the column is 1 and the row from below is 4 - 1 - 1 = 2.
            Paste(picture, pixels, sheet.Width, i % Columns * (cell.Width + Gap), (Rows - 1 - i / Columns) * (cell.Height + Gap));
        }
        sheet.SetPixels(pixels);
        Directory.CreateDirectory(Folder());
        File.WriteAllBytes(Path.Combine(Folder(), $"maps-{name}-{side}-{players}.png"), sheet.ToPng());
    }

    /// <summary>
    /// Fully transparent pixels are skipped and the others become opaque. The target is not checked
    /// against the width, so a picture that is too wide would run on into the next pixel row.
    /// </summary>
    private static void Paste(Texture picture, Color32[] pixels, int width, int left, int bottom)
    {
        var source = picture.GetPixels();
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                if (source[x + y * picture.Width] is { A: > 0 } colour)
                    pixels[left + x + (bottom + y) * width] = colour with { A = 255 };
    }

    /// <summary>
    /// The compiler fills in the path of the calling source file, so the folder hangs on the source
    /// tree and not on the working directory.
    /// </summary>
    private static string Folder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "../../../artifacts/pictures");
}
