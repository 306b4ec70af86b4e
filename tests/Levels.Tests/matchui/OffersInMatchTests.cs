/*
 * Lets the rules of a running match open its offers and checks how the match goes on after each
 * answer. The constructor starts a level and ends the first turn, so each test begins in turn 2.
 * Most tests trigger the event behind an offer; Answer then waits for the window, deals with it
 * and checks that it is gone and what it cost.
 */
using Larkmere.Tests.Levels;
using UI.LevelUI;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>The rules open the offers of a whole match, and go on with their answers.</summary>
public class OffersInMatchTests : PlayedLevelFixture
{
    public OffersInMatchTests()
    {
        StartLevel("World01", 0);
        EndTurn();
    }

    private static bool IsTopBarThere => SceneManager.FindFirst<IngameTopUIController>() != null;
    private static HexPlayer Human => (HexPlayer)Match.World.Players[1];

    [Theory]
    [InlineData("Pay", 7)]
    [InlineData("Listen", 7)]
    [InlineData("Refuse", 2)]
    [InlineData("", 2)]
    public void Who_runs_out_of_turns_may_buy_some_once(string answer, int limit)
    {
        // Makes the current turn the last. An extension that is paid or listened for adds five
        // turns, so the limit becomes 7; otherwise it stays 2 and the match ends.
        Match.GameWorld.MapData.MaxTurnsLimit = 2;
        Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
        Answer("BonusTurns", answer);
        Assert.Equal(limit, Match.GameWorld.MapData.MaxTurnsLimit);
        if (limit == 2)
        {
            Assert.True(Host.StepUntil(() => Match.GameEnded, 60));
            return;
        }
        AwaitHuman();
        while (Match.World.TurnNumber < limit)
            EndTurn();
        // The limit is reached a second time. The match has to end without another offer.
        Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
        Assert.True(Host.StepUntil(() => Match.GameEnded, 60));
        Assert.Null(OpenWindow);
    }

    [Theory]
    [InlineData("Pay", true)]
    [InlineData("Listen", true)]
    [InlineData("Refuse", false)]
    [InlineData("Escape", false)]
    [InlineData("", false)]
    public void A_fallen_unit_stands_up_or_is_gone(string answer, bool isAlive)
    {
        var unit = Fell();
        Answer("Revive", answer);
        AwaitHuman();
        // Existence is asked first, as a unit that was not revived may be gone from the world.
        Assert.Equal(isAlive, unit.Exists() && unit.BaseData.HitPoints > 0);
    }

    [Theory]
    [InlineData("BonusTurns")]
    [InlineData("Revive")]
    public void A_match_that_is_left_takes_its_offer_along(string offer)
    {
        if (offer == "Revive")
            Fell();
        else
            Match.GameWorld.MapData.MaxTurnsLimit = 2;
        if (offer != "Revive")
            Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
        Assert.True(Host.StepUntil(() => OpenWindow == "Window" + offer, 60));
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.PLAY_SCREEN);
        // Waiting until no next screen is named makes sure the change is complete. The two seconds
        // after it give a late window the chance to show up.
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: ScreenIDs.PLAY_SCREEN, NextScreenName: null }, 60));
        Host.StepSeconds(2);
        Assert.NotEqual("Window" + offer, OpenWindow);
        VevIvaz.WindowManager.CloseAllWindowsImmediately();

        StartLevel("World01", 0);
        EndTurn();
        Assert.Equal(2, Match.World.TurnNumber);
    }

    [Fact]
    public void The_top_bar_waits_for_the_first_words_however_they_end()
    {
        Assert.True(IsTopBarThere);
        var window = VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowWelcome"))!;
        Host.StepSeconds(1);
        Assert.False(IsTopBarThere);
        VevIvaz.WindowManager.CloseWindowImmediately(window);
        Assert.True(IsTopBarThere);
    }

    private void Answer(string window, string answer)
    {
        Assert.True(Host.StepUntil(() => OpenWindow == "Window" + window, 60));
        Host.StepSeconds(1);
        if (answer == "Escape")
            Host.Press(Key.Back);
        // Impatient players press twice, and pay once.
        for (var click = 0; click < 2 && answer is ("Pay" or "Refuse"); click++)
            Host.Click(window + (answer == "Pay" ? "/Frame/Body/Right/Answers/Pay" : "/Frame/Refuse"));
        if (answer == "Listen")
            Host.Click(window + "/Frame/Body/Right/Answers/Listen");
        // With no answer the offer has to run out: one second above plus 16 here outlasts its
        // time. Two clicks on Pay must still cost 5 gems, from 60 to 55.
        Host.StepSeconds(answer switch { "" => 16, "Listen" => 5, _ => 1 });
        Assert.NotEqual("Window" + window, OpenWindow);
        Assert.Equal(answer == "Pay" ? 55 : 60, Owned("CurrencyGems"));
    }

    private static ABaseUnit Fell()
    {
        var unit = Human.GetOwnedEntitiesOfType<ABaseUnit>()![0];
        unit.BaseData.SetHitPoints(0, notify: true);
        // The hit points are at 0 before the death is announced, so whoever hears the event finds
        // the unit already fallen.
        Match.MapEventAggregator!.Trigger(new UnitDeathEvent(unit));
        return unit;
    }
}
