/*
 * Compares two accounts of the same canvas after each round of random changes. Expected walks the
 * tree and builds each visible graphic from scratch, while Drawn reads the meshes that the canvas
 * keeps up to date between steps. Both describe vertices as text and sort them, because joining
 * may reorder them; the comparison therefore covers which vertices exist, not what lies on top.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

/// <summary>Lets elements come, go, move and change at random: what is drawn must always be what stands there.</summary>
public sealed class CanvasLifeTests : UiFixture
{
    /// <summary>
    /// Holds the graphics that still exist, and is the pool from which the next change picks.
    /// </summary>
    private readonly List<Graphic> _graphics = [];
    private readonly Texture[] _textures = [new(4, 4), new(4, 4)];
    private Random _random = new();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Merged_pieces_never_keep_an_older_state(int seed)
    {
        // A fixed seed replays the same changes, so a failing step can be reached again.
        _random = new Random(seed);
        for (var step = 0; step < 400; step++)
        {
            // Next(4) gives 0 to 3 and the loop runs down to 0, so one to four changes fall into
            // the same step and can affect each other.
            for (var i = _random.Next(4); i >= 0; i--)
                ChangeSomething();
            Host.Step();
            var (expected, drawn) = (Expected(), Drawn());
            Assert.True(expected.SequenceEqual(drawn), $"After step {step} {expected.Except(drawn).Count()} vertices are missing and {drawn.Except(expected).Count()} are old.");
        }
    }

    private void ChangeSomething()
    {
        var graphic = _graphics.Count == 0 ? null : _graphics[_random.Next(_graphics.Count)];
        // With no graphic the only possible number is 0, which adds one. The other cases can thus
        // rely on graphic not being null.
        switch (_random.Next(graphic == null ? 1 : 12))
        {
            case 0 or 1:
                Add(graphic);
                break;
            case 2:
                EngineObject.Destroy(graphic!.SceneObject);
                // Destroying an object takes its children along, so all that are gone are swept
                // out, not just the one picked.
                _graphics.RemoveAll(g => !g.Exists());
                break;
            case 3:
                graphic!.SceneObject.SetActive(!graphic.SceneObject.ActiveSelf);
                break;
            case 4:
                graphic!.IsEnabled = !graphic.IsEnabled;
                break;
            case 5:
                graphic!.Transform.SiblingIndex = _random.Next(5);
                break;
            case 6:
                var parent = _graphics[_random.Next(_graphics.Count)].Transform;
                // Putting a transform under something below itself would close the tree into a
                // ring, so such a pick is passed over.
                if (!parent.IsBelow(graphic!.Transform))
                    graphic.Transform.SetParent(parent, false);
                break;
            case 7:
                // The alpha becomes 0, 0.5 or 1, so whole branches also vanish and return.
                graphic!.GetOrAdd<CanvasGroup>().Alpha = _random.Next(3) / 2f;
                break;
            // The guards let an 8 for any other kind of graphic, such as a Panel, fall to the
            // default case, which moves it.
            case 8 when graphic is Text text:
                text.Value = new string('m', _random.Next(8));
                break;
            case 8 when graphic is RawImage image:
                // With two textures a change can both join draw items and split them.
                image.Texture = _textures[_random.Next(2)];
                break;
            case 9:
                graphic!.Color = new Color(_random.NextSingle(), 0, 0);
                break;
            default:
                graphic!.RectTransform.AnchoredPosition = new Vector2(_random.Next(-300, 300), _random.Next(-300, 300));
                break;
        }
    }

    private void Add(Graphic? parent)
    {
        // About half of the new graphics go below the picked one, so the tree grows in depth as
        // well as in width.
        var under = _random.Next(2) == 0 ? parent?.Transform : null;
        Graphic added = _random.Next(3) switch { 0 => New<Text>(under), 1 => New<Panel>(under), _ => New<RawImage>(under) };
        if (added is Text text)
            text.Value = "m";
        _graphics.Add(added);
    }

    private List<string> Expected()
    {
        var all = new List<string>();
        Collect(Canvas.Transform, 1, all);
        // Ordinal sorting compares plain character codes, and Drawn uses it too, so equal sets
        // give equal sequences.
        all.Sort(StringComparer.Ordinal);
        return all;
    }

    private void Collect(Transform place, float fade, List<string> into)
    {
        // Leaving here cuts off everything below, which is why ActiveSelf suffices without a look
        // at the parents.
        if (!place.SceneObject.ActiveSelf)
            return;
        // A missing group counts as 1. The product is handed down, so groups inside each other
        // multiply.
        fade *= place.Get<CanvasGroup>()?.Alpha ?? 1;
        // A disabled graphic adds nothing itself, but its children are still visited below.
        if (fade > 0 && place.Get<Graphic>() is { IsEnabled: true } graphic)
        {
            var builder = new VertexBuilder();
            graphic.Build(builder);
            // Vertices are built around the element's own origin, while the meshes hold them in
            // the space of the canvas.
            var matrix = place.MatrixIn(Canvas.Transform);
            for (var i = 0; i < builder.Count; i++)
                into.Add(Describe(Vector3.Transform(builder.Get(i).Position, matrix), builder.Get(i).Color.R, builder.Get(i).Color.A * fade));
        }
        for (var i = 0; i < place.ChildCount; i++)
            Collect(place.Child(i), fade, into);
    }

    private List<string> Drawn()
    {
        var all = new List<string>();
        List<Vector3> positions = [];
        List<Color32> colors = [];
        foreach (var item in Host.DrawList(Camera))
        {
            item.Mesh.GetVertices(positions);
            item.Mesh.GetColors(colors);
            // The same index stands for the same vertex in both lists.
            for (var i = 0; i < positions.Count; i++)
                all.Add(Describe(positions[i], colors[i].R, colors[i].A));
        }
        all.Sort(StringComparer.Ordinal);
        return all;
    }

    /// <summary>Alpha in coarse steps: it is rounded once more on its way into a mesh.</summary>
    private static string Describe(Vector3 position, byte red, float alpha) => $"{position.X:0.0} {position.Y:0.0} {red} {MathF.Round(alpha / 16)}";
}
