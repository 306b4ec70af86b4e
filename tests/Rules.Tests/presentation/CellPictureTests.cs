/*
 * Checks how single map cells are drawn and picked, as objects of their own or as pieces merged
 * into shared meshes, for land and for fog. The constructor loads a generated world, shows it to
 * observer -1 and chooses one plain cell amid plain neighbours, which Show then drives from state
 * to state. Merged and MergedFog count the pieces in the two mergers, and tests compare the counts
 * before and after a change. Other tests cast rays along a fixed slanted view to learn which cell
 * a tap finds, or let the spiral reveal run and inspect what it leaves. Changes become visible as
 * the host steps, so a step belongs between an action and its check.
 */
using Engine.Rendering;
using Larkmere.Tests.World;
using Map.Presentation;
using Tavu.Render.MeshMerge;
using Tavu.TurnBasedGame.Map.Graphics;
using Xunit;
using static Map.Presentation.HexCellGraphic;

namespace Larkmere.Tests.Presentation;

/// <summary>Land and fog of single cells: merged where they rest, objects of their own where they move.</summary>
public class CellPictureTests : WorldFixture
{
    private readonly GameWorld _world;
    private readonly HexCell _cell;
    private readonly HexCellGraphic _graphic;

    public CellPictureTests()
    {
        _world = GeneratedMatch.Load(GeneratedMatch.Create("match", "GeneratorVale", 14, 2));
        // For observer -1 the land lies open: the wave tests expect every cell to end as
        // RevealedMerged after this call.
        _world.SetObserver(-1);
        Host.Step();
        // Six neighbours are counted before their terrain is read, so IsPlain never gets a null.
        // Equal terrain all round also means that no side of the cell is exposed, which lets the
        // state test expect exactly one merged piece.
        _cell = _world.Cells.First(cell => cell.Neighbors!.Count(neighbour => neighbour != null) == 6 && cell.Neighbors!.All(neighbour => IsPlain(neighbour!)) && IsPlain(cell));
        _graphic = (HexCellGraphic)_cell.Graphics!;
    }

    /// <summary>
    /// Counted anew at each read, so a test that wants to compare must keep the earlier number in a
    /// local.
    /// </summary>
    private int Merged => PiecesOf(_world.WorldGraphics.TerrainMeshMerger);
    private int MergedFog => PiecesOf(_world.WorldGraphics.ShadowMeshMerger);

    /// <summary>
    /// Pairs every state but Undefined with every other and with itself, in both directions: n
    /// states give n × n cases. Pairs of equal states check that setting a state twice adds
    /// nothing.
    /// </summary>
    public static TheoryData<DisplayState, DisplayState> Changes()
    {
        var changes = new TheoryData<DisplayState, DisplayState>();
        var states = Enum.GetValues<DisplayState>().Where(state => state != DisplayState.Undefined).ToList();
        foreach (var from in states)
            foreach (var to in states)
                changes.Add(from, to);
        return changes;
    }

    [Theory]
    [MemberData(nameof(Changes))]
    public void Whatever_was_seen_before_only_what_should_be_seen_is_there(DisplayState from, DisplayState to)
    {
        // A hidden cell adds nothing to either merger, so the counts taken here are the baseline,
        // and the end may differ from them by 0 or 1.
        Show(DisplayState.Hidden);
        var (land, fog) = (Merged, MergedFog);
        Show(from);
        Show(to);
        // Clouds take their time to leave.
        Host.StepSeconds(0.6f);

        Assert.Equal(to, _graphic.State);
        // Only the unmerged states own objects: Revealed has a top, six sides and six columns,
        // Shadow has a cloud. In all other states these must be gone, or the cell would be drawn
        // twice.
        Assert.Equal(to == DisplayState.Revealed, _graphic.TerrainTop != null);
        Assert.Equal(to == DisplayState.Revealed ? 6 : 0, _graphic.Sides.Count(side => side != null));
        Assert.Equal(to == DisplayState.Revealed ? 6 : 0, _graphic.Columns.Count(column => column != null));
        Assert.Equal(to == DisplayState.Shadow, _graphic.CellShadow != null);
        // The neighbours rest at the same height and cover all sides.
        Assert.Equal(land + (to == DisplayState.RevealedMerged ? 1 : 0), Merged);
        Assert.Equal(fog + (to == DisplayState.ShadowMerged ? 1 : 0), MergedFog);
    }

    [Fact]
    public void Nothing_sticks_out_of_a_cloud_that_still_lies_there()
    {
        var cell = _world.Cells.First(cell => cell.ContainsMapEntity<Forest>());
        var forest = cell.GetMapEntityOnCell<Forest>()!;
        var own = _world.CreateNewUnit(GeneratedMatch.Unit("Swordsman"), cell, _world.Players[1], Direction.S);
        _world.WorldGraphics.Observer = 1;
        _world.WorldGraphics.CoverMap();
        Host.Step();
        Assert.False(forest.IsGraphicVisible());
        // The shadow flag changes silently and the second call notifies, so that listeners hear of
        // the change when both flags are already set.
        cell.SetShadowState(false, notify: false);
        cell.SetRevealedState(true, notify: true);
        Host.Step();
        // One step after the reveal the cell counts as revealed while forest and unit are still
        // kept out of sight. A second later, with the cloud gone, both must show.
        Assert.Equal((true, false, false), (cell.IsRevealed, forest.IsGraphicVisible(), own.IsGraphicVisible()));
        Host.StepSeconds(1);
        Assert.True(forest.IsGraphicVisible() && own.IsGraphicVisible());
    }

    [Fact]
    public void A_tap_finds_the_cell_that_is_seen_there_on_summits_and_on_the_water()
    {
        // The view goes down and towards positive Z at 45 degrees, so whatever stands high hides
        // land further north.
        var fromCamera = Vector3.Normalize(new Vector3(0, -1, 1));
        foreach (var cell in _world.Cells)
        {
            // The near rim of water is seen only where more water lies before it.
            var isRimSeen = IsWater(cell) && cell.GetNeighborInDirection(Direction.S) is { } south && IsWater(south);
            // On water with more water to its south the ray aims at the near rim, 2.5 towards the
            // viewer and 0.78 below the cell's position. Elsewhere the rim could be hidden by the
            // southern neighbour, so the highest point is taken.
            var target = cell.Transform.Position + (isRimSeen ? new Vector3(0, -0.78f, -2.5f) : HighestPoint(cell));
            Assert.True(Physics.RayCast(new Ray(target - fromCamera * 40, fromCamera), out var hit));
            Assert.Same(cell, hit.Collider.Get<HexCell>());
        }
    }

    [Fact]
    public void A_whole_map_is_drawn_in_few_calls()
    {
        var camera = new SceneObject("Camera") { Transform = { Position = new Vector3(32, 60, -20), Rotation = Maths.Euler(45, 0, 0) } }.Add<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Far) = (true, 60, 300);
        var items = Host.DrawList(camera);
        // An item without instances still counts as one drawn thing. More than 300 things in fewer
        // than 150 items proves that instancing is at work.
        Assert.True(items.Sum(item => Math.Max(1, item.InstanceCount)) > 300);
        Assert.InRange(items.Count, 1, 149);
    }

    [Fact]
    public void A_cell_that_is_gone_leaves_nothing_behind()
    {
        // At rest the cell is one piece of the merged land, so destroying it must lower the count
        // by exactly one once the meshes are rebuilt.
        var pieces = Merged;
        EngineObject.Destroy(_cell.SceneObject);
        Host.Step(2);
        Assert.Equal(pieces - 1, Merged);
    }

    [Fact]
    public void The_opening_wave_hides_everything_until_its_turn_and_merges_it_in_the_end()
    {
        Assert.True(_world.TryGetAnyPlayerCity(1, out HexCity? city));
        _world.SpiralReveal(((HexCell)city.BaseCell!).CubeCoord, HexGridType.even_q, 1);
        // Both lists are filled at once and keep the same graphics to the end. A query evaluated
        // later would find none of them, since their states turn into the merged ones.
        var land = Graphics(DisplayState.Revealed);
        var fog = Graphics(DisplayState.Shadow);
        Assert.True(land.Count > 5 && fog.Count > 5);
        // Before its turn, land waits as an inactive object and fog as a cloud of scale zero.
        Assert.All(land, graphic => Assert.False(graphic.SceneObject.Active));
        Assert.All(fog, graphic => Assert.Equal(Vector3.Zero, graphic.CellShadow!.Transform.LocalScale));

        AGame.RegisterService(_world.MapSequencer);
        Host.StepSeconds(3);
        Assert.All(land, graphic => Assert.Equal(DisplayState.RevealedMerged, graphic.State));
        Assert.All(fog, graphic => Assert.Equal(DisplayState.ShadowMerged, graphic.State));
        Assert.All(land, graphic => Assert.Equal((true, 0f, false), (graphic.SceneObject.Active, graphic.Transform.LocalPosition.Y, graphic.IsAnimatingReveal)));
        Assert.True(city.IsGraphicVisible());
    }

    [Theory]
    [InlineData(0.02f)]
    [InlineData(0.4f)]
    [InlineData(1.2f)]
    public void Whoever_looks_or_leaves_while_the_wave_runs_finds_everything_in_order(float seconds)
    {
        AGame.RegisterService(_world.MapSequencer);
        Assert.True(_world.TryGetAnyPlayerCity(1, out HexCity? city));
        var center = ((HexCell)city.BaseCell!).CubeCoord;
        _world.SpiralReveal(center, HexGridType.even_q, 1);
        Host.StepSeconds(seconds);
        // The change of observer falls into the running wave, early, midway or late depending on
        // the case. It must still leave each cell merged, active and at height 0.
        _world.SetObserver(-1);
        Host.StepSeconds(3);
        Assert.All(_world.Cells, cell => Assert.Equal(DisplayState.RevealedMerged, ((HexCellGraphic)cell.Graphics!).State));
        Assert.All(_world.Cells, cell => Assert.Equal((true, 0f), (cell.Graphics!.SceneObject.Active, cell.Graphics.Transform.LocalPosition.Y)));

        _world.SpiralReveal(center, HexGridType.even_q, 1);
        Host.StepSeconds(seconds);
        // Unloading in the middle of a second wave must empty both mergers, and the two seconds
        // after it would expose steps of the wave that still add pieces.
        _world.UnloadWorld();
        Host.StepSeconds(2);
        Assert.Equal((0, 0), (Merged, MergedFog));
    }

    [Fact]
    public void A_tap_on_a_helmet_above_a_hill_finds_its_wearer_until_he_has_left()
    {
        // The hill must be empty and have plain land to its north, because a ray that misses the
        // helmet flies on and comes down there.
        var hill = _world.Cells.First(cell => CellGround.IsSteep(cell) && cell.MapEntityContainer is not { Count: > 0 } && cell.GetNeighborInDirection(Direction.N) is { } north && IsPlain(north));
        var unit = _world.CreateNewUnit(GeneratedMatch.Unit("Swordsman"), hill, _world.Players[1], Direction.S);
        // Clouds are higher than land: nothing of them may stay behind.
        _world.WorldGraphics.CoverMap();
        // Looking as player 1 and then as -1 makes clouds come and go over the hill before the
        // taps are tried.
        _world.SetObserver(1);
        _world.SetObserver(-1);
        Host.StepSeconds(2);
        var helmet = hill.GetUnitPosition() + new Vector3(0, 2.1f, 0);
        Assert.Same(hill, CellAt(helmet));
        // One unit higher the ray passes over the helmet and meets the northern neighbour. After
        // the unit is removed, the helmet's own height must give that neighbour too.
        Assert.Same(hill.GetNeighborInDirection(Direction.N), CellAt(helmet + new Vector3(0, 1, 0)));
        unit.RemoveFromGameWorld();
        Assert.Same(hill.GetNeighborInDirection(Direction.N), CellAt(helmet));
    }

    [Fact]
    public void Whoever_guards_a_city_on_a_hill_stands_on_the_ground_that_was_levelled_for_it()
    {
        var hill = _world.Cells.First(cell => CellGround.IsSteep(cell) && cell.MapEntityContainer is not { Count: > 0 });
        var guard = _world.CreateNewUnit(GeneratedMatch.Unit("Swordsman"), hill, _world.Players[1], Direction.S);
        // The guard first stands on the slope, at 0.8 to 0.9. Founding the city levels the ground,
        // and the guard must come down to 0 to 0.1 without being moved by the test.
        Assert.InRange(guard.Transform.Position.Y, 0.8f, 0.9f);

        _world.CreateNewCity(((HexPlayer)_world.Players[1]).CityPreset!, hill, 1, _world.Players[1], Direction.N);
        Host.StepSeconds(1);
        Assert.InRange(guard.Transform.Position.Y, 0, 0.1f);
    }

    /// <summary>
    /// Steps back 40 units along the view from the point that is seen, which is about 28.3 up and
    /// 28.3 south, and returns the cell of the first collider on the way. Null means that the ray
    /// hit nothing or that the collider belongs to no cell.
    /// </summary>
    private static HexCell? CellAt(Vector3 seen)
    {
        var fromCamera = Vector3.Normalize(new Vector3(0, -1, 1));
        return Physics.RayCast(new Ray(seen - fromCamera * 40, fromCamera), out var hit) ? hit.Collider.Get<HexCell>() : null;
    }

    [Fact]
    public void A_tap_on_a_tower_finds_its_city_and_one_beside_its_flag_the_land_behind()
    {
        var cell = _world.Cells.First(cell => IsPlain(cell) && cell.GetNeighborInDirection(Direction.N) is { } north && IsPlain(north) && cell.MapEntityContainer is not { Count: > 0 });
        var city = (HexCity)_world.CreateNewCity(((HexPlayer)_world.Players[1]).CityPreset!, cell, 1, _world.Players[1], Direction.N)!;
        city.SetLevel(2, notify: true);
        cell.Graphics!.UpdateState(false);
        var place = cell.Transform.Position;
        Assert.Same(cell, CellAt(place + new Vector3(0, 3.2f, 0.55f)));
        Assert.Same(cell, CellAt(place + new Vector3(-1.4f, 0.9f, -0.2f)));
        // A ray 0.7 to the side of the tower passes it at height 3.2 and falls as fast as it goes
        // north. It reaches the ground near Z 0.55 + 3.2 = 3.75, on the cell behind.
        foreach (var side in (float[])[-0.7f, 0.7f])
            Assert.Same(cell.GetNeighborInDirection(Direction.N), CellAt(place + new Vector3(side, 3.2f, 0.55f)));
    }

    private List<HexCellGraphic> Graphics(DisplayState state) =>
        [.. _world.Cells.Select(cell => (HexCellGraphic)cell.Graphics!).Where(graphic => graphic.State == state)];

    /// <summary>
    /// Splits a state into three flags: ShadowMerged is static, shadowed and not revealed, Revealed
    /// is only revealed, and Hidden is none of them. Only the last call notifies, so the graphic
    /// reacts once all three flags are set, and the step carries the change out.
    /// </summary>
    private void Show(DisplayState state)
    {
        _graphic.SetStaticState(state is DisplayState.RevealedMerged or DisplayState.ShadowMerged, update: false);
        _cell.SetShadowState(state is DisplayState.Shadow or DisplayState.ShadowMerged, notify: false);
        _cell.SetRevealedState(state is DisplayState.Revealed or DisplayState.RevealedMerged, notify: true);
        Host.Step();
    }

    private static bool IsWater(ABaseCell cell) => cell.Data.TerrainTilePreset!.UnitModelOffset.Y < 0;

    /// <summary>From the middle of the cell.</summary>
    private static Vector3 HighestPoint(HexCell cell)
    {
        // Level land and water have their surface at the model offset. Terrain that rises above it
        // needs the search through its mesh.
        if (cell.Data.TerrainTilePreset!.UnitModelOffset is { Y: <= 0 } level)
            return level;
        var vertices = new List<Vector3>();
        CellGround.GetModel(cell)!.Get<MeshFilter>()!.SharedMesh!.GetVertices(vertices);
        // The highest vertex is turned by the cell's heading, as the model is. Aiming 0.1 below it
        // keeps the ray from slipping past the very tip.
        return Vector3.Transform(vertices.MaxBy(vertex => vertex.Y), CellGround.GetHeading(cell).ToQuaternion()) - new Vector3(0, 0.1f, 0);
    }

    private static bool IsPlain(ABaseCell cell) => cell.Data.TerrainTilePreset!.AssetName == "TerrainPlain";

    /// <summary>How many pieces lie in its meshes, which is known once they are rebuilt.</summary>
    private static int PiecesOf(MeshMerger merger) => merger.Groups.Sum(group => group.SubMeshContainers.Sum(container => container.MeshCount));
}
