/*
 * Fills one prepared scene with either all icons or all portraits of units and saves it. Icons are
 * found by their files and appear in a large and a small grid; units come from the loaded assets
 * and use the large grid alone. A new icon or unit thus joins its picture without a change here.
 */
using System.IO;
using Engine.Rendering;
using Engine.Ui;
using UI.LevelUI;

namespace Larkmere.Tests.Pictures;

/// <summary>All icons beside one another, large and as small as they stand in texts.</summary>
public class IconSheet : PictureFixture
{
    [ScreenFact]
    public void Every_icon_is_known_at_a_glance() => Play("IconSheet", 1600, 900, host =>
    {
        var (large, small) = (host.Find("Sheet/Large")!.Transform, host.Find("Sheet/Small")!.Transform);
        // Sorted, because the file system promises no order and the sheet should look the same on
        // each run.
        foreach (var file in Directory.GetFiles(Path.Combine(GameContent.Folder, "icons"), "Icon*.svg").Order())
        {
            // Assets are loaded by name without folder or extension.
            var icon = Assets.Load<Sprite>(Path.GetFileNameWithoutExtension(file));
            new SceneObject("Icon", large).Add<Image>().Sprite = icon;
            new SceneObject("Icon", small).Add<Image>().Sprite = icon;
        }
        host.Step(2);
        Save(host, "icons");
    });

    [ScreenFact]
    public void Every_unit_is_known_by_its_portrait() => Play("IconSheet", 1600, 900, host =>
    {
        // Portraits need more room than icons, so the cells are enlarged before any are added.
        host.Find("Sheet/Large")!.Transform.Require<GridLayout>().CellSize = new Vector2(130, 130);
        var units = new List<BaseUnitPreset>();
        Assets.GetAll(units);
        foreach (var unit in units)
        {
            var portrait = new SceneObject("Portrait", host.Find("Sheet/Large")!.Transform);
            portrait.Add<RawImage>();
            portrait.Add<UnitPortrait>().Show(unit, new Color(0.24f, 0.55f, 1));
        }
        // Frames pass before the picture so that the grid can be laid out.
        host.Step(2);
        Save(host, "portraits");
    });
}
