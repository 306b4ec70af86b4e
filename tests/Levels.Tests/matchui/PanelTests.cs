/*
 * Builds a small map, shows a panel copied from its template over it, and checks the panel's
 * buttons and texts against the world. Play comes first, since Show and the lookups by cell need a
 * running match. Offers, NameOf and Words read what is visible below the panel. Tap presses an
 * offer, lets the game settle and displays the city's cell again, so that the next check sees the
 * new state.
 */
using Engine.Rendering;
using Engine.Ui;
using Larkmere.Tests.Rules;
using Tavu.TurnBasedGame.Research;
using UI.LevelUI;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>The panels of cells, cities and units over a small match: what they offer, and what a tap does.</summary>
public class PanelTests : RealmFixture
{
    /// <summary>
    /// The order of names matters: Scout and Swordsman can be trained at once, the others must be
    /// learned first. So the tap on Bowman unlocks his research and leaves the cell empty.
    /// </summary>
    [Fact]
    public void A_city_trains_with_one_tap_and_learns_with_one_tap()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var panel = Show<CellUIController>("match/CellUI", At(3, 3));
        Assert.Equal(["Scout", "Swordsman", "Bowman", "Shieldbearer", "Spearman"], Offers(panel).Select(NameOf));
        Assert.Equal("Your city (Level 1)", Words(panel, "CityTitle"));
        Assert.Equal("0/4", panel.CityUIView.UnitCount.Value);

        Tap(panel, "Bowman");
        Assert.True(Human.ResearchTree.GetResearch(Assets.Load<Tavu.TurnBasedGame.Research.ResearchPreset>("ResearchHunting"))!.IsUnlocked);
        Assert.Null(At(3, 3).GetMapEntityOnCell<ABaseUnit>());

        // Read after the learning, so that the difference of 16 is the price of the Swordsman
        // alone.
        var coins = Coins;
        Tap(panel, "Swordsman");
        Assert.Equal("UnitSwordsman", UnitAt(3, 3).HexData.Preset!.AssetName);
        Assert.Equal(16, coins - Coins);

        panel.DisplayUI(Rules, At(3, 3));
        Assert.Equal("1/4", panel.CityUIView.UnitCount.Value);
        Assert.All(Offers(panel).Take(2), offer => Assert.True(offer.View.Occupied.ActiveSelf));
    }

    /// <summary>
    /// Technology and city level are separate conditions: the first tap learns Rowan although the
    /// city is too small, the second trains nobody, and the third works once the city has grown.
    /// </summary>
    [Fact]
    public void Whom_a_city_is_too_small_for_stays_on_offer_and_waits_for_it_to_grow()
    {
        SceneManager.Load("Services");
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        Do(new UnlockFreeResearchPAEvent(Human, Assets.Load<ResearchPreset>("ResearchDrill")!));
        var panel = Show<CellUIController>("match/CellUI", At(3, 3));
        Assert.Equal("From city level 2", Words(Rowan(), "CityLevelWords"));
        Tap(panel, "Rowan");
        Assert.True(Rowan().Technology!.IsUnlocked);
        Assert.Equal("From city level 2", Words(Rowan(), "CityLevelWords"));
        Tap(panel, "Rowan");
        Assert.Null(At(3, 3).GetMapEntityOnCell<ABaseUnit>());

        // SetLevel counts from zero and the panel from one: level 1 here is the "city level 2"
        // that Rowan asks for.
        CityAt(3, 3).SetLevel(1, notify: true);
        panel.DisplayUI(Rules, At(3, 3));
        Assert.DoesNotContain(Rowan().GetBelowAll<Text>(), text => text.SceneObject.Name == "CityLevelWords" && text.SceneObject.Active);
        Tap(panel, "Rowan");
        Assert.Equal("UnitRowan", UnitAt(3, 3).HexData.Preset!.AssetName);

        CellActionButtonController Rowan() => Offers(panel).First(offer => NameOf(offer) == "Rowan");
    }

    /// <summary>
    /// Passes if ShowHint throws nothing on a copy that has had no DisplayUI, and so was given no
    /// cell.
    /// </summary>
    [Fact]
    public void Who_follows_a_hint_before_any_panel_was_open_breaks_nothing()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        EngineObject.Copy(Assets.Load<CellUIController>("match/CellUI")!).ShowHint(Assets.Load<Tavu.TurnBasedGame.Research.TechnologyPreset>("TechFarm")!);
    }

    /// <summary>
    /// The second click comes right after the first and must train nobody, although Bowman is
    /// learned by then. After 0.6 seconds without a click, the third counts as a new one and trains
    /// him.
    /// </summary>
    [Fact]
    public void A_double_click_on_what_must_be_learned_learns_it_and_trains_nobody()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var panel = Show<CellUIController>("match/CellUI", At(3, 3));
        var bowman = Offers(panel).First(offer => NameOf(offer) == "Bowman");
        Click();
        panel.DisplayUI(Rules, At(3, 3));
        Assert.True(bowman.Technology!.IsUnlocked);
        Click();
        Assert.Null(At(3, 3).GetMapEntityOnCell<ABaseUnit>());
        Host.StepSeconds(0.6f);
        Click();
        Assert.Equal("UnitBowman", UnitAt(3, 3).HexData.Preset!.AssetName);

        // Sends a press and a release to the button instead of raising OnQuickClick as Tap does,
        // so that the button's own judgement of clicks takes part.
        void Click()
        {
            var press = new PointerEvent { PressTime = Clock.UnscaledTime };
            Pointers.Send<IPointerDown>(bowman.SceneObject, press);
            Pointers.Send<IPointerUp>(bowman.SceneObject, press);
            Host.Step();
        }
    }

    /// <summary>
    /// Spearman starts as the last of five offers and must move to third place, right behind the
    /// two already learned. The places are 148 apart: 70, 218, 366.
    /// </summary>
    [Fact]
    public void What_was_learned_ends_where_its_price_belongs()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var panel = Show<CellUIController>("match/CellUI", At(3, 3));
        Tap(panel, "Spearman");
        Host.Step(2);
        Assert.Equal([("Scout", 70f), ("Swordsman", 218f), ("Spearman", 366f)], Offers(panel).Take(3).Select(offer => (NameOf(offer), ((RectTransform)offer.Transform).AnchoredPosition.X)));
    }

    /// <summary>
    /// HiddenOre lies on the cell like the other things but must not be given away: title and item
    /// count are the same as for null, where nothing is placed.
    /// </summary>
    [Theory]
    [InlineData(null, "Plain", 0)]
    [InlineData("ObjectBerries", "Plain (Berries)", 1)]
    [InlineData("ObjectForest", "Plain (Forest)", 1)]
    [InlineData("PlaceCellar", "Plain (Forgotten cellar)", 1)]
    [InlineData("HiddenOre", "Plain", 0)]
    public void A_cell_is_called_after_what_can_be_seen_on_it(string? thing, string title, int things)
    {
        var map = new PlainMap().City(3, 3, 1).City(9, 5, 2);
        Play(thing == null ? map : map.Thing(thing, 4, 3));
        Rules.SelectCell(At(4, 3));
        var panel = Show<CellUIController>("match/CellUI", At(4, 3));
        // A bare cell and one with a visible thing use different title texts. Words accepts active
        // ones, so this also checks that the right one is switched on.
        Assert.Equal(title, Words(panel, thing is null or "HiddenOre" ? "CellTitle" : "CellTitleWith"));
        Assert.Equal(things, panel.GetBelowAll<CellItemToggleController>().Count(item => item.SceneObject.Active));
    }

    [Fact]
    public void Mountains_say_which_research_leads_across_until_it_is_known()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2).Terrain("TerrainMountains", 4, 3));
        Rules.SelectCell(At(4, 3));
        var panel = Show<CellUIController>("match/CellUI", At(4, 3));
        Assert.Contains(panel.GetBelowAll<Text>(), text => text.SceneObject.Active && text.Value.Contains("Prospecting"));
        foreach (var research in new[] { "ResearchHunting", "ResearchProspecting" })
            Events.Trigger(new UnlockFreeResearchPAEvent(Human, Assets.Load<ResearchPreset>(research)!));
        Settle();
        panel = Show<CellUIController>("match/CellUI", At(4, 3));
        Assert.DoesNotContain(panel.GetBelowAll<Text>(), text => text.SceneObject.Active && text.Value.Contains("Prospecting"));
    }

    /// <summary>
    /// The panel must follow both changes without a new DisplayUI (20 - 5 - 1 = 14) and still
    /// answer one click with one event. After HideUI, which may be repeated, a click must add
    /// nothing to the watched list.
    /// </summary>
    [Fact]
    public void A_unit_acts_once_however_often_it_has_changed_and_no_more_when_its_panel_is_gone()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Swordsman", 5, 4, 1).Unit("Axeman", 7, 4, 2));
        var panel = Show<UnitUIController>("match/UnitUI", UnitAt(5, 4));
        UnitAt(5, 4).HexData.ChangeHitPointsBy(-5, notify: true);
        UnitAt(5, 4).HexData.ChangeHitPointsBy(-1, notify: true);
        Assert.Equal("14/20", panel.HitPoints!.Value);
        Assert.True(panel.DefensiveStanceBtn.SceneObject.Active);

        var stances = Watch<UnitEnteredDefensiveStanceEvent>();
        panel.DefensiveStanceBtn.Clicked.Invoke();
        Assert.Single(stances);
        panel.HideUI();
        panel.HideUI();
        panel.DefensiveStanceBtn.Clicked.Invoke();
        Assert.Single(stances);

        panel.DisplayUI(Rules, UnitAt(7, 4));
        Assert.False(panel.ActionsParent.Active);
        Assert.True(panel.InfoGO.Active);
    }

    /// <summary>
    /// A village is a city of owner 0. On the turn of arrival neither button is shown; a round
    /// later just the fitting one is: (true, false) for the village, (false, true) for the cellar.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_stood_in_a_village_or_at_a_place_for_a_turn_is_offered_it(bool village)
    {
        var map = new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Swordsman", 5, 4, 1);
        Play(village ? map.City(6, 4, 0) : map.Thing("PlaceCellar", 6, 4));
        Walk(UnitAt(5, 4), 6, 4);
        var panel = Show<UnitUIController>("match/UnitUI", UnitAt(6, 4));
        Assert.Equal((false, false), Offered());
        EndRound();
        panel.DisplayUI(Rules, UnitAt(6, 4));
        Assert.Equal((village, !village), Offered());

        (village ? panel.CaptureCityBtn : panel.DiscoverInteractableMapObjectBtn).Clicked.Invoke();
        Settle();
        if (village)
            Assert.Equal(Human, CityAt(6, 4).GetOwnerPlayer());
        else
            Assert.Null(At(6, 4).GetMapEntityOnCell<IInteractableMO>());

        (bool, bool) Offered() => (panel.CaptureCityBtn.SceneObject.Active, panel.DiscoverInteractableMapObjectBtn.SceneObject.Active);
    }

    /// <summary>
    /// Each call makes a new canvas, camera and panel, and leaves those of earlier calls in place.
    /// </summary>
    private T Show<T>(string template, object target) where T : Component, IMapObjectUI
    {
        var canvas = new SceneObject("Canvas", rect: true) { Layer = 5 };
        canvas.Add<Canvas>().Camera = new SceneObject("UiCamera").Add<Camera>();
        var panel = EngineObject.Copy(Assets.Load<SceneObject>(template)!, canvas.Transform).Require<T>();
        // One that was never shown has nothing to hide.
        panel.HideUI();
        panel.DisplayUI(Rules, target);
        Host.Step();
        return panel;
    }

    /// <summary>
    /// Displays cell (3, 3) afterwards whatever the panel showed before, so it suits tests whose
    /// city stands there. A name that is not on offer makes First throw.
    /// </summary>
    private void Tap(CellUIController panel, string name)
    {
        Offers(panel).First(offer => NameOf(offer) == name).View.ActionButton.OnQuickClick.Invoke();
        Settle();
        panel.DisplayUI(Rules, At(3, 3));
    }

    private static CellActionButtonController[] Offers(CellUIController panel) =>
        [.. panel.GetBelowAll<CellActionButtonController>().Where(offer => offer.SceneObject.Active)];

    private static string NameOf(CellActionButtonController offer) => offer.View.TitleTranslation!.Text.Value;
    /// <summary>
    /// Throws when no active text has this name, so the absence of a text has to be checked by
    /// other means.
    /// </summary>
    private static string Words(Component panel, string name) => panel.GetBelowAll<Text>().First(text => text.SceneObject.Name == name && text.SceneObject.Active).Value;
}
