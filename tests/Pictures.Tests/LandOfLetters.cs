/*
 * Turns rows of letters into a land of six-sided tiles when the component is created. WhenCreated
 * walks the rows from top to bottom, PlaceOf turns column and row into a place on the ground, and
 * Build sets the tile and what stands on it, with Plant for trees. All of them place models
 * through Add, as children of this object. They share one random generator, so a change in the
 * order or number of draws changes everything built after it.
 */
using Engine.Rendering;
using UI.LevelUI;

namespace Larkmere.Tests.Pictures;

/// <summary>Builds a piece of land from rows of letters, with the models that the game uses.</summary>
public sealed class LandOfLetters : Component
{
    /// <summary>
    /// Spacing of hexagons with a side of 3: columns stand 1.5 * 3 apart, cells within a column 3 *
    /// √3. Step is the height of one level of ground.
    /// </summary>
    private const float Column = 4.5f, Row = 5.196f, Step = 0.4f;

    /// <summary>
    /// The fixed seed gives the same land in each run, so pictures can be compared.
    /// </summary>
    private readonly Random _random = new(7);
    /// <summary>Neighbouring meadows differ a little.</summary>
    private readonly Material[] _meadows = [new("Lit"), new("Lit") { Color = new(0.93f, 0.97f, 0.93f) }, new("Lit") { Color = new(0.87f, 0.92f, 0.88f) }];

    /// <summary>
    /// m mountains, h hills, . meadow, t some trees, f forest, s dunes, ~ shallows, # deep water, B and R a town of the
    /// blue and the red player, b and r their swordsmen.
    /// </summary>
    [Authored] public List<string> Rows { get; set; } = [];
    [Authored] public Color Blue { get; set; }
    [Authored] public Color Red { get; set; }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        for (var row = 0; row < Rows.Count; row++)
            for (var column = 0; column < Rows[row].Length; column++)
                Build(Rows[row][column], PlaceOf(column, row));
    }

    /// <summary>
    /// Centres the land by the length of the first row, and moves odd columns half a cell back.
    /// With four rows of five letters, column 0 of row 0 lies at x = -9, z = 10.392, and column 1
    /// at x = -4.5, z = 7.794.
    /// </summary>
    private Vector3 PlaceOf(int column, int row) =>
        new((column - (Rows[0].Length - 1) / 2f) * Column, 0, (Rows.Count / 2 - row - column % 2 * 0.5f) * Row);

    private void Build(char letter, Vector3 place)
    {
        // Letters for trees, towns and swordsmen fall to the last case and stand on plain ground,
        // as does any letter not known here.
        var (tile, level) = letter switch
        {
            'm' => ("TerrainMountains", 4),
            'h' => ("TerrainHills", 3),
            's' => ("BiomeDunes", 1),
            '~' => ("TerrainShallows", 0),
            '#' => ("TerrainDeep", 0),
            _ => ("TerrainPlain", 2),
        };
        // Raised before anything is added, so that trees, towns and units stand on the tile;
        // mountains lie at 4 * 0.4 = 1.6. Turns by multiples of 60 degrees keep the six sides in
        // line with the neighbours.
        place.Y = level * Step;
        var ground = Add(tile, place, 60 * _random.Next(6));
        if (tile == "TerrainPlain")
            ground.Require<Renderer>().SharedMaterial = _meadows[letter == 'f' ? 2 : _random.Next(2)];
        if (letter is 't' or 'f')
            Plant(letter == 'f' ? 7 : 3, place);
        if (letter is 'B' or 'R')
            Add("CityVale3", place, 0, letter == 'B' ? Blue : Red);
        if (letter is 'b' or 'r')
            Add("UnitSwordsman", place, 160, letter == 'b' ? Blue : Red);
    }

    private void Plant(int trees, Vector3 place)
    {
        var turn = _random.NextSingle() * 360;
        for (var i = 0; i < trees; i++)
        {
            // Of seven trees the first stands near the middle and the other six form a ring, 60
            // degrees apart. Three trees have no middle one and stand 70 degrees apart, to one
            // side. Up to 20 degrees of chance are added to each.
            var distance = i == 0 && trees > 3 ? 0.2f : 1.5f + _random.NextSingle() * 0.4f;
            var (sin, cos) = MathF.SinCos((turn + i * (trees > 3 ? 60 : 70) + _random.NextSingle() * 20) * MathF.PI / 180);
            var tree = Add("TreesMeadow", place + new Vector3(cos, 0, sin) * distance, _random.Next(360));
            var (width, height) = (1 + _random.NextSingle() * 0.3f, 0.95f + _random.NextSingle() * 0.4f);
            tree.Transform.LocalScale = new Vector3(width, height, width);
        }
    }

    private SceneObject Add(string model, Vector3 place, float heading, Color? owner = null)
    {
        var made = Copy(Assets.Load<SceneObject>("models/" + model)!, place, Maths.Euler(0, heading, 0), Transform);
        // Without an owner the model keeps its own colours, as terrain and trees do.
        if (owner is { } color)
            OwnerColor.Put(made, color);
        return made;
    }
}
