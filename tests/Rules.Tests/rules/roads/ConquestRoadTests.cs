/*
 * Follows one people from its first berries to victory and checks events, coins and sieges on the
 * way. The steps build on each other: the home city grows, then the same swordsman takes the
 * village at 6,4 and the enemy's cities at 9,4 and 11,7. A siege has to last into the next turn
 * before the capture, hence the NextTurn between each arrival and its capture. The whole runs for
 * each Traveller, and Me and Foe stand for the two sides, so the course is the same while the
 * human is now the winner, now the loser.
 */
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Rules;

public class ConquestRoadTests : JourneyFixture
{
    [Theory]
    [InlineData(Traveller.Human)]
    [InlineData(Traveller.ComputerForHuman)]
    [InlineData(Traveller.SeenRival)]
    [InlineData(Traveller.HiddenRival)]
    public void A_people_grows_takes_one_city_after_the_other_and_wins(Traveller traveller)
    {
        SetOut(traveller, map => map.City(3, 4, Me).City(6, 4, 0).City(9, 4, Foe).City(11, 7, Foe).Thing("ObjectBerries", 3, 3).Thing("ObjectGrain", 3, 5)
            .Unit("Swordsman", 5, 4, Me).Unit("Axeman", 12, 1, Foe));
        // Settles beforehand what the human takes when asked for a city reward.
        Game.CityReward = Assets.Load<ABaseIngameReward>("RewardLand");
        Tell<AddPopulationToCityEvent>(growth => $"{growth.Amount} more at {Place(growth.TargetCity.BaseCell)}");
        Tell<CityLevelledUpEvent>(growth => $"{Place(growth.City.BaseCell)} has grown");
        Tell<ResearchUnlockedEvent>(unlocked => $"{unlocked.Research.Preset!.AssetName} is known");
        Tell<PlayerCreatedNewBuildingEvent>(building => $"{building.Preset.AssetName} is built");
        Tell<UnitStoppedOnCellEvent>(stopped => $"{Name(stopped.Unit)} stops at {Place(stopped.Cell)}");
        Tell<CitySiegeStartedEvent>(siege => $"{Place(siege.City.BaseCell)} is besieged");
        Tell<CitySiegeEndedEvent>(siege => $"{Place(siege.City.BaseCell)} is free");
        Tell<CityCapturedEvent>(capture => $"{Place(capture.City.BaseCell)} is taken");
        Tell<UnitDiedEvent>(death => $"{Name(death.Unit)} has fallen");
        Tell<PlayerDefeatedEvent>(defeat => defeat.Player == World.Players[Foe] ? "the enemy is out" : null);

        var (home, soldier, coins) = (CityAt(3, 4), UnitAt(5, 4), CoinsOf(Player));
        Use("GatherBerries", 3, 3);
        Do(new UnlockResearchPAEvent(Player, Assets.Load<ResearchPreset>("ResearchHarvest")!));
        Use("Farm", 3, 5);
        Use("TrainWarrior", 3, 4, home);
        // Berries bring 1 and the farm 2; with these 3 the city grows to level 1. The Swordsman in
        // the last line is the one just trained, not the soldier at 5,4.
        Assert.Equal(["1 more at 3,4", "ResearchHarvest is known", "2 more at 3,4", "BuildingFarm is built", "3,4 has grown", "Swordsman stops at 3,4"], Read());
        // Berries 4, research 10, farm 12 and warrior 16 make 42 coins.
        Assert.Equal(coins - 4 - 10 - 12 - 16, CoinsOf(Player));
        // Only the human is asked, once, and has then used up his bonus. For the others it stays
        // open.
        Assert.Equal((1, traveller == Traveller.Human ? 1 : 0, traveller != Traveller.Human), (home.Level, Game.CityChoices, home.LvlUpBonusAvailable));

        Send(soldier, 6, 4);
        Assert.False(Rules.CanCaptureCity(soldier));
        NextTurn();
        Do(new CaptureCityByUnitPAEvent(soldier));
        Assert.Equal(["Swordsman stops at 6,4", "6,4 is besieged", "6,4 is taken"], Read());

        // Read after the capture, so that the new turn adds just the income of both cities.
        coins = CoinsOf(Player);
        NextTurn();
        Assert.Equal(coins + home.GetIncomePerTurn() + CityAt(6, 4).GetIncomePerTurn(), CoinsOf(Player));
        Send(soldier, 8, 4);
        NextTurn();
        Send(soldier, 9, 4);
        NextTurn();
        Do(new CaptureCityByUnitPAEvent(soldier));
        // The Axeman at 12,1 falls with the city, though nobody has fought him.
        Assert.Equal(["Swordsman stops at 8,4", "Swordsman stops at 9,4", "9,4 is besieged", "Axeman has fallen", "9,4 is taken"], Read());
        // The enemy still has a city, and the rank of capital is found there after the loss.
        Assert.Equal((false, true), (CityAt(9, 4).IsCapital, CityAt(11, 7).IsCapital));

        // One step a turn; the last leads into the city and begins the siege.
        foreach (var (x, y) in ((int, int)[])[(10, 5), (11, 6), (11, 7)])
        {
            NextTurn();
            Send(soldier, x, y);
        }
        NextTurn();
        Do(new CaptureCityByUnitPAEvent(soldier));
        // The stops on the way come first in the log and do not matter here.
        Assert.Equal(["11,7 is besieged", "11,7 is taken", "the enemy is out"], Read().TakeLast(3));
        Assert.False(Rules.GameEnded, "The turn is still to be played out");
        // The defeat alone does not end the match; that happens when the victor's turn ends.
        Events.Trigger(new EndTurnPAEvent(Me));
        Settle();
        Assert.IsType<GameOverState>(Rules.GameState);
        // The local player is number 1, so he has won only if the conquering side was his.
        Assert.Equal(Me == 1, GlobalData.Get<GameMode>().IsLocalPlayerWinner(Rules, localSurrender: false));
    }

    private void Use(string technology, int x, int y, IOwnerEntity? owner = null) =>
        Do(new UseTechnologyOnCellPAEvent(Assets.Load<TechnologyPreset>("Tech" + technology)!, At(x, y), owner, Me));
}
