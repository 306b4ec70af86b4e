/*
 * Tests how entities live on a cell in two layers: the live objects in the cell's container and
 * the records in its saved data. The constructor puts a forest without an owner on a cell whose
 * saved data is empty, and the tests remove, destroy, find or measure from there.
 * RemoveFromGameWorld clears both layers, whereas destroying an object clears the live one and
 * keeps its record. The last tests use records and a resource without a world object around them.
 */
using Xunit;

namespace Larkmere.Tests.Map;

/// <summary>Things on a cell, and their records in the saved match.</summary>
public class EntityTests : MapFixture
{
    private readonly TestWorld _world;
    private readonly TestCell _cell;
    private readonly Forest _forest;

    public EntityTests()
    {
        _world = NewWorld();
        // An empty cell is needed, because later checks expect the count of records to fall back
        // to 0 and the forest's record to be at index 0.
        _cell = _world.Cells.First(cell => cell.Data.Count == 0);
        _forest = (Forest)_world.CreateNewBuildableMapObject(Assets.Load<ForestPreset>("ObjectForest")!, _cell, _world, null, Direction.SE, null);
    }

    [Fact]
    public void What_is_removed_from_the_game_leaves_the_saved_match()
    {
        _forest.RemoveFromGameWorld();

        Assert.False(_cell.ContainsMapEntity<Forest>());
        Assert.Equal(0, _cell.Data.Count);
        Assert.DoesNotContain("_Trees", _cell.AllTags);
    }

    [Fact]
    public void What_is_only_destroyed_stays_in_the_saved_match()
    {
        // The forest leaves the live cell, but its record stays, so a match can be loaded again
        // after its objects are gone.
        _forest.Destroy();

        Assert.False(_cell.ContainsMapEntity<Forest>());
        Assert.IsType<ForestPersistentData>(_cell.Data[0]);
    }

    [Fact]
    public void Whoever_dies_is_gone_though_a_listener_fails()
    {
        // Announces the message of the exception that the listeners below throw on purpose.
        Host.Expect("no tears left");
        var unit = UnitOf(_world, 1);
        // Taken down beforehand, because the unit loses its cell and owner when it is removed.
        var (cell, id, owner) = ((TestCell)unit.ContainerLocation!, unit.EntityID, _world.Players[1].Data);
        unit.OnMapEntityRemoveFromMap += Fail;
        unit.OnMapEntityDestroy += Fail;
        // Registered later than the one that fails.
        _world.OnMapEntityAddedToMap(unit);

        unit.RemoveFromGameWorld();
        Host.Step();

        // Neither throwing listener may stop the removal: the record, the entry in the world and
        // the id in the owner's list must be gone.
        Assert.Equal((0, null), (cell.Data.Count, _world.GetEntity(id)));
        Assert.False(owner.IsRegisteredAsOwnedObject(id));

        static void Fail(IMapEntity entity) => throw new InvalidOperationException("no tears left");
    }

    [Fact]
    public void All_records_stay_when_the_scene_of_the_match_ends()
    {
        var match = (TestMapData)_world.MapData;
        var text = match.MapText;

        // Ends the whole scene with its entities at once. A single entity that took its record
        // along would change the text of the saved map.
        EngineObject.DestroyNow(_world.SceneObject);

        Assert.Equal(text, match.MapText);
    }

    [Fact]
    public void A_cell_can_be_cleared()
    {
        var unit = UnitOf(_world, 0);
        var cell = (TestCell)unit.ContainerLocation!;
        var (playerData, id) = (_world.Players[0].Data, unit.EntityID);

        cell.RemoveEntitiesFromGameWorld();

        // Clearing reaches three places: the live container, the saved data of the cell and the
        // list of ids that the owner keeps.
        Assert.Equal((0, 0), (cell.MapEntityContainer!.Count, cell.Data.Count));
        Assert.False(playerData.IsRegisteredAsOwnedObject(id));
    }

    [Fact]
    public void Entities_are_found_by_their_kind_in_the_order_in_which_they_came()
    {
        // A cell can hold two objects of the same preset; the container lists them in order of
        // arrival, and a search for one returns the first.
        var second = _world.CreateNewBuildableMapObject(_forest.BuildablePreset, _cell, _world, null, Direction.N, null);
        var container = _cell.MapEntityContainer!;

        Assert.Equal([_forest, second], container.GetMapEntities<IMapObject>()!);
        Assert.Same(_forest, container.GetMapEntity<Forest>());
        Assert.Equal(2, container.GetMapEntityCount<Forest>());
        // One matching kind is enough: there is no unit here, but a forest can be selected.
        Assert.True(container.ContainsAnyMapEntity([typeof(ABaseUnit), typeof(ISelectableMapObject)]));
        // When nothing matches, the result is null and not an empty list, so callers must check
        // for it.
        Assert.Null(container.GetMapEntities<ABaseUnit>());
        Assert.True(_forest.TryGetMapEntityIfOnCell(out IMapObject? found) && found == _forest);
    }

    [Fact]
    public void Distances_and_directions_count_from_cell_to_cell()
    {
        var unit = UnitOf(_world, 0);
        var target = CellAt(_world, 0, 3);

        Assert.True(unit.TryGetDistanceTo(target, out var distance));
        Assert.Equal(3, distance);
        // The text gives direction and number of steps, and asked from the other end the direction
        // turns round: N:3 becomes S:3.
        Assert.Equal("N:3", unit.PrintDirectionsTo(target));
        Assert.Equal("S:3", unit.PrintDirectionsFrom(target));
        // Without a cell there is nothing to measure from: the call returns false, the distance is
        // int.MaxValue and the directions are null.
        unit.SetContainerLocation(null);
        Assert.False(unit.TryGetDistanceTo(target, out distance));
        Assert.Equal(int.MaxValue, distance);
        Assert.Null(unit.PrintDirectionsTo(_forest));
    }

    [Fact]
    public void A_hidden_resource_can_be_selected_once_it_is_discovered()
    {
        var data = new HiddenResourcePersistentData();
        var resource = new HiddenMapResource();
        resource.Initialize(_cell, data, null);

        Assert.False(resource.IsSelectable);
        // Changes the record alone. The resource reads it anew when asked, so it needs no second
        // Initialize.
        data.Discovered = true;
        Assert.True(resource.IsSelectable);
    }

    [Fact]
    public void A_record_is_held_once_and_an_empty_place_holds_no_list()
    {
        var (container, record) = (new MapEntityDataContainer(), new MapObjectPersistentData());
        container.Add(record);
        container.Add(record);
        Assert.Equal([record], container.GetMapEntitiesOfType<MapObjectPersistentData>()!);

        Assert.Same(record, container.Remove(record));
        Assert.Null(container.Remove(record));
        // The empty list may be written as null or left out altogether; Replace removes the first
        // form, so that both compare as {}.
        Assert.Equal("{}", JsonNetDataStorageUtils.Serialize(container).Replace("\"MEC\":null", ""));
    }
}
