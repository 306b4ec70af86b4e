/*
 * Opens the level-up views for a city and for a unit on a small plain map and taps their reward
 * cards directly. Open copies a view template onto a canvas of its own, DisplayUI fills it for the
 * given city or unit, and Cards returns the cards that are showing. The tests then compare the
 * city or unit before and after the taps, because a gift must be granted once however many taps
 * arrive.
 */
using Engine.Ui;
using Larkmere.Tests.Rules;
using UI.LevelUI;
using UI.LevelUI.Events;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>What the player can take when a city has grown or a unit has earned a rank, and that he takes it once.</summary>
public class GiftTests : RealmFixture
{
    [Fact]
    public void A_grown_city_gives_one_gift_however_often_the_player_taps()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var city = CityAt(3, 3);
        var choice = Open<CityLevelUpUIController>("match/CityLevelUp");
        // The same view serves both rounds, so cards that were used up by the first choice must
        // work again after the next DisplayUI.
        for (var level = 1; level <= 2; level++)
        {
            city.LvlUpBonusAvailable = true;
            choice.DisplayUI(Rules, city);
            var cards = Cards<CityLvlUpRewardBtnController>(choice);
            Assert.Equal(2, cards.Count);
            var (income, room) = (city.BonusIncome, city.BonusUnitCap);
            cards[0].SetReward(Assets.Load<ABaseIngameReward>("RewardIncome1")!);
            cards[1].SetReward(Assets.Load<ABaseIngameReward>("RewardUnitCap")!);
            // The first card is tapped twice and then the second once. Only the first tap may
            // count: income rises by 1, the unit cap stays, and the bonus is gone.
            foreach (var card in (CityLvlUpRewardBtnController[])[cards[0], cards[0], cards[1]])
                card.GetBelow<Button>()!.Clicked.Invoke();
            Assert.Equal((income + 1, room, false), (city.BonusIncome, city.BonusUnitCap, city.LvlUpBonusAvailable));
        }
    }

    [Fact]
    public void A_full_city_is_offered_no_soldiers_and_a_large_one_no_land()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var city = CityAt(3, 3);
        // The bonus is set to the negative of the present cap, which leaves no room for a soldier.
        city.SetBonusUnitCap(-city.GetUnitCap(), notify: true);
        city.SetBonusLand(1, notify: true);
        var choice = Open<CityLevelUpUIController>("match/CityLevelUp");
        // A single offer might lack the barred rewards by luck, so forty offers are looked
        // through.
        for (var i = 0; i < 40; i++)
        {
            city.LvlUpBonusAvailable = true;
            choice.DisplayUI(Rules, city);
            Assert.All(Cards<CityLvlUpRewardBtnController>(choice), card => Assert.False(card.Reward is ASpawnUnitReward or CityLandIncreaseReward));
        }
    }

    [Fact]
    public void A_promoted_unit_chooses_once_from_all_that_its_rank_brings()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Swordsman", 5, 4, 1));
        var (unit, closings) = (UnitAt(5, 4), Watch<ToggleUnitLvlUpBonusUIEvent>());
        var choice = Open<UnitLevelUpUIController>("match/UnitLevelUp");
        choice.DisplayUI(Rules, unit);
        // A unit that has earned no rank gets no choice; the view answers with an event that turns
        // it off.
        Assert.False(Assert.Single(closings).Enable);

        unit.BaseData.Level = 1;
        var attack = unit.HexData.MainAttackDamage.Amount;
        choice.DisplayUI(Rules, unit);
        // Showing the view twice must not double the cards, so three are still expected.
        choice.DisplayUI(Rules, unit);
        var cards = Cards<UnitLvlUpRewardBtnController>(choice);
        Assert.Equal(["RewardSharpUnit", "RewardSturdyUnit", "RewardHealthyUnit"], cards.Select(card => card.Bonus!.AssetName));
        for (var tap = 0; tap < 2; tap++)
            cards[0].GetBelow<Button>()!.Clicked.Invoke();
        // One of the two events came from the first display without a rank, which leaves a single
        // one for both taps. The attack likewise grows by 2 once, not by 4.
        Assert.Equal((attack + 2, 2), (unit.HexData.MainAttackDamage.Amount, closings.Count));
    }

    private static T Open<T>(string template) where T : Component
    {
        var canvas = new SceneObject("Canvas", rect: true).Add<Canvas>();
        var choice = EngineObject.Copy(Assets.Load<SceneObject>(template)!, canvas.Transform).Require<T>();
        choice.SceneObject.SetActive(true);
        return choice;
    }

    /// <summary>
    /// Cards that the view has switched off are left out, since the player could not tap them.
    /// </summary>
    private static List<T> Cards<T>(Component choice) where T : Component => [.. choice.GetBelowAll<T>().Where(card => card.SceneObject.Active)];
}
