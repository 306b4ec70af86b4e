/*
 * Taps and selects faster than the screen settles and checks that nothing happens which the player
 * could not have seen coming. Most steps depend on time: the tests wait a second for the match to
 * come to rest and then act within fractions of a second. Taps go to screen positions where the
 * panel or button under the pointer matters; elsewhere the rules are called directly.
 */
using Engine.Ui;
using Tavu.TurnBasedGame.Map.Controls;
using UI.LevelUI;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>Who clicks faster than he looks gets what he has seen, and nothing else.</summary>
public class HastyPlayerTests : OwnMatchFixture
{
    private IGameWorld World => Rules.World;

    [Fact]
    public void Clicks_on_the_end_of_a_turn_do_not_end_the_next_one_before_it_was_seen()
    {
        Host.StepSeconds(1);
        Host.Click("MainUI/Turn/End");
        var begun = 0f;
        // begun stays 0 until the observer's own turn starts, and turns of other players leave it
        // as it is. The loop goes on tapping through the rival's turn and for 0.4 seconds of the
        // new one, and none of these taps may end turn 2.
        Rules.OnNextTurnStarted += player => begun = player == World.Observer ? Clock.UnscaledTime : begun;
        // One click after the other, until the new turn is nearly half a second old.
        while (begun == 0 || Clock.UnscaledTime < begun + 0.4f)
            Host.Tap(PlaceOf("MainUI/Turn/End"));
        Host.StepSeconds(2);
        Assert.Equal((2, true), (World.TurnNumber, Rules.GameState is WaitingForInputState));
    }

    [Fact]
    public void A_city_that_is_tapped_again_and_again_keeps_its_size()
    {
        Host.StepSeconds(1);
        var city = ((HexPlayer)World.CurrentPlayer!).GetOwnedEntitiesOfType<HexCity>()![0];
        Assert.True(city.TryGetVisibleModelTransform(out var model));
        // The size is taken before the first tap, since a size read during the animation would be
        // a false measure.
        var size = model.LocalScale;
        for (var tap = 0; tap < 10; tap++)
        {
            Rules.SelectCell(city.BaseCell);
            // A tenth of a second is meant to be too short to come to rest, so that errors from
            // broken-off changes would add up over ten rounds.
            Host.StepSeconds(0.1f);
            Rules.DeselectAll();
        }
        Host.StepSeconds(1);
        Assert.Equal(size, model.LocalScale, (one, other) => Vector3.Distance(one, other) < 0.001f);
    }

    [Fact]
    public void A_second_tap_on_a_cell_goes_through_the_panel_that_has_just_come_over_it()
    {
        Host.StepSeconds(1);
        var city = ((HexPlayer)World.CurrentPlayer!).GetOwnedEntitiesOfType<HexCity>()![0];
        // The cell must be revealed and free, so that the tap selects the cell itself and not
        // something standing on it.
        var cell = city.BaseCell.GetCachedNeighbours()!.OfType<HexCell>().First(cell => cell is { IsRevealed: true, IsTaken: false });
        var camera = AGame.Service<CameraController>();
        var place = new Vector2(300, 100);
        var ray = camera.MainCamera!.ScreenRay(place);
        // The bracket is the point where the ray meets the ground at height 0. From height 10 with
        // a downward slope of -0.5 the quotient is -20, so the point lies 20 directions along the
        // ray. Moving the camera by the difference brings the cell under the chosen place.
        camera.LookAtPosition += cell.Transform.Position - (ray.Origin - ray.Direction * (ray.Origin.Y / ray.Direction.Y));
        Host.StepSeconds(0.5f);
        Host.Tap(place);
        Host.StepSeconds(0.3f);
        Assert.Same(cell, (Rules.GameState as CellSelectedState)?.BaseCell);
        Host.Tap(place);
        Host.StepSeconds(0.3f);
        // The second tap falls on the same place, where the panel now lies, and must still reach
        // the cell and deselect it.
        Assert.IsType<WaitingForInputState>(Rules.GameState);
    }

    /// <summary>The sign above a head takes the tap, and not the plate of whoever stands behind.</summary>
    [Fact]
    public void Signs_of_those_who_stand_nearer_lie_above_those_behind()
    {
        Host.StepSeconds(1);
        var city = ((HexPlayer)World.CurrentPlayer!).GetOwnedEntitiesOfType<HexCity>()![0];
        var soldier = Assets.Load<BaseUnitPreset>("UnitSwordsman")!;
        // Units are created by rising Z while the signs are expected by falling Z, so the order of
        // creation alone cannot pass the test.
        foreach (var cell in city.BaseCell.GetCachedNeighbours()!.OfType<HexCell>().Where(cell => cell is { IsRevealed: true, IsTaken: false }).OrderBy(cell => cell.Transform.Position.Z))
            ((GameWorld)World).CreateNewUnit(soldier, cell, (HexPlayer)World.CurrentPlayer!, Direction.S);
        Host.StepSeconds(0.5f);
        var signs = SceneManager.FindFirst<MapUIController>()!.UnitMapUIRootTransform.Children.Select(sign => MathF.Round(sign.Position.Z, 2)).ToArray();
        Assert.True(signs.Length > 3);
        Assert.Equal(signs.OrderDescending(), signs);
    }

    /// <summary>
    /// The button's centre goes from its own rectangle to the world and from there through the
    /// camera of the root canvas to the screen. It is worked out at every call, as the button may
    /// move.
    /// </summary>
    private Vector2 PlaceOf(string path)
    {
        var target = (RectTransform)Host.Find(path)!.Transform;
        var point = target.SceneObject.GetAbove<Canvas>()!.RootCanvas.Camera!.WorldToScreen(target.ToWorld(new(target.Rect.Center, 0)));
        return new(point.X, point.Y);
    }
}
