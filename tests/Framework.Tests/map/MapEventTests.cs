/*
 * Tests how map events reach their listeners and how the sequencer plays its three tracks: map
 * events, cell reveals and map UI. Time moves only when a test steps the host, so the tests can
 * look at a track between two steps. The last test joins both sides by letting a forest play its
 * appearance.
 */
using Xunit;

namespace Larkmere.Tests.Map;

public class MapEventTests : MapFixture
{
    [Fact]
    public void Whoever_records_actions_hears_of_them_before_the_rules()
    {
        List<string> heard = [];
        // Registered for an interface, this listener hears the events that implement it. The
        // income event doesn't, so it is missing from this listener's entries.
        Events.Register<IPlayerActionEvent>(action => heard.Add("any " + action.GetType().Name));
        Events.Register<CreateFreeUnitPAEvent>(action => heard.Add("unit of " + action.SourcePlayerNumber));
        Events.Register<PerTurnIncomeChangedEvent>(_ => heard.Add("income"));

        Events.Trigger(new CreateFreeUnitPAEvent(Match.UnitPreset, null!, null, 3));
        Events.Trigger(new PerTurnIncomeChangedEvent());

        Assert.Equal(["any CreateFreeUnitPAEvent", "unit of 3", "income"], heard);
    }

    [Fact]
    public void The_three_tracks_play_side_by_side()
    {
        AGame.RegisterService<IMapSequencer>(Sequencer);
        List<string> played = [];
        // Plays until the test sets IsFinished, and so holds back what waits behind it on the same
        // track.
        var battle = new WaitingSequenceAction();
        Sequencer.AppendMapEvent(battle);
        Sequencer.AppendMapEvent(() => played.Add("rules"));
        Sequencer.AppendCellReveal(new CallbackSequenceAction(null, 0.2f));
        Sequencer.AppendMapUI(() => played.Add("pop-up"), 0.3f);
        Assert.True(Sequencer.IsMapEventPlaying && Sequencer.IsCellRevealPlaying && Sequencer.IsMapUIPlaying);

        Host.StepSeconds(0.1f);
        // With afterPlayingAction the new action goes behind the running battle but ahead of the
        // waiting rules.
        Sequencer.PrependMapEvent(() => played.Add("urgent"), afterPlayingAction: true);
        // After 0.1 + 0.3 = 0.4 seconds the reveal of 0.2 and the pop-up of 0.3 are over, though
        // the battle still blocks its own track.
        Host.StepSeconds(0.3f);
        Assert.True(Sequencer.IsMapEventPlaying);
        Assert.False(Sequencer.IsCellRevealPlaying || Sequencer.IsMapUIPlaying);
        battle.IsFinished = true;
        Host.StepSeconds(0.1f);

        Assert.Equal(["pop-up", "urgent", "rules"], played);
        // A track that has run empty is dropped, so asking for it gives null.
        Assert.Null(Sequencer.GetMapEventTrack());
    }

    [Fact]
    public void A_new_forest_rises_out_of_the_ground_when_it_can_be_seen()
    {
        var world = NewWorld();
        var forest = (Forest)world.CreateNewBuildableMapObject(Assets.Load<ForestPreset>("ObjectForest")!, CellAt(world, 0, 0), world, null, Direction.N, null);
        forest.OnAddedToMap(world);
        // The forest has no graphic yet and its cell isn't revealed, so nothing may be queued.
        Assert.False(Sequencer.IsMapEventPlaying);

        var graphic = new VisibleGraphic();
        forest.SetGraphic(graphic);
        CellAt(world, 0, 0).IsRevealed = true;
        Sequencer.AppendMapEvent(new CallbackSequenceAction(null, 0.1f));
        AGame.RegisterService<IMapSequencer>(Sequencer);
        Host.Step(2);
        forest.OnAddedToMap(world);
        Host.StepSeconds(0.15f);

        // Partway through, the model is still below the ground; half a second later it must rest
        // at exactly 0.
        Assert.InRange(graphic.ModelTransform!.LocalPosition.Y, -2.5f, -0.1f);
        Host.StepSeconds(0.5f);
        Assert.Equal(0, graphic.ModelTransform.LocalPosition.Y);
    }

    /// <summary>
    /// Supplies the model transform that the forest moves, without any real picture.
    /// </summary>
    private sealed class VisibleGraphic : AMapEntityGraphic
    {
        public VisibleGraphic() => ModelTransform = new SceneObject("Trees").Transform;
        public override void UpdateState(IVisualMapEntity visualMapEntity) { }
    }
}
