/*
 * Checks the messages above the map: the band at the start of a turn, the passing notices and the
 * goal with its count. Each test plays a small map, copies one view from its template and feeds it
 * by direct calls or by events, then steps the host until fades and queues have moved on. What
 * counts is the text, number and state the player would see, read from the named parts of the
 * view. Notices hear events only between RegisterListeners and UnRegisterListeners.
 */
using Engine.Ui;
using Larkmere.Tests.Rules;
using Map.Rules;
using Tavu.TurnBasedGame.Research;
using Tutorials;
using UI.LevelUI;
using UI.LevelUI.Events;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>What the player is told above the map: which turn it is, what has happened, what he is to do.</summary>
public class NewsTests : RealmFixture
{
    [Fact]
    public void Each_turn_but_the_last_has_its_band()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var band = Make("match/TurnPopup").GetBelow<NewTurnPopupController>()!;
        var group = band.Require<CanvasGroup>();
        // Close to the limit the band counts down and includes the turn just begun: with a limit
        // of 30, turn 22 leaves 30 - 22 + 1 = 9. Turn 21 would leave 10 and still shows its
        // number.
        foreach (var (turn, limit, words) in ((int, int, string)[])[(1, 30, "Turn 1"), (21, 30, "Turn 21"), (22, 30, "9 turns left"), (29, 30, "2 turns left"), (300, NewTurnPopupController.NoLimit, "Turn 300")])
        {
            band.Show(turn, limit, income: 12, isLastTurn: false);
            Assert.True(Host.StepUntil(() => group.Alpha == 1, 5));
            Assert.Equal((words, "+12"), (Words(band, "Words"), Words(band, "More")));
            // The next turn may come before the band is gone.
            if (turn != 21)
                Assert.True(Host.StepUntil(() => group.Alpha == 0, 5));
        }
        // The band has faded out by now, so an alpha of 0 after both calls means that neither the
        // last turn nor one beyond the limit brought it back.
        band.Show(30, 30, income: 12, isLastTurn: true);
        band.Show(31, 30, income: 12, isLastTurn: false);
        Host.Step(2);
        Assert.Equal(0, group.Alpha);
    }

    [Fact]
    public void Three_notices_stand_at_once_and_the_others_wait()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var notices = Make("match/Notices").Require<HexInGameNotificationManager>();
        notices.Initialize(World.MapSequencer);
        notices.RegisterListeners(Events);
        var harvest = Assets.Load<ResearchPreset>("ResearchHarvest")!;
        Events.Trigger(new ResearchUnlockedEvent(Rival.ResearchTree.GetResearch(harvest)!, Rival));
        Assert.Empty(notices.ActiveNotifications);

        Events.Trigger(new ResearchUnlockedEvent(Human.ResearchTree.GetResearch(harvest)!, Human));
        Events.Trigger(new CityWillCaptureNotificationEvent());
        Events.Trigger(new CityCapturedNotificationEvent());
        Events.Trigger(new EnemyDefeatedNotificationEvent(Rival));
        Assert.Equal(3, notices.ActiveNotifications.Count);
        Assert.Equal(("Learned", "Harvest"), (Words(notices.ActiveNotifications[0], "Title"), Words(notices.ActiveNotifications[0], "Description")));
        // Four notices came in and three had room. When one is left, it has to be the fourth,
        // which moved up from the queue as the others ran out.
        Assert.True(Host.StepUntil(() => notices.ActiveNotifications.Count == 1, 10));
        Assert.Equal($"{Rival.PlayerName} is beaten.", Words(notices.ActiveNotifications[0], "Info"));

        // Notices already on show still run out after this; only new events go unheard.
        notices.UnRegisterListeners(Events);
        Assert.True(Host.StepUntil(() => notices.ActiveNotifications.Count == 0, 10));
        Events.Trigger(new CityCapturedNotificationEvent());
        Assert.Empty(notices.ActiveNotifications);
    }

    [Fact]
    public void Long_news_stay_longer_than_short_ones()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var notices = Make("match/Notices").Require<HexInGameNotificationManager>();
        notices.Initialize(World.MapSequencer);
        notices.ShowObjectiveNotification("Intro/Rivals/Text");
        notices.ShowObjectiveNotification("Notice/Captured");
        // The long text was shown first, so if both stayed equally long it would be the first to
        // go. It has to be the one still standing.
        Assert.True(Host.StepUntil(() => notices.ActiveNotifications.Count == 1, 10));
        Assert.Equal(Localization.Translate("Intro/Rivals/Text"), Words(notices.ActiveNotifications[0], "Info"));
    }

    [Fact]
    public void The_player_hears_what_happens_to_himself()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Axeman", 3, 3, 2));
        var notices = Make("match/Notices").Require<HexInGameNotificationManager>();
        notices.Initialize(World.MapSequencer);
        notices.RegisterListeners(Events);
        notices.WarnOfSieges(Human);
        Assert.Empty(notices.ActiveNotifications);

        // An enemy in the city is not enough for a warning; the siege turn has to be set. The call
        // for the rival must add nothing, as the city under siege is not his.
        CityAt(3, 3).SetSiegeTurn(1, notify: true);
        notices.WarnOfSieges(Human);
        notices.WarnOfSieges(Rival);
        Events.Trigger(new CityCapturedEvent(CityAt(3, 3), Human, Rival));
        Events.Trigger(new EnemyDefeatedNotificationEvent(Human));
        Assert.Equal(["Drive the enemy out of your city, or it is lost!", $"{Rival.PlayerName} has taken your city.", "You have lost everything."],
            notices.ActiveNotifications.Select(notice => Words(notice, "Info")));
    }

    /// <summary>The news come before the rules have looked who is beaten.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_takes_a_rivals_last_city_hears_if_units_are_left(bool areLeft)
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2).City(5, 7, 2));
        var notices = Make("match/Notices").Require<HexInGameNotificationManager>();
        notices.Initialize(World.MapSequencer);
        // The notices listen to an aggregator of their own, so only the captures triggered below
        // reach them, not what the world may raise during the takeover.
        var news = new EventAggregator();
        notices.RegisterListeners(news);
        if (areLeft)
            World.CreateNewUnit(Assets.Load<BaseUnitPreset>("UnitReedling")!, At(11, 1), Rival, Direction.S);
        foreach (var (x, y) in new[] { (5, 7), (9, 5) })
        {
            Assert.Empty(notices.ActiveNotifications);
            // The city has to change hands before the event, because the notice depends on what
            // the rival still owns. After the first capture he has one city left and nothing is
            // said.
            CityConquest.TakeOver(CityAt(x, y), Human, World);
            news.Trigger(new CityCapturedEvent(CityAt(x, y), Rival, Human));
        }
        Assert.Equal(areLeft ? [$"{Rival.PlayerName} has no city left, only units. Beat them!"] : [], notices.ActiveNotifications.Select(notice => Words(notice, "Info")));
    }

    [Fact]
    public void The_goal_counts_what_is_done_and_is_ticked_at_the_end()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var goal = Make("match/Objective").Require<LevelObjectiveDisplay>();
        var list = DataAsset.Make<HexTutorialStepList>("Goals");
        // Four of the five steps are key objectives. The third is not: it lends its title but does
        // not raise the total.
        list.Steps.AddRange(new[] { true, true, false, true, true }.Select((isKey, i) => new HexTutorialStep { IsKeyObjective = isKey, ObjectiveTitleTerm = { Term = i == 2 ? "UIText/Research" : "UIText/EndTurn" } }));
        var steps = new LevelObjectiveData(list);
        goal.DisplayNewObjective(steps, 0);
        Assert.Equal(("0/4", 0, "End turn"), Shown());

        // Only key steps before the current one count as done: two of four at index 2, which fills
        // the bar to 0.5.
        goal.DisplayNewObjective(steps, 2);
        Host.StepSeconds(4);
        Assert.Equal(("2/4", 0.5f, "Research"), Shown());

        // The last one is still being celebrated.
        goal.DisplayNewObjective(steps, 4);
        goal.SetObjectiveListAsCompleted();
        Host.StepSeconds(4);
        Assert.Equal(("4/4", 1, "End turn"), Shown());
        Assert.True(goal.GetBelowAll<RectTransform>().Single(part => part.SceneObject.Name == "Done").SceneObject.Active);
        Assert.Equal(Vector3.One, goal.Transform.LocalScale);

        (string, float, string) Shown() => (Words(goal, "Count"), goal.GetBelowAll<Image>().Single(image => image.SceneObject.Name == "Fill").FillAmount, Words(goal, "Title"));
    }

    private static SceneObject Make(string template) => EngineObject.Copy(Assets.Load<SceneObject>(template)!, new SceneObject("Canvas", rect: true).Add<Canvas>().Transform);

    private static string Words(Component view, string name) => view.GetBelowAll<Text>().First(text => text.SceneObject.Name == name).Value;
}
