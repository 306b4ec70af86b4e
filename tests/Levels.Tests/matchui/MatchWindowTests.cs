/*
 * Opens copies of the match windows on a small map and compares their texts and states with the
 * rules behind them. Each window is filled through PrepareToOpenWindow, whose argument decides
 * what it shows: the unit window takes either a living unit or a technology that would train one.
 * The tests change the player, the unit or the wallet first and then read the view, without
 * clicking through a match.
 */
using Engine.Ui;
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using Larkmere.Tests.Rules;
using Map.Rules;
using Tavu.TurnBasedGame.Research;
using UI;
using UI.LevelUI;
using UI.Menu.EquipView;
using UI.Window;
using Xunit;

namespace Larkmere.Tests.MatchUi;

public class MatchWindowTests : RealmFixture
{
    [Fact]
    public void The_board_shows_what_is_known_what_can_be_paid_and_what_must_wait()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var board = EngineObject.Copy(Assets.Load<SceneObject>("windows/ResearchTree")!).Require<ResearchTreeWindowController>();
        board.PrepareToOpenWindow(new ResearchTreeWindowController.InputArgs(Human, null));
        // At the start Harvest can be bought and Milling is closed, as it waits for Harvest.
        Assert.Equal(("0/17", "AvailableAffordable", "Unavailable"), (board.ResearchCountText.Value, StateOf("ResearchHarvest"), StateOf("ResearchMilling")));

        var harvest = Assets.Load<ResearchPreset>("ResearchHarvest")!;
        Do(new UnlockResearchPAEvent(Human, harvest));
        // The open board follows the unlocking without being prepared again: the count rises to 1
        // and Milling becomes available.
        Assert.Equal(("1/17", "Unlocked", "AvailableAffordable"), (board.ResearchCountText.Value, StateOf("ResearchHarvest"), StateOf("ResearchMilling")));

        // 15 coins pay for Hunting but not for Milling, so the board shows both sides of the limit
        // at once.
        Human.Wallet.SetCurrency(Match.MainCurrency, 15, DirtyFlag.Manual);
        board.UpdateResearchItems();
        Assert.Equal(("AvailableAffordable", "AvailableNotAffordable"), (StateOf("ResearchHunting"), StateOf("ResearchMilling")));
        Assert.Throws<ArgumentException>(() => board.PrepareToOpenWindow("no player"));

        // The state is read from the item's own display, found by the asset name of its research.
        string StateOf(string research) => board.ResearchItems!.First(item => item.ResearchPreset!.AssetName == research).UIController.MultiStateBehaviour!.CurrentState;
    }

    [Fact]
    public void A_unit_tells_its_powers_on_the_map_and_before_it_is_trained()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Swordsman", 5, 4, 1));
        var window = EngineObject.Copy(Assets.Load<SceneObject>("windows/UnitDetail")!).Require<UnitDetailWindowController>();
        var view = window.Require<UnitUIView>();
        var train = window.GetBelowAll<Button>().Single(button => button.SceneObject.Name == "Train");
        var unit = UnitAt(5, 4);
        // Five points of damage on a unit of 20 give the text 15/20, so the present and the
        // greatest value cannot be mixed up.
        unit.HexData.ChangeHitPointsBy(-5, notify: true);
        window.PrepareToOpenWindow(unit);
        Assert.Equal(("15/20", unit.HexData.AttackFactor.ToString(), "1", "2/2"), (view.HitPoints!.Value, view.AttackFactor!.Value, view.AttackRange!.Value, view.MovementPoints!.Value));
        Assert.Equal((true, false), (view.Level!.SceneObject.Active, IsOffered()));
        Assert.False(ShowsCard());
        // The player now owns a card for this unit. Its 7 copies appear as 7/24, and the rarity
        // stands beside them.
        Human.Data.UnitsData = new HexPlayerUnitsData([new PlayerUnitDefinition(Assets.Load<UnitItemDefinition>("CardSwordsman")!, Assets.Load<ItemRarityDefinition>("RarityRare"), 7, 0, 1)]);
        window.PrepareToOpenWindow(unit);
        Assert.True(ShowsCard("7/24", "Rare"));

        var catapult = Human.ResearchTree.EnumerateTechnologies(false, false).First(technology => technology.Preset!.AssetName == "TechTrainCatapult").Preset!;
        window.PrepareToOpenWindow(new UseTechnologyPopupWindow.UseTechnologyParams(catapult, At(3, 3), false, Human));
        var stats = ((ABuildUnitTechnologyPreset)catapult).UnlockedUnitPreset!.GetStats(0);
        // A unit not yet trained has no damage to show, so its hit points are a bare number that
        // int.Parse can read, unlike 15/20 before.
        Assert.Equal((stats.MaxHitPoints, stats.AttackRange), (int.Parse(view.HitPoints.Value), int.Parse(view.AttackRange.Value)));
        // For an offer the level is hidden and the Train button is shown, the reverse of a unit on
        // the map.
        Assert.Equal((false, true), (view.Level.SceneObject.Active, IsOffered()));
        // Without an obstacle the Train button can be pressed; with a message it cannot.
        foreach (var obstacle in (string?[])[null, "Message/Occupied"])
        {
            window.PrepareToOpenWindow(new UseTechnologyPopupWindow.UseTechnologyParams(catapult, At(3, 3), true, Human, obstacle));
            Assert.Equal(obstacle == null, train.Interactable);
        }

        bool IsOffered() => train.SceneObject.Active;
        bool ShowsCard(params string[] words) => window.GetBelow<BroughtCardDisplay>() is { SceneObject.Active: true } card && card.GetBelowAll<Text>().Select(text => text.Value).SequenceEqual(words);
    }

    [Fact]
    public void The_offer_to_train_a_unit_promises_what_it_will_have()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        // The army rewards are given before the window opens, so the promise must already include
        // them. No unit of the player exists yet that could carry them.
        foreach (var reward in new[] { "RewardSharpArmy", "RewardHealthyArmy" })
            Assets.Load<AddUnitEffectReward>(reward)!.ApplyReward(Human, null, null);
        var window = EngineObject.Copy(Assets.Load<SceneObject>("windows/UnitDetail")!).Require<UnitDetailWindowController>();
        var view = window.Require<UnitUIView>();
        window.PrepareToOpenWindow(new UseTechnologyPopupWindow.UseTechnologyParams(Assets.Load<TechnologyPreset>("TechTrainWarrior")!, At(3, 3), true, Human));
        var promised = (view.HitPoints!.Value, view.AttackFactor!.Value, view.DefenceFactor!.Value);
        var trained = ((BaseHexUnit)World.CreateNewUnit(Assets.Load<BaseUnitPreset>("UnitSwordsman")!, At(3, 3), CityAt(3, 3), Direction.S)).HexData;
        // The fixed numbers guard against an error shared by window and unit, which the comparison
        // with the trained unit alone would miss.
        Assert.Equal(("22", "11", "9"), promised);
        Assert.Equal(($"{trained.MaxHitPoints}", $"{trained.AttackFactor}", $"{trained.DefenceFactor}"), promised);
    }

    [Fact]
    public void Points_are_summed_by_kind_and_players_stand_by_rank()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var scores = AGame.Service<ScoreManager>();
        Human.AddScore(scores.UnitTrained, 2);
        Rival.AddScore(scores.CityCaptured, 50);
        var window = EngineObject.Copy(Assets.Load<SceneObject>("windows/Score")!).Require<IngameScoreWindowController>();
        // The window is prepared twice on purpose. Rows left over from the first opening would
        // double the sum of points and the list of players.
        for (var opening = 0; opening < 2; opening++)
            window.PrepareToOpenWindow(new IngameScoreWindowController.Params(Human, World.Players));

        Assert.Equal(Human.GetTotalScore(), SeenRows().Sum(row => int.Parse(row.TotalPointsText.Value)));
        // The rival has the higher score and therefore stands first, although the human is the one
        // who opened the window.
        Assert.Equal([Rival.PlayerName, Human.PlayerName], window.GetBelowAll<ScoreOtherPlayerView>().Select(row => row.PlayerName.Value));

        // Three rows are visible while the details are folded and 16 after the toggle; SeenRows
        // leaves out rows that are switched off.
        Assert.Equal(3, SeenRows().Count());
        window.ScoreView.ToggleDetailsVisibility();
        Assert.Equal(16, SeenRows().Count());

        IEnumerable<ScoreEntryView> SeenRows() => window.GetBelowAll<ScoreEntryView>().Where(row => row.SceneObject.Active);
    }
}
