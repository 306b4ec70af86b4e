/*
 * Runs the game's own research tree and its technologies on one player loaded from a record. The
 * constructor puts the tree and fresh research data into that record before loading, and each test
 * gets its own player. The tests unlock research, call technologies directly, or ask a technology
 * which unit it offers. Only the last one needs a world, which a small proxy stands in for.
 */
using System.Reflection;
using InventorySystem;
using Larkmere.Tests.Units;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Technologies;

/// <summary>The technologies of the game's own tree.</summary>
public sealed class GameTechnologyTests : GameFixture
{
    private readonly HexPlayer _player;

    public GameTechnologyTests()
    {
        var record = HexPlayerTests.NewRecord(default);
        record.ResearchTreePreset = Assets.Load<ResearchTree>("TreeCommon");
        // Derived from the preset set just above, so the two have to belong to the same tree.
        record.ResearchPersistentData = ResearchSaveHelper.InitializeTreePersistentData(record.ResearchTreePreset!);
        _player = HexPlayerTests.Load(record);
    }

    [Fact]
    public void Five_researches_are_open_from_the_start_and_all_seventeen_can_be_reached()
    {
        Assert.Equal(5, _player.ResearchTree.GetUnlockableResearch().Count);
        var learned = 0;
        // Always unlocks the first one open and ends when none is left, so it relies on unlocked
        // research leaving the list. Reaching 17, the length of the tree, shows that nothing is
        // cut off behind a requirement.
        for (; _player.ResearchTree.GetUnlockableResearch() is [var next, ..]; learned++)
            next.Unlock();
        Assert.Equal((17, 17), (learned, _player.ResearchTree.ResearchItems.Length));
    }

    [Fact]
    public void What_is_learned_works_for_its_player_once_however_often_a_match_is_loaded()
    {
        var research = _player.ResearchTree.ResearchItems.SelectMany(research => research.Technologies).Select(technology => technology.Preset).OfType<IOnUnlockTechnologyListener>();
        // The two excluded kinds are left out because no world is passed here, only null.
        foreach (var technology in research.Where(technology => technology is not (RevealResourceTechnology or UnitBonusStatsTechnologyPreset)))
        {
            technology.OnUnlockTechnology(_player, null!);
            // Unlocking and loading both run on the same player, as if a match had been loaded
            // after the research. Each effect must still be there once and not twice.
            technology.OnLoadUnlockedTechnology(_player, null!);
        }

        Assert.True(_player.CanDisbandUnits);
        Assert.Equal((TerrainTag.Mountains, TerrainTag.Ocean, TerrainTag.NONE), (_player.LandUnitAllowMovementMask, _player.ShipUnitAllowMovementMask, _player.AllowUnitMovementMask));
        Assert.Single(_player.GetEffectContainer.GetFilteredEffects<UnitMeleeAttackEffect>());
        Assert.Single(_player.GetEffectContainer.GetFilteredEffects<UnitMaxHealthEffect>());
    }

    [Fact]
    public void What_runs_out_for_one_player_stays_for_the_next()
    {
        var technology = DataAsset.Make<AddPlayerEffectTechnologyPreset>("TechTest");
        // Lasts a single turn, so one countdown takes it from the player. The effect on the preset
        // must not have run down with it, or the next player would receive one that is already
        // over.
        technology.Effect = new UnitMovementEffect { ExpirationMods = [new TurnsEffectExpiration(1)] };
        technology.AddEffects(_player);
        _player.CountDownEffects();
        Assert.Empty(_player.GetEffectContainer.GetFilteredEffects<UnitMovementEffect>());
        Assert.False(technology.Effect.ExpirationMods![0].IsExpired);
    }

    [Fact]
    public void The_archers_on_offer_are_those_of_the_player_whose_turn_it_is()
    {
        var training = Assets.Load<ABuildUnitTechnologyPreset>("TechTrainArcher")!;
        // With no world registered there is no current player to ask, and the default archer is
        // named.
        Assert.Equal("UnitBowman", training.UnlockedUnitPreset!.AssetName);

        // The proxy implements the interface and also derives from CurrentPlayerOnly; the cast
        // through object reaches that side of it.
        var world = DispatchProxy.Create<IGameWorldState, CurrentPlayerOnly>();
        ((CurrentPlayerOnly)(object)world).Player = _player;
        AGame.RegisterService(world);
        // A current player alone changes nothing as long as his units do not include another
        // archer.
        Assert.Equal("UnitBowman", training.UnlockedUnitPreset.AssetName);
        _player.Data.UnitsData = new HexPlayerUnitsData([new PlayerUnitDefinition(Assets.Load<UnitItemDefinition>("CardCrossbowman")!, null, 1, 0, 1)]);

        // The same preset now answers differently, so its unit is looked up at each call and not
        // kept. The cost follows that unit.
        Assert.Equal("UnitCrossbowman", training.UnlockedUnitPreset.AssetName);
        Assert.Equal(22, training.BaseCost!.Single().Value);
    }

    /// <summary>Has to be open to be made.</summary>
    public class CurrentPlayerOnly : DispatchProxy
    {
        public ABasePlayer? Player { get; set; }
        /// <summary>
        /// A property read arrives as a call to its getter, hence the name. Any other member
        /// throws, so a technology that begins to use more of the world fails here visibly.
        /// </summary>
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => targetMethod!.Name == "get_CurrentPlayer" ? Player : throw new NotSupportedException();
    }
}
