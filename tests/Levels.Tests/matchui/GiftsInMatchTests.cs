/*
 * Lets a city of player 1 grow at the start of a real match and checks that the match waits for
 * the choice of a gift and then goes on. The constructor raises the population event, but the
 * choice appears only after some steps, so the tests first wait until Choice is there. Choice
 * searches the scene anew at each call, and null means that the view is closed.
 */
using Engine.Ui;
using UI.LevelUI;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>A city grows in a whole match, and the map waits for its keeper.</summary>
public class GiftsInMatchTests : OwnMatchFixture
{
    private readonly HexCity _city;

    public GiftsInMatchTests()
    {
        SceneManager.FindFirst<GameWorld>()!.TryGetAnyPlayerCity(1, out HexCity? city);
        _city = city!;
        MapEvents.Raise(new AddPopulationToCityEvent(_city, 2, null, null));
    }

    [Theory]
    [InlineData("RewardFreedWarrior")]
    [InlineData("RewardGrowth3")]
    [InlineData("RewardLand")]
    public void The_match_goes_on_with_the_gift(string reward)
    {
        Await(() => Choice != null);
        var card = Choice!.GetBelow<CityLvlUpRewardBtnController>()!;
        // The offered reward is replaced by the one under test, so the outcome does not hang on
        // what the city happened to offer.
        card.SetReward(Assets.Load<ABaseIngameReward>(reward)!);
        card.GetBelow<Button>()!.Clicked.Invoke();
        // Growth may bring the next level at once.
        Await(() =>
        {
            // The condition acts as well as asks: it takes a further gift if growth has brought
            // one. LvlUpBonusAvailable keeps it from tapping a view whose gift is already taken.
            if (Choice is { } next && _city.LvlUpBonusAvailable)
                next.GetBelow<CityLvlUpRewardBtnController>()!.GetBelow<Button>()!.Clicked.Invoke();
            return Choice == null && !Rules.World.MapSequencer.IsMapEventPlaying;
        });
        Host.StepSeconds(1);
        Assert.True(Rules.GameState is CellSelectedState or UnitSelectedState or WaitingForInputState, $"{Rules.GameState}");
        // Reaching turn 2 proves that the gift left nothing unfinished that would hold up the
        // match.
        MapEvents.Raise(new EndTurnPAEvent(1));
        Await(() => Rules.World.TurnNumber == 2);
    }

    [Fact]
    public void Whoever_hands_over_his_turn_in_the_middle_of_a_choice_still_chooses()
    {
        Await(() => Choice != null);
        AGame.Service<AStrategyAutoplayManager>().SetAutoplayMode(AStrategyAutoplayManager.AutoplayModeType.Continuous);
        Host.StepSeconds(20);
        // Twenty seconds of autoplay neither end turn 1 nor pick the gift. Once the player has
        // chosen, autoplay goes on to turn 3 by itself.
        Assert.Equal((1, true), (Rules.World.TurnNumber, _city.LvlUpBonusAvailable));
        Choice!.GetBelow<Button>()!.Clicked.Invoke();
        Await(() => Rules.World.TurnNumber == 3);
        Assert.Null(Choice);
    }

    [Fact]
    public void The_bard_brings_other_gifts_once()
    {
        Await(() => Choice != null);
        Host.StepSeconds(2);
        var card = Choice!.GetBelow<CityLvlUpRewardBtnController>()!;
        // A known reward is put on the card first, so that the change made by the button can be
        // seen.
        card.SetReward(Assets.Load<ABaseIngameReward>("RewardReveal3")!);
        Host.Click("CityLevelUp/Other");
        Host.StepSeconds(5);
        Assert.NotEqual("RewardReveal3", card.Reward!.AssetName);
        Assert.False(Host.Find("CityLevelUp/Other")!.Active);

        card.GetBelow<Button>()!.Clicked.Invoke();
        Await(() => Choice == null);
        // The button is used up for one choice, not for the match: a population of 4 more brings
        // the next level, and the button is back.
        MapEvents.Raise(new AddPopulationToCityEvent(_city, 4, null, null));
        Await(() => Choice != null);
        Assert.True(Host.Find("CityLevelUp/Other")!.Active);
    }

    private static CityLevelUpUIController? Choice => SceneManager.FindFirst<CityLevelUpUIController>();
}
