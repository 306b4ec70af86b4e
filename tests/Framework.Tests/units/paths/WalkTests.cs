/*
 * Plays a unit's walk through the map's event sequencer and checks that the match ends in the
 * right state whatever happens on the way. The constructor starts a match, prepares four cells in
 * a column and logs the events for leaving, revealing and entering. Walk places a unit on the
 * first cell and appends a move action; the tests then advance the host, and some skip the action
 * with Complete or interfere from a listener. All share _unit, which Put replaces, so it must not
 * be read before Walk or Put has run.
 */
using Larkmere.Tests.Flow;
using Larkmere.Tests.Map;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.GameActions;
using Tavu.TurnBasedGame.Map.Graphics;
using Xunit;

namespace Larkmere.Tests.Units;

/// <summary>The match changes while a unit is shown walking three cells to the north.</summary>
public sealed class WalkTests : MatchFixture
{
    private readonly List<string> _log = [];
    private readonly TestCell[] _way;
    private readonly CameraController _camera;
    private TestUnit _unit = null!;

    public WalkTests()
    {
        _camera = new SceneObject("Camera").Add<CameraController>();
        StartMatch();
        // Column 5, rows 0 to 3: the start and the three cells to be entered.
        _way = [.. Enumerable.Range(0, 4).Select(row => CellAt(World, 5, row))];
        foreach (var cell in _way)
        {
            cell.RemoveEntitiesFromGameWorld();
            // Cells lie 5 apart along z, so the walk runs from 0 to 15 and the borders between
            // cells are at 2.5, 7.5 and 12.5.
            cell.Transform.LocalPosition = new Vector3(0, 0, cell.OffsetCoord.y * 5);
            cell.Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>("TerrainPlain");
            cell.IsRevealed = true;
        }
        // These listeners are registered before those of a test, so an event is logged before a
        // test's listener reacts to it.
        Events.Register<UnitLeftCellEvent>(left => _log.Add($"left {left.Cell!.OffsetCoord.y}"));
        Events.Register<UnitEnteredCellEvent>(entered => _log.Add($"entered {entered.Cell.OffsetCoord.y}"));
        Events.Register<RevealCellsInCellRadiusEvent>(reveal => _log.Add($"reveal {reveal.FromCell.OffsetCoord.y}"));
    }

    /// <summary>
    /// Every step tells of leaving, then revealing the next cell, then entering it.
    /// </summary>
    private static string[] WholeWalk => ["left 0", "reveal 1", "entered 1", "left 1", "reveal 2", "entered 2", "left 2", "reveal 3", "entered 3"];

    /// <summary>A walk takes about 3 seconds. Whenever it is skipped, the match is as if the unit had walked to the end.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(45)]
    [InlineData(61)]
    [InlineData(100)]
    [InlineData(170)]
    [InlineData(400)]
    public void A_skipped_walk_ends_like_any_other(int frames)
    {
        var walk = Walk(player: 1);
        // 0 skips before the first frame, while 400 frames are enough to finish the walk, so
        // Complete then comes after the end.
        Host.Step(frames);
        walk.Complete();
        Host.Step(3);

        Assert.Equal(WholeWalk, _log);
        // Of the 10 points given by Put, the path's cost of 3 leaves 7, and skipping must not
        // charge it twice.
        Assert.Equal((_way[3], (Fixed64)7, false, Direction.N), (_unit.ContainerLocation, _unit.MovementPoints, _unit.IsMoving, _unit.PersistentData.Direction));
        // The steps are used up from the path, so none are left at the end.
        Assert.Equal((_way[3].Transform.LocalPosition, 0), (_unit.Transform.LocalPosition, walk.CellPath.Path!.Count));
        Assert.False(Sequencer.IsMapEventPlaying);
    }

    [Theory]
    [InlineData("left 1")]
    [InlineData("reveal 2")]
    [InlineData("entered 1")]
    public void Who_hears_of_a_step_may_skip_the_rest(string moment)
    {
        var walk = Walk(player: 1);
        // Calls Complete from inside the event that is being told, while the walk is in the middle
        // of a step.
        void Skip(string told)
        {
            if (told == moment)
                walk.Complete();
        }
        Events.Register<UnitLeftCellEvent>(left => Skip($"left {left.Cell!.OffsetCoord.y}"));
        Events.Register<RevealCellsInCellRadiusEvent>(reveal => Skip($"reveal {reveal.FromCell.OffsetCoord.y}"));
        Events.Register<UnitEnteredCellEvent>(entered => Skip($"entered {entered.Cell.OffsetCoord.y}"));
        Host.StepSeconds(5);

        // Both sides are sorted: each event has to come exactly once, but its place in the order
        // is left open here.
        Assert.Equal(WholeWalk.Order(), _log.Order());
        Assert.Equal((_way[3], (Fixed64)7, _way[3].Transform.LocalPosition), (_unit.ContainerLocation, _unit.MovementPoints, _unit.Transform.LocalPosition));
    }

    [Fact]
    public void A_listener_that_fails_stops_nobody()
    {
        Walk(player: 1);
        // Throws on each entered cell. The walk must log the exception and carry on.
        Events.Register<UnitEnteredCellEvent>(_ => throw new InvalidOperationException("no way"));
        Host.Expect("no way");
        Host.StepSeconds(1.5f);
        Assert.Equal(_way[1], _unit.ContainerLocation);
        Host.StepSeconds(3);
        Assert.Equal(_way[3], _unit.ContainerLocation);
    }

    [Fact]
    public void A_unit_that_falls_on_its_way_goes_no_further()
    {
        Walk(player: 1);
        Events.Register<UnitEnteredCellEvent>(_ => _unit.RemoveFromGameWorld());
        Host.StepSeconds(5);
        // The unit is removed on entering the first cell, so the log stops after that step's three
        // entries. The sequencer must also be released, or later map events would have to wait.
        Assert.Equal(WholeWalk[..3], _log);
        Assert.False(Sequencer.IsMapEventPlaying);
    }

    [Fact]
    public void The_camera_follows_rivals_until_the_player_takes_it()
    {
        Walk(player: 1);
        Host.StepSeconds(5);
        // The walk of player 1 leaves the camera where it was.
        Assert.Equal(Vector3.Zero, _camera.LookAtPosition);

        // The first walk ended on the last cell, which the second one needs free as its
        // destination.
        _unit.RemoveFromGameWorld();
        Controller.GameState = new AITurnState(Controller);
        var walk = Walk(player: 2);
        Host.StepSeconds(1.5f);
        Assert.Equal(_unit.Transform.Position, _camera.LookAtPosition);
        // Rules out that both positions agree merely because nothing has moved yet.
        Assert.NotEqual(0, _camera.LookAtPosition.Z);
        // From this call on the walk leaves the camera alone, so the position set next must
        // survive to the end.
        walk.OnPlayerMovedWithCamera();
        _camera.LookAtPosition = Vector3.UnitX;
        Host.StepSeconds(5);
        Assert.Equal((Vector3.UnitX, _way[3]), (_camera.LookAtPosition, _unit.ContainerLocation));
    }

    [Fact]
    public void A_unit_is_seen_between_the_fog_that_it_leaves_and_the_fog_that_it_enters()
    {
        // With the first and last cell hidden, the unit should show from about z 2.5 to 12.5, the
        // borders of the revealed cells.
        _way[0].IsRevealed = _way[3].IsRevealed = false;
        Walk(player: 2);
        // The graphic needs the unit that Walk has just created.
        _unit.SetGraphic(new UnitGraphic(World.Graphics, _unit));
        var seen = new List<float>();
        for (var frame = 0; frame < 400; frame++)
        {
            Host.Step();
            if (_unit.IsGraphicVisible())
                seen.Add(_unit.Transform.LocalPosition.Z);
        }
        Assert.InRange(seen[0], 2.4f, 2.7f);
        Assert.InRange(seen[^1], 12.3f, 12.5f);
        // Sorted equals unsorted, so the unit never slips backwards while it is seen.
        Assert.Equal(seen.Order(), seen);
        Assert.Equal(_way[3], _unit.ContainerLocation);
    }

    [Theory]
    [InlineData(Direction.SE, false)]
    [InlineData(Direction.SE, true)]
    [InlineData(Direction.Undefined, false)]
    public void A_unit_turns_on_the_spot(Direction direction, bool isSkipped)
    {
        Put(player: 1);
        var turn = new BasicUnitRotateAction(Controller, _unit, direction);
        Sequencer.AppendMapEvent(turn);
        if (isSkipped)
            turn.Complete();
        Host.StepSeconds(1.2f);
        // Undefined is no direction to turn to, so the unit keeps the N it was created with.
        var expected = direction == Direction.Undefined ? Direction.N : direction;
        Assert.Equal((expected, expected.ToQuaternion()), (_unit.PersistentData.Direction, _unit.Transform.Rotation));
    }

    private BasicUnitMoveAction Walk(int player)
    {
        Put(player);
        // The path lists its cells from the destination back to the first step, without the
        // origin.
        var walk = new BasicUnitMoveAction(Controller, _unit, new CellPath(_way[0], [_way[3], _way[2], _way[1]], (Fixed64)3), 1, directMovementByPlayer: true, rotate: true);
        Sequencer.AppendMapEvent(walk);
        return walk;
    }

    private void Put(int player)
    {
        _unit = (TestUnit)World.CreateNewUnit(Assets.Load<BaseUnitPreset>("UnitSwordsman")!, _way[0], World.GetPlayerByItsNumber(player), Direction.N);
        _unit.BaseData.MovementPoints = (Fixed64)10;
    }
}
