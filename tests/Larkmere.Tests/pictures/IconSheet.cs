/*
 * Fills the two containers of a sheet scene with the icons found in the content folder and saves
 * them as one picture.
 */
using System.IO;
using Engine.Rendering;
using Engine.Tests;
using Engine.Ui;

namespace Larkmere.Tests.Pictures;

/// <summary>All icons beside one another, large and as small as they stand in texts.</summary>
public class IconSheet : PictureFixture
{
    [ScreenFact]
    public void Every_icon_is_known_at_a_glance() => Play("IconSheet", 1600, 900, host =>
    {
        var (large, small) = (host.Find("Sheet/Large")!.Transform, host.Find("Sheet/Small")!.Transform);
        // Read from the folder, so a new icon turns up without a change here; sorting keeps each
        // in its place from run to run.
        foreach (var file in Directory.GetFiles(Path.Combine(GameContent.Folder, "icons"), "Icon*.svg").Order())
        {
            var icon = Assets.Load<Sprite>(Path.GetFileNameWithoutExtension(file));
            new SceneObject("Icon", large).Add<Image>().Sprite = icon;
            new SceneObject("Icon", small).Add<Image>().Sprite = icon;
        }
        host.Step(2);
        Save(host, "icons");
    });
}
