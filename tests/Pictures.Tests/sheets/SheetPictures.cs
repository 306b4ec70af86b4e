/*
 * Draws four contact sheets: models, movements, particles and signs of effects. Each test gathers
 * its names and hands Draw the number of cells with a function that fills them; Draw sizes the
 * picture, makes the sheet, runs that function and saves. Where age matters, the function also
 * gets a way to step the game. Models, particles and signs are read from their folders, while the
 * movements are a fixed list.
 */
using System.IO;
using Engine.Animation;

namespace Larkmere.Tests.Pictures;

/// <summary>Shows authors all that they have made, at a glance.</summary>
public class SheetPictures : PictureFixture
{
    private const int Columns = 8;

    [ScreenFact]
    public void All_models_stand_on_one_sheet()
    {
        var names = Names("models");
        Draw("models", names.Length, (sheet, _) =>
        {
            for (var i = 0; i < names.Length; i++)
                sheet.Show(i, "models/" + names[i], names[i], names[i].StartsWith("Unit", StringComparison.Ordinal) || names[i].StartsWith("Animal", StringComparison.Ordinal) ? 155 : 0);
        });
    }

    [ScreenFact]
    public void All_movements_of_a_figure_are_seen_in_steps()
    {
        string[] clips = ["Idle3", "Walk", "Attack1", "Attack2", "Attack3", "Hit1", "Hit2", "Hit3", "Defend", "Taunt", "Boost", "Death"];
        Draw("movements", clips.Length * Columns, (sheet, _) =>
        {
            for (var i = 0; i < clips.Length * Columns; i++)
            {
                var clip = Assets.Load<Clip>("Clip" + clips[i / Columns])!;
                var figure = sheet.Show(i, "models/UnitSwordsman", clips[i / Columns], 120);
                // The animator is switched off so that it does not pose the figure against the
                // clip player.
                figure.Require<Animator>().IsEnabled = false;
                var player = figure.Add<ClipPlayer>();
                player.Add(clip, clip.AssetName);
                player.Play(clip.AssetName);
                // Spreads a row evenly over the clip, with both ends included: column 0 is at the
                // start, column 3 at three sevenths and column 7 at the full length.
                player[clip.AssetName]!.Time = clip.Length * (i % Columns) / (Columns - 1);
            }
        });
    }

    [ScreenFact]
    public void All_particles_are_seen_from_their_start_to_their_end()
    {
        var names = Names("particles");
        Draw("particles", names.Length * Columns, (sheet, step) =>
        {
            // The oldest column is made first and keeps ageing while the others follow. In the
            // end, column 7 has lived 56 frames and column 0 only 7.
            for (var age = Columns - 1; age >= 0; age--)
            {
                for (var row = 0; row < names.Length; row++)
                    sheet.Show(row * Columns + age, "particles/" + names[row], names[row]);
                step(7);
            }
        });
    }

    [ScreenFact]
    public void All_signs_of_effects_are_seen_on_a_unit()
    {
        var names = Names("status");
        Draw("status", names.Length, (sheet, _) =>
        {
            for (var i = 0; i < names.Length; i++)
                EngineObject.Copy(Assets.Load<SceneObject>("status/" + names[i])!, sheet.Show(i, "models/UnitSwordsman", names[i], 155).Transform);
        });
    }

    private static void Draw(string name, int cells, Action<ContactSheet, Action<int>> fill)
    {
        // Rounds up, so a row that is only partly filled still gets its space: 9 cells give 2
        // rows.
        var rows = (cells + Columns - 1) / Columns;
        Play("", Columns * ContactSheet.Width, rows * ContactSheet.Height, host =>
        {
            fill(new ContactSheet(Columns, rows), host.Step);
            Save(host, name);
        });
    }

    private static string[] Names(string folder) =>
        [.. Directory.GetFiles(Path.Combine(GameContent.Folder, "templates", folder), "*.xml").Select(file => Path.GetFileNameWithoutExtension(file)).Order()];
}
