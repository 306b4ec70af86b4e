/*
 * Tests what belongs to players: relations between teams, groups of relations, their own wallet,
 * research tree and terrain, names from a pool, and effects of their people. The first tests work
 * on plain objects. Those that need players build a world, and the last one ends it to see that a
 * shared preset lets go of its players.
 */
using Larkmere.Tests.Modules;
using Xunit;

namespace Larkmere.Tests.Map;

public class PlayerTests : MapFixture
{
    [Fact]
    public void Teams_are_enemies_unless_something_else_was_agreed()
    {
        var relations = new TeamRelationsManager { DefaultRelation = EntityRelation.Enemy };
        Assert.Equal(EntityRelation.Enemy, relations.GetRelation(2, 5));
        // A team is friendly to itself, whatever the default relation is.
        Assert.Equal(EntityRelation.Friendly, relations.GetRelation(2, 2));

        relations.SetRelation(5, 2, EntityRelation.Friendly);
        // The order of the teams doesn't matter, so this replaces the relation set just before.
        relations.SetRelation(2, 5, EntityRelation.Neutral);
        Assert.Equal(EntityRelation.Neutral, relations.GetRelation(5, 2));
        var saved = JsonNetDataStorageUtils.Serialize(relations);
        // One entry is saved for the pair, with the lower team number first.
        Assert.Equal("""{"Rel":[{"T1":2,"T2":5,"R":0}],"DR":3}""", saved);
        Assert.Equal(EntityRelation.Neutral, JsonNetDataStorageUtils.Deserialize<TeamRelationsManager>(saved)!.GetRelation(2, 5));

        // Deleting reports whether there was an entry, and afterwards the default applies again.
        Assert.True(relations.DeleteRelation(2, 5));
        Assert.False(relations.DeleteRelation(2, 5));
        Assert.Equal(EntityRelation.Enemy, relations.GetRelation(2, 5));
    }

    [Fact]
    public void A_group_of_relations_knows_its_members()
    {
        Assert.True(EntityRelationGroupMask.All.ContainsRelation(EntityRelation.Enemy));
        Assert.True((EntityRelationGroupMask.Undefined | EntityRelationGroupMask.Owned).ContainsRelation(EntityRelation.Undefined));
        Assert.False(EntityRelationGroupMask.Friendly.ContainsRelation(EntityRelation.Enemy));
        // The cast makes a value outside the known relations, which is refused even by the mask
        // All.
        Assert.Throws<ArgumentOutOfRangeException>("entityRelation", () => EntityRelationGroupMask.All.ContainsRelation((EntityRelation)4));
    }

    [Fact]
    public void Each_player_has_a_treasury_a_tree_and_terrain_of_its_own()
    {
        var world = NewWorld();
        var (first, second) = (world.Players[0], world.Players[1]);

        // Both start with 20 coins; spending 5 leaves the first player 15 and must not touch the
        // second.
        first.Wallet.SpendCurrency(world.MapData.MainCurrency, 5, DirtyFlag.Manual);
        first.AllowUnitMovementOn(TerrainTag.Water);
        // Allowed terrains add up, so Water from the call before remains in the mask.
        first.AllowUnitMovementOn(TerrainTag.Hills);
        first.ResearchTree.CostIncrement = 3;

        Assert.Equal([15, 20], new[] { first, second }.Select(Coins));
        Assert.Equal(TerrainTag.Water | TerrainTag.Hills, first.GetAllowUnitMovementMaskFor(null));
        Assert.Equal(TerrainTag.NONE, second.GetAllowUnitMovementMaskFor(null));
        // The sum is 0 when the 3 has reached neither the other player's tree nor the one of the
        // people they share.
        Assert.Equal(0, second.ResearchTree.CostIncrement + Match.People.ResearchTree!.CostIncrement);
        // The change made to a wallet has to mark the map as changed too.
        Assert.Equal(DirtyFlag.Manual, ((TestMapData)world.MapData).Map.DirtyFlag);
    }

    [Fact]
    public void Names_are_given_once_until_none_is_left()
    {
        var pool = Assets.Load<PlayerNamesPool>("NamesMain")!;
        var names = pool.GenerateListOfRandomNames(30);

        Assert.Equal(30, names.Distinct().Count());
        // With 29 of the 30 names taken, the random choice has one outcome and can be checked.
        Assert.Equal(names[7], pool.GetRandomPlayerName([.. names.Where(name => name != names[7])]));
        Assert.Null(pool.GetRandomPlayerName(names));
        // Asking for more names than the pool holds throws, whereas a single name from a used-up
        // pool is null.
        Assert.ThrowsAny<ArgumentException>(() => pool.GenerateListOfRandomNames(31));
    }

    [Fact]
    public void A_people_forgets_its_players_when_their_match_ends()
    {
        var people = DataAsset.Make<GiftedPeople>("PeopleGifted");
        Match.Presets.AddEntry(people);
        var match = Match.Create("match", 2, 1, 1);
        // Set before Load, so that the player is built with this people.
        match.Map.Players[0].PlayerPreset = people;
        var world = Load(match);
        var told = 0;
        world.Players[0].GetEffectContainer.OnEffectsUpdatedEvent += _ => told++;
        people.Gifts.AddEffect(new Blessing());

        EngineObject.DestroyNow(world.SceneObject);
        // The preset outlives the match. The gift before the end was told once, and this one must
        // not reach the player of the ended match.
        people.Gifts.AddEffect(new Blessing());

        Assert.Equal(1, told);
    }

    /// <summary>
    /// A people with effects of its own, which its players listen to.
    /// </summary>
    private sealed class GiftedPeople : PlayerPreset, IHasReadonlyEffectContainer
    {
        public EffectContainer Gifts { get; } = new();
        public IReadonlyEffectContainer GetEffectContainer => Gifts;
    }
}
