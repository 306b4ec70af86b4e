/*
 * Tests who owns what, in the live objects and in the ids kept in the saved match. Ownership forms
 * a tree: here player 1 owns a unit, which in turn owns a piece of land. Tests change the top of
 * that tree with RegisterOwnedEntity and UnregisterOwnedEntity, whose flags decide whether the
 * saved ids change and whether listeners are told, and then ask for owners, relations and lists.
 */
using Xunit;

namespace Larkmere.Tests.Map;

public class OwnershipTests : MapFixture
{
    private readonly TestWorld _world;
    private readonly TestUnit _unit;

    public OwnershipTests()
    {
        _world = NewWorld();
        _unit = UnitOf(_world, 1);
    }

    [Fact]
    public void Who_takes_an_entity_takes_it_from_its_owner_also_in_the_saved_match()
    {
        var (loser, winner) = (_world.Players[1], _world.Players[2]);
        List<(IOwnerEntity?, IOwnerEntity?)> changes = [], below = [];
        _unit.OnOwnerChanged += (now, before) => changes.Add((now, before));
        _unit.GetFirstOwnedEntityOfType<OwnedLand>()!.OnOwnerChanged += (now, before) => below.Add((now, before));

        winner.RegisterOwnedEntity(_unit, includingPersistentLayer: true, silently: false);
        // Registering with the same owner again must neither raise events nor add the id twice.
        winner.RegisterOwnedEntity(_unit, includingPersistentLayer: true, silently: false);

        // The list of a player who owns nothing is null, not empty.
        Assert.Null(loser.OwnedEntities);
        Assert.Null(loser.OwnedEntityIDs);
        Assert.Equal(2, winner.OwnedEntities!.Count);
        // This form of Assert.Single counts the entries equal to the id, so other ids may be in
        // the list.
        Assert.Single(winner.OwnedEntityIDs!, _unit.EntityID);
        // The change comes in two steps: first the loser is left with no new owner, then the
        // winner follows with no former one.
        Assert.Equal([(null, loser), (winner, null)], changes);
        // The land still belongs to the unit, but it is told of the same change of players above
        // it.
        Assert.Equal(changes, below);
    }

    [Fact]
    public void The_saved_match_can_be_left_out_and_nobody_told()
    {
        _unit.OnOwnerChanged += (_, _) => Assert.Fail("told");

        Assert.True(_world.Players[1].UnregisterOwnedEntity(_unit, includingPersistentLayer: false, silently: true));

        Assert.Null(_unit.Owner);
        // The live link is cut while the id stays in the saved list, because the persistent layer
        // was left out.
        Assert.Equal([_unit.EntityID], _world.Players[1].OwnedEntityIDs!);
        // The unit has no owner any more, so a second attempt reports false.
        Assert.False(_world.Players[1].UnregisterOwnedEntity(_unit, includingPersistentLayer: false, silently: true));
    }

    [Fact]
    public void The_player_at_the_top_answers_for_all_below()
    {
        var land = _unit.GetFirstOwnedEntityOfType<OwnedLand>()!;

        Assert.Same(_world.Players[1], land.GetRootOwner());
        Assert.Same(_world.Players[1], _unit.GetOwnerPlayerOrSelf());
        // A player has no owner above it and stands for itself when its owner player is asked for.
        Assert.True(((IRelatedEntity)_world.Players[1]).TryCastRelatedEntityOwnerPlayer(out TestPlayer? _));
        Assert.Equal(EntityRelation.Owned, _world.Players[1].GetRelationTo(land));
        Assert.Equal(EntityRelation.Enemy, land.GetRelationTo(UnitOf(_world, 2)));
        _unit.UnregisterFromOwner(includingPersistentLayer: true, silently: true);
        Assert.Null(_unit.GetOwnerPlayer());
        // Without a player at the top there is no team to compare, so the relation is Undefined
        // and not Enemy.
        Assert.Equal(EntityRelation.Undefined, _world.Players[2].GetRelationTo(_unit));
    }

    [Fact]
    public void Owned_entities_are_listed_from_the_top_down()
    {
        var player = _world.Players[1];
        // Owned by the unit and not by the player, so it lies one step deeper in the tree.
        var passenger = _world.CreateNewUnit(Match.UnitPreset, CellAt(_world, 5, 4), _unit, Direction.N);

        Assert.Equal([_unit, passenger], player.GetOwnedEntitiesOfType<ABaseUnit>()!);
        // Counts the unit, its land and its passenger, since the walk goes down through the whole
        // tree.
        Assert.Equal(3, player.ExecuteOnOwnedEntities(_ => { }));
        // Without recursion just the player's direct possessions count, which leaves out the
        // passenger.
        Assert.Equal(1, player.GetCountOfOwnedEntitiesOfType<ABaseUnit>(recursive: false));
        Assert.Equal(1, player.GetCountOfOwnedEntitiesOfType<ABaseUnit>(recursive: true, unit => unit == passenger));
        Assert.Null(passenger.GetOwnedEntitiesOfType<ABaseUnit>());
    }
}
