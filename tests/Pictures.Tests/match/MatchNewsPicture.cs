/*
 * Starts a match on a custom map and raises its messages by hand, in place of playing until they
 * occur. The path runs from the play view over the map menu into the match, then through notices,
 * a goal, the growth of a city and the promotion of a unit. Two local helpers carry it: Await
 * steps the game until a state is reached and fails the test otherwise, See lets time pass and
 * saves a picture.
 */
using Engine.Ui;
using Larkmere.Tests.ShopTests;
using Tavu.Adverts;
using Tutorials;
using UI.LevelUI;
using UI.LevelUI.Events;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>What a match tells and asks its player: turns, notices, goals, and the gifts for a grown city and a promoted unit.</summary>
public class MatchNewsPicture : PictureFixture
{
    [ScreenTheory]
    [InlineData(1280, 720, "English")]
    [InlineData(2560, 1080, "German")]
    public void A_match_tells_its_news_and_deals_its_gifts(int width, int height, string language) => Play("Start", width, height, host =>
    {
        // Takes the first language whose name begins with the given word, so the test data need
        // not hold the full name.
        Localization.Language = Localization.Languages.First(name => name.StartsWith(language, StringComparison.Ordinal));
        Await(() => VevIvaz.ScreenManager?.ActiveSceneController is PlayViewController { HasFocus: true });
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.CUSTOM_MAP_SCREEN);
        Await(() => VevIvaz.ScreenManager.ActiveSceneController is CustomMapMenuScreenController { HasFocus: true });
        host.Click("NewGame");
        Await(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState);
        var world = SceneManager.FindFirst<GameWorld>()!;
        world.TryGetAnyPlayerCity(1, out HexCity? city);

        SceneManager.FindFirst<NewTurnPopupController>()!.Show(22, 30, income: 21, isLastTurn: false);
        MapEvents.Raise(new CityWillCaptureNotificationEvent());
        MapEvents.Raise(new EnemyDefeatedNotificationEvent(world.Players[2]));
        See("notices", 1.8f);

        var goals = DataAsset.Make<HexTutorialStepList>("Goals");
        goals.Steps.AddRange([new HexTutorialStep { IsKeyObjective = true }, new HexTutorialStep { IsKeyObjective = true, ObjectiveTitleTerm = { Term = "City/Train" } }]);
        // The display may still be inactive here, so the search includes inactive objects. The
        // later searches leave that out and thus need the display to be active by then.
        SceneManager.FindFirst<LevelObjectiveDisplay>(inactive: true)!.DisplayNewObjective(new LevelObjectiveData(goals), 1);
        See("goal", 3);
        SceneManager.FindFirst<LevelObjectiveDisplay>()!.SetObjectiveListAsCompleted();
        See("goal-done", 0.5f);
        SceneManager.FindFirst<LevelObjectiveDisplay>()!.SetObjectiveDisplayVisibility(false);

        // Registered before the city grows, so that the advert service is in place when the window
        // of gifts opens.
        AGame.RegisterService<IAds>(new Bard());
        MapEvents.Raise(new AddPopulationToCityEvent(city!, 2, null, null));
        Await(() => SceneManager.FindFirst<CityLevelUpUIController>() != null);
        // The first picture comes 0.6 seconds after the window is found, the second at 1.6
        // seconds.
        See("city-rolls", 0.6f);
        See("city", 1);
        host.Click("CityLevelUp/Gifts/CityGift/Card");
        // Waits for the window to go and for the map's events to finish, so the promotion below
        // does not start amid the city's.
        Await(() => SceneManager.FindFirst<CityLevelUpUIController>() == null && !world.MapSequencer.IsMapEventPlaying);

        var unit = world.GetUnits(1, null)[0];
        // Kills are set to exactly the number needed, so the unit is ready for promotion without a
        // fight.
        unit.BaseData.KillCount = unit.BaseData.KillCountToLevelUp;
        See("ready", 1);
        MapEvents.Raise(new UnitLevelUpPAEvent(unit));
        See("unit", 1.5f);

        void Await(Func<bool> test) => Assert.True(host.StepUntil(test, 60));
        void See(string name, float after)
        {
            host.StepSeconds(after);
            Save(host, $"news-{width}-{name}");
        }
    });
}
