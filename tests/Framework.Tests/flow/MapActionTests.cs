/*
 * Plays camera and model actions through the map sequencer and reads positions after a measured
 * amount of stepped time. The constructor starts a match, clears one revealed cell and puts a
 * forest with a bare model on it, which the tests then move, scale or destroy. Actions on things
 * that cannot be seen have to reach their end state without holding up the queue.
 */
using Engine.Animation;
using Larkmere.Tests.Map;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.GameActions;
using Xunit;

namespace Larkmere.Tests.Flow;

/// <summary>What the map shows: the camera goes somewhere, models slide, shrink and vanish.</summary>
public sealed class MapActionTests : MatchFixture
{
    private readonly CameraController _camera;
    private readonly Forest _forest;
    private readonly TestCell _cell;
    private readonly Transform _model;

    public MapActionTests()
    {
        _camera = new SceneObject("Camera").Add<CameraController>();
        StartMatch();
        _cell = CellAt(World, 3, 4);
        // The cell is emptied so that the forest is the only thing on it that the tests have to
        // deal with.
        _cell.RemoveEntitiesFromGameWorld();
        _cell.IsRevealed = true;
        _forest = (Forest)World.CreateNewBuildableMapObject(Assets.Load<ForestPreset>("ObjectForest")!, _cell, World, null, Direction.N, null);
        var graphic = new TestModelGraphic();
        _forest.SetGraphic(graphic);
        _model = graphic.ModelTransform!;
        Host.Step();
    }

    /// <summary>
    /// Below the threshold the time shrinks in proportion: 0.5 * 3 / 10 = 0.15 seconds. A way of 12
    /// is not under 10 and takes the full time, and a threshold of 0 turns shortening off.
    /// </summary>
    [Theory]
    [InlineData(3, 10, 0.15f)]
    [InlineData(12, 10, 0.5f)]
    [InlineData(3, 0, 0.5f)]
    public void The_camera_needs_less_time_for_a_short_way(float distance, float shortenUnder, float seconds)
    {
        Sequencer.AppendMapEvent(new MoveCameraSAction(new Vector3(distance, 0, 0), 0.5f, shortenUnder, Ease.Linear));
        Host.StepSeconds(seconds / 2);
        // Half the time of a linear move should cover about half the way; the wide range allows
        // for the length of single frames.
        Assert.InRange(_camera.LookAtPosition.X, distance * 0.3f, distance * 0.7f);
        Host.StepSeconds(seconds / 2 + 0.05f);
        Assert.Equal(distance, _camera.LookAtPosition.X);
        Assert.False(Sequencer.IsMapEventPlaying);
    }

    [Fact]
    public void The_camera_zooms_on_its_way_and_may_be_hurried()
    {
        var move = new MoveCameraSAction(new Vector3(5, 0, 0), 0.5f, 10, Ease.Linear).AddScaleAction(8, 2, Ease.Linear);
        Sequencer.AppendMapEvent(move);
        Host.StepSeconds(1);
        Assert.Equal(5, _camera.LookAtPosition.X);
        // After 1 second the way of 0.5 seconds is finished, but the zoom of 2 seconds is only
        // half done. Complete then jumps straight to 8.
        Assert.InRange(_camera.CameraScale, 12, 14);
        move.Complete();
        Assert.Equal(8, _camera.CameraScale);
    }

    [Fact]
    public void The_camera_leaves_alone_what_cannot_be_seen()
    {
        // With its model inactive the forest offers no target, so the first action must be skipped
        // and let the second one through.
        _model.SceneObject.SetActive(false);
        Sequencer.AppendMapEvent(new MoveCameraSAction(_forest, 0.5f, 0, Ease.Linear));
        Sequencer.AppendMapEvent(new MoveCameraSAction(new Vector3(5, 0, 0), 0.5f, 0, Ease.Linear) { IsInstant = true });
        Host.Step(2);
        Assert.Equal(5, _camera.LookAtPosition.X);
        Assert.False(Sequencer.IsMapEventPlaying);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void A_model_slides_only_where_it_is_seen(bool isRevealed, bool isInstant)
    {
        _cell.IsRevealed = isRevealed;
        Sequencer.AppendMapEvent(new MoveSingleGraphicSAction(_forest, 0.5f, Vector3.UnitY, Ease.Linear) { IsInstant = isInstant });
        Sequencer.AppendMapEvent(new ScaleSingleGraphicSAction(_forest, 0.5f, Vector3.One * 2, Ease.Linear) { IsInstant = isInstant });
        Host.StepSeconds(0.25f);
        // Halfway through, only a model that is seen and not moved instantly is still on its way;
        // in the other two cases it has already arrived.
        Assert.Equal(isRevealed && !isInstant, _model.LocalPosition.Y < 1);
        // The two actions run one after the other, so 0.5 + 0.5 seconds are needed and 1.05 have
        // passed by now.
        Host.StepSeconds(0.8f);
        Assert.Equal((1, 2), (_model.LocalPosition.Y, _model.LocalScale.X));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_built_in_the_fog_stands_where_it_belongs(bool isRevealed)
    {
        _cell.IsRevealed = isRevealed;
        Sequencer.AppendMapEvent(new ObjectBuiltGameSAction(_forest, 0.25f, Ease.OutQuad));
        // Read before any frame has passed: a visible building starts 2.5 below the ground and
        // rises, a hidden one is at its final height from the start.
        Assert.Equal(isRevealed ? -2.5f : 0, _model.Position.Y);
        Host.StepSeconds(0.4f);
        Assert.Equal(0, _model.Position.Y);
    }

    [Fact]
    public void What_is_destroyed_shrinks_first_and_leaves_its_cell()
    {
        Sequencer.AppendMapEvent(new DestroyOnMapSAction(_forest, World.Graphics, 1, playParticle: true));
        Host.StepSeconds(0.4f);
        Assert.InRange(_model.LocalScale.X, 0, 0.5f);
        // The model is already small while the forest still belongs to the cell, so game logic
        // keeps finding it until the shrinking is over.
        Assert.True(_cell.MapEntityContainer!.ContainsMapEntity<Forest>());
        Host.StepSeconds(0.2f);
        Assert.False(_cell.MapEntityContainer.ContainsMapEntity<Forest>());
        Assert.Equal([_cell.Transform.Position], ((TestGraphics)World.Graphics).Particles);
    }

    [Fact]
    public void A_human_sees_the_map_again_as_it_was_left()
    {
        _camera.RootCameraTransform = new SceneObject("Root", _camera.Transform).Transform;
        _camera.SetCameraPreset(new CameraPreset(new CameraState(40, 70, 0, 9), new Vector3(7, 0, 3)));
        EndTurn();
        Host.Step(2);
        // The view is moved away during the rival's turn, so the old one can return only by being
        // restored.
        _camera.SetCameraPreset(new CameraPreset(Vector3.Zero));
        World.TurnNumber = 2;
        EndTurn();
        Host.StepSeconds(1);
        Assert.Equal(new CameraPreset(new CameraState(40, 70, 0, 9), new Vector3(7, 0, 3)), _camera.GetCameraPreset());
        // The root camera has to sit at the distance of 70 given in the preset, which shows that
        // the restored state also reached the transforms.
        Assert.Equal(70, _camera.RootCameraTransform.LocalPosition.Length(), 0.01f);
    }
}

/// <summary>
/// Supplies a model transform without loading any asset, so that actions have something real to
/// move.
/// </summary>
public sealed class TestModelGraphic : AMapEntityGraphic
{
    public TestModelGraphic() => ModelTransform = new SceneObject("Model").Transform;
    public override void UpdateState(IVisualMapEntity visualMapEntity) { }
}
