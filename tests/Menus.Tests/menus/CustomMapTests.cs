/*
 * Plays with the screen for custom maps as a user would: it types into fields, picks from
 * dropdowns and compares the maps that come out. The constructor walks there from the first screen
 * and keeps the controller in _screen, whose Map is replaced by a new instance when a map has been
 * made. Because that takes some steps, a test remembers the old map, acts, and passes the old one
 * to Await. Land turns the terrain into text, which tells whether two instances show the same
 * country.
 */
using Engine.Ui;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>Maps of the player's own making, with mouse and keyboard.</summary>
public class CustomMapTests : StartedGameFixture
{
    private readonly CustomMapMenuScreenController _screen;

    public CustomMapTests()
    {
        // Without focus on the first screen the click on OwnMap would come too early, and the same
        // holds for the tests and the second wait.
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController?.HasFocus == true));
        Host.StepSeconds(0.5f);
        Host.Click("OwnMap");
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.ActiveSceneController is CustomMapMenuScreenController { HasFocus: true }));
        _screen = (CustomMapMenuScreenController)VevIvaz.ScreenManager.ActiveSceneController!;
        Host.StepSeconds(0.5f);
    }

    [Fact]
    public void The_player_arrives_at_a_map_on_which_everybody_has_a_capital_and_a_unit()
    {
        var map = _screen.Map!;
        // Nature comes first, as player 0 in team 0, which is why the capitals below are looked
        // for among player numbers above 0.
        Assert.Equal([("BrainNature", 0), ("BrainNewcomer", 1), ("BrainBasic", 2), ("BrainBasic", 3)], map.Players.Select(player => (player.Brain.AssetName, player.TeamNumber)));
        Assert.Equal(EntityRelation.Enemy, map.TeamRelationsManager!.DefaultRelation);
        var capitals = map.Cities.Where(city => city.PlayerNumber > 0).OrderBy(city => city.PlayerNumber).ToList();
        Assert.Equal(["CityVale", "CityFen", "CityVale"], capitals.Select(city => city.CityPreset.AssetName));
        // Ties units to capitals by place: the unit of a player stands on the tile of his own
        // capital.
        Assert.Equal(
            [("UnitSwordsman", 1, capitals[0].OffsetPosition), ("UnitAxeman", 2, capitals[1].OffsetPosition), ("UnitSwordsman", 3, capitals[2].OffsetPosition)],
            map.Units.Select(unit => (unit.UnitPreset!.AssetName, unit.PlayerNumber, unit.OffsetPosition)));
        // Cities that belong to nobody carry the number of nature.
        Assert.Contains(map.Cities, city => city.PlayerNumber == 0);
    }

    [Fact]
    public void Whoever_sits_out_is_left_out_and_the_others_close_up()
    {
        Choose("Player2/Type", "None");
        Choose("Player4/Type", "Advanced AI");
        Choose("Player4/Details/Team", "1");
        // Player 2 drops out, so three are left: the newcomer in team 1, player 3 still in his
        // team 3, and player 4 now in team 1. Moving up in the list does not change a team.
        Assert.Equal([("BrainNewcomer", 1), ("BrainBasic", 3), ("BrainAdvanced", 1)], _screen.PickedPlayersWithBrain.Select(player => (player.playerAI!.AssetName, player.TeamNumber)));
        var colors = Assets.Load<PlayersColorScheme>("ColoursMain")!;
        // Colours follow the team and not the place in the list, so the first and the third
        // capital share one.
        Assert.Equal([colors.GetColor(1), colors.GetColor(3), colors.GetColor(1)],
            _screen.Map!.Cities.Where(city => city.PlayerNumber > 0).OrderBy(city => city.PlayerNumber).Select(city => city.EditorColor));

        // The team number comes from the position of the option, not from its text: the first
        // option stays team 1 even when it is called Larks.
        Host.Find("Player1/Details/Team")!.Require<Dropdown>().Options[0] = "Larks";
        Assert.Equal(1, Host.Find("Player1")!.Require<PlayerPickerController>().GetTeamNumber());
    }

    [Fact]
    public void A_typed_seed_is_shown_whether_it_is_left_by_key_or_by_the_button()
    {
        var first = _screen.Map;
        Write("Seed", "42");
        Host.Press(Key.Enter);
        var land = Land(Await(first));

        // The seed is left untouched this time, so the button has to draw a new one and the land
        // differs.
        Host.Click("NewMap");
        // The map that is still there after the click counts as the old one. This works as long as
        // the new map arrives in a later step.
        var other = Await(_screen.Map);
        Assert.NotEqual(land, Land(other));

        Write("Seed", "42");
        Host.Click("NewMap");
        // Seed 42 gives the same land by the button as it gave by Enter, although another map was
        // made in between.
        Assert.Equal(land, Land(Await(other)));
        Assert.Equal("42", Words("Seed"));
    }

    /// <summary>
    /// Width is held between 12 and 40: 5000000000, too big for an int, becomes 40, and -3 becomes
    /// 12. Letters bring back the 24 from before. A seed that is too large ends at 2147483647, the
    /// highest int. The note appears where the value shown is not the one typed.
    /// </summary>
    [Theory]
    [InlineData("Width", "30", "30", 30, false)]
    [InlineData("Width", "5000000000", "40", 40, true)]
    [InlineData("Width", "-3", "12", 12, true)]
    [InlineData("Width", "wide", "24", 24, true)]
    [InlineData("Seed", "99999999999", "2147483647", 24, true)]
    public void What_cannot_be_made_is_told_in_words(string input, string typed, string shown, int width, bool isTold)
    {
        Write(input, typed);
        Host.Press(Key.Enter);
        // The result is not checked here, because the comparison below names the wrong width.
        // Where 24 is expected the wait ends at once, and the two steps after it let the key take
        // effect.
        Host.StepUntil(() => _screen.Map!.TerrainObjectMap!.Size.Width == width);
        Host.Step(2);
        Assert.Equal(width, _screen.Map!.TerrainObjectMap!.Size.Width);
        Assert.Equal(shown, Words(input));
        Assert.Equal(isTold, Host.Find("Settings/Note")!.Require<Text>().Value != "");
    }

    [Theory]
    [InlineData("Width", "wide")]
    [InlineData("Seed", "")]
    public void A_slip_of_the_pen_changes_neither_seed_nor_map(string input, string typed)
    {
        // Kept as text before anything is typed, to compare with what the new instance holds.
        var (land, seed) = (Land(_screen.Map!), Words("Seed"));
        var before = _screen.Map;
        Write(input, typed);
        Host.Click("NewMap");
        // The click does make a new map, but from the old values; the emptied or misspelt field
        // shows its former content again. Await runs before Words, so the seed is read when the
        // map is there.
        Assert.Equal((land, seed), (Land(Await(before)), Words("Seed")));
        Assert.NotEqual("", Host.Find("Settings/Note")!.Require<Text>().Value);

        // With nothing wrong in the fields the same button draws a new seed again and clears the
        // note.
        Host.Click("NewMap");
        Assert.NotEqual(land, Land(Await(_screen.Map)));
        Assert.NotEqual(seed, Words("Seed"));
        Assert.Equal("", Host.Find("Settings/Note")!.Require<Text>().Value);
    }

    [Fact]
    public void A_new_map_is_seen_whole()
    {
        var picture = (RectTransform)Host.Find("Canvas/Map")!.Transform;
        Host.Wheel(3, new Vector2(900, 400));
        Host.Drag(new Vector2(900, 400), new Vector2(1000, 500), 5);
        Host.Step();
        // Makes sure that the wheel and the mouse did move the picture, for otherwise the last
        // check would prove nothing.
        Assert.True(picture.LocalScale.X > 1 && picture.AnchoredPosition != Vector2.Zero);

        Host.Click("NewMap");
        // There is no wait for the map here: zoom and offset must be back by the time the click
        // returns.
        Assert.Equal((Vector3.One, Vector2.Zero), (picture.LocalScale, picture.AnchoredPosition));
    }

    [Fact]
    public void The_keyboard_is_enough()
    {
        var before = _screen.Map;
        // The tab key leads from width to height to seed, so the order of the three numbers
        // matters.
        Host.Press(Key.Tab);
        Host.Type("31");
        Host.Press(Key.Tab);
        Host.Type("16");
        Host.Press(Key.Tab);
        Host.Type("7");
        Host.Press(Key.Enter);
        Assert.True(Host.StepUntil(() => _screen.Map!.TerrainObjectMap!.Size is { Width: 31, Height: 16 }));
        // Lets a map that is still on its way arrive, so that the one kept next is the last and
        // Await does not mistake a late one for the answer to the second Enter.
        Host.Step(30);
        var seventh = _screen.Map;
        Assert.NotSame(before, seventh);
        Assert.Equal("7", Words("Seed"));

        // Nothing was typed since the last Enter, so the key acts like the button and draws
        // another seed.
        Host.Press(Key.Enter);
        Await(seventh);
        Assert.NotEqual("7", Words("Seed"));
    }

    [Fact]
    public void A_new_match_takes_the_place_of_the_one_that_waits_only_when_the_player_agrees()
    {
        Host.Click("Settings/NewGame");
        Assert.True(Host.StepUntil(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState));
        // Kept for the comparison at the end: a running match alone would not show that it is a
        // new one.
        var first = SceneManager.FindFirst<AGameStateController>();
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.CUSTOM_MAP_SCREEN);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: CustomMapMenuScreenController { HasFocus: true } }));
        Host.StepSeconds(0.5f);

        Host.Click("Settings/NewGame");
        Host.StepSeconds(1);
        Host.Click("Confirm/Frame/Body/Left");
        Host.StepSeconds(1);
        // Left in the question means no: the player stays on this screen.
        Assert.True(VevIvaz.ScreenManager.ActiveSceneController is CustomMapMenuScreenController { HasFocus: true });

        Host.Click("Settings/NewGame");
        Host.StepSeconds(1);
        Host.Click("Confirm/Frame/Body/Right");
        Assert.True(Host.StepUntil(() => SceneManager.FindFirst<AGameStateController>() is { GameState: WaitingForInputState } second && second != first));
    }

    [Fact]
    public void All_choices_have_words()
    {
        var dropdowns = new List<Dropdown>();
        SceneManager.FindAll(dropdowns);
        Assert.Equal(12, dropdowns.Count);
        // A dropdown with empty Terms shows its options as they are and needs no translation. The
        // option is passed as the message, so a failure names the missing word.
        Assert.All(dropdowns.Where(dropdown => dropdown.Terms != ""), dropdown =>
            Assert.All(dropdown.Options, option => Assert.True(Localization.Has($"{dropdown.Terms}/{option}"), option)));
    }

    private void Write(string input, string text)
    {
        // The click makes the next typing replace the old content. Typing an empty text would
        // change nothing, so Delete has to clear the field.
        Host.Click($"{input}/Number");
        if (text == "")
            Host.Press(Key.Delete);
        Host.Type(text);
    }

    private void Choose(string dropdown, string option)
    {
        // The old map must be taken before the choice is set. A choice that leads to no new map
        // fails in Await.
        var before = _screen.Map;
        var control = Host.Find(dropdown)!.Require<Dropdown>();
        control.Selected = control.Options.IndexOf(option);
        Await(before);
    }

    /// <summary>The next map after this one.</summary>
    private MapGenerationResult Await(MapGenerationResult? before)
    {
        // Waits for another instance, not for other content: after a slip the new map has the same
        // land as the old one.
        Assert.True(Host.StepUntil(() => _screen.Map != before));
        return _screen.Map!;
    }

    private string Words(string input) => Host.Find($"{input}/Number")!.Require<InputField>().Value;

    /// <summary>
    /// Looks at the terrain alone; units, cities and players do not count.
    /// </summary>
    private static string Land(MapGenerationResult map) => string.Join(' ', map.TerrainObjectMap!.Values.Select(tile => tile!.AssetName));
}
