/*
 * Checks the plates, numbers, signs and tags above the map against the units and cities they
 * belong to. Begin has to come first in a test: it plays the map, registers the pools and copies
 * the map view into _map, from which Make gets the plate for a unit or city. The tests then change
 * the world through moves, attacks and events, and read the outcome from texts, active parts and
 * positions. Where signs must not cover each other or a unit, a camera rig is added and a few
 * steps run before measuring.
 */
using Engine.Ui;
using Larkmere.Tests.Rules;
using Tavu.StateControls.Toggle;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.Utils.Pools;
using UI.LevelUI;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>What floats over the map: plates that follow their unit or city, numbers that rise, and tags that point at cells.</summary>
public class OverlayTests : RealmFixture
{
    private MapUIController _map = null!;

    /// <summary>
    /// Only active children count, so a number that has risen and been switched off is no longer
    /// listed.
    /// </summary>
    private string[] Numbers => [.. _map.HPChangeParentTransform.Children.Where(number => number.SceneObject.Active).Select(number => Words(number, "Number"))];

    private string[] Signs => [.. _map.CombatSignParentTransform.GetBelowAll<RectTransform>().Where(sign => sign.SceneObject is { Active: true, Name: "Fallen" or "Behind" or "Strong" or "Weak" }).Select(sign => sign.SceneObject.Name)];

    [Fact]
    public void A_plate_tells_how_its_unit_fares_also_after_it_was_hidden()
    {
        Begin(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Swordsman", 5, 4, 1).Unit("Axeman", 6, 4, 2));
        var (unit, enemy) = (UnitAt(5, 4), UnitAt(6, 4));
        var (plate, enemyPlate) = (Make<UnitOnMapUIController>(unit), Make<UnitOnMapUIController>(enemy));
        Assert.Equal(("20", true), (plate.HitPointsText!.Value, plate.UnitIconOutline!.SceneObject.Active));

        // While hidden the plate misses both changes and must read them again in OnShow: 20 - 5 =
        // 15 hit points and a new rank to offer. The loss must not rise as a number afterwards, so
        // only +3 is seen.
        plate.OnHide();
        unit.HexData.ChangeHitPointsBy(-5, notify: true);
        unit.BaseData.KillCount = unit.BaseData.KillCountToLevelUp;
        plate.OnShow();
        Assert.Equal(("15", true), (plate.HitPointsText.Value, plate.LevelUpPopupContainer!.SceneObject.Active));
        unit.HexData.ChangeHitPointsBy(3, notify: true);
        Assert.Equal(["+3"], Numbers);

        // Marking writes the expected loss on the enemy's plate as a negative number. The attack
        // must then cost just that: 20 hit points with a forecast of -8 would have to become 12.
        enemy.MarkAsReachableEnemy(unit);
        var damage = int.Parse(enemyPlate.DamagePointsText.Value);
        Assert.InRange(damage, -20, -1);
        var before = enemy.BaseData.HitPoints;
        Do(new UnitAttackPAEvent(unit, enemy, unit.GetOwnerPlayer()!, ReplaceDefeatedUnit: true));
        Assert.Equal((before + damage).ToString(), enemyPlate.HitPointsText!.Value);
        // The attacker has used up its action and its number changes colour; the enemy's keeps the
        // colour of a unit that can act.
        Assert.Equal((plate.ActionNotAvailableColor, enemyPlate.ActionAvailableColor), (plate.HitPointsText.Color, enemyPlate.HitPointsText.Color));
        Assert.True(Host.StepUntil(() => Numbers.Length == 0, 10));
    }

    [Fact]
    public void A_heavy_stone_is_heard_where_it_lands()
    {
        EngineObject.Copy(Assets.Load<SceneObject>("Sounds")!);
        Begin(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Catapult", 4, 4, 1).Unit("Axeman", 6, 4, 2));
        var (unit, enemy) = (UnitAt(4, 4), UnitAt(6, 4));
        Do(new UnitAttackPAEvent(unit, enemy, unit.GetOwnerPlayer()!, ReplaceDefeatedUnit: false));
        Assert.Contains(Host.PlayedSounds, sound => sound.Group.SceneObject.Name == "PunchScaleHit");
    }

    [Fact]
    public void The_plate_of_a_boat_shows_who_is_aboard()
    {
        Begin(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Sailor", 5, 4, 1).Terrain("TerrainShallows", 6, 4));
        var sailor = UnitAt(5, 4);
        var boat = World.CreateNewTransportUnit(Assets.Load<BaseUnitPreset>("UnitShipLongboat")!, At(6, 4), Human, 0, Direction.S, sailor.BaseData);
        var plate = Make<UnitOnMapUIController>(boat);
        // The icon stands for the passenger, not for the boat, so an empty boat shows none.
        Assert.False(plate.UnitIcon!.SceneObject.Active);
        boat.TransportContainer.EmbarkUnit(sailor);
        Assert.Equal((true, sailor.BaseData.SmallIcon), (plate.UnitIcon.SceneObject.Active, plate.UnitIcon.Sprite));
        boat.TransportContainer.DisembarkUnit(sailor, At(5, 4));
        Assert.False(plate.UnitIcon.SceneObject.Active);
    }

    [Fact]
    public void A_plate_goes_along_when_its_unit_steps_aside()
    {
        Begin(new PlainMap().City(3, 3, 1).Unit("Swordsman", 5, 4, 1));
        var (unit, plate) = (UnitAt(5, 4), Make<UnitOnMapUIController>(UnitAt(5, 4)));
        // Only the transform moves, not the cell, so the plate has to follow the drawn position;
        // one step must be enough for it to catch up.
        unit.Transform.Position += new Vector3(0, 1, 0.5f);
        Host.Step();
        Assert.Equal(unit.Transform.Position, plate.Transform.Position);
    }

    [Fact]
    public void A_plate_outlives_its_unit_without_harm()
    {
        Begin(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Swordsman", 5, 4, 1).Unit("Axeman", 6, 4, 2));
        var (unit, enemy) = (UnitAt(5, 4), UnitAt(6, 4));
        var plate = Make<UnitOnMapUIController>(enemy);
        // Brings the enemy down to 1 hit point whatever it had, for instance by 1 - 20 = -19, so
        // that the next blow kills.
        enemy.HexData.ChangeHitPointsBy(1 - enemy.BaseData.HitPoints, notify: true);
        Events.Trigger(new UnitAttackPAEvent(unit, enemy, unit.GetOwnerPlayer()!, ReplaceDefeatedUnit: true));
        // The sign is looked for before Settle, since it is gone again after a while.
        Assert.True(Host.StepUntil(() => Signs.Length > 0, 10));
        Assert.Contains("Fallen", Signs);
        Settle();
        Assert.Same(unit, UnitAt(6, 4));

        // The unit of this plate is dead by now. Hiding, showing and destroying the plate must
        // work all the same.
        plate.OnHide();
        plate.OnShow();
        plate.Destroy();
        Assert.True(Host.StepUntil(() => Signs.Length == 0, 10));
    }

    [Fact]
    public void Things_to_do_at_a_place_come_before_a_new_rank_which_comes_back_afterwards()
    {
        Begin(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Swordsman", 5, 4, 1).Thing("PlaceCellar", 6, 4));
        var unit = UnitAt(5, 4);
        var plate = Make<HumanoidUnitOnMapUIController>(unit);
        Walk(unit, 6, 4);
        EndRound();
        unit.BaseData.KillCount = unit.BaseData.KillCountToLevelUp;
        // Both a place and a new rank are due now, and only the place is offered. Using it removes
        // it from the cell, and the rank then comes forward.
        Assert.Equal((true, false, false), Offered());

        plate.InteractableMapObjectPopupButton!.Clicked.Invoke();
        Settle();
        Assert.Null(At(6, 4).GetMapEntityOnCell<IInteractableMO>());
        Assert.Equal((false, false, true), Offered());
        plate.LevelUpPopupButton!.Clicked.Invoke();
        Settle();
        Assert.Equal((1, false), (unit.BaseData.Level, plate.LevelUpPopupContainer!.SceneObject.Active));

        (bool, bool, bool) Offered() => (plate.InteractableMapObjectPopupContainer.SceneObject.Active, plate.CapturePopupContainer.SceneObject.Active, plate.LevelUpPopupButton!.SceneObject.Active);
    }

    [Fact]
    public void A_city_tells_its_numbers_only_to_its_owner()
    {
        Begin(new PlainMap().City(3, 3, 1).City(9, 5, 2).City(6, 5, 0).Unit("Swordsman", 5, 5, 1));
        var (own, rival, village) = (Make<CityOnMapUIController>(CityAt(3, 3)), Make<CityOnMapUIController>(CityAt(9, 5)), Make<CityOnMapUIController>(CityAt(6, 5)));
        foreach (var plate in (CityOnMapUIController[])[own, rival, village])
            plate.SetObserver(1, update: true);
        Assert.Equal([(true, false, false), (false, true, false), (false, false, true)], ((CityOnMapUIController[])[own, rival, village]).Select(Look));
        Assert.Equal(("1", true, true), (own.LevelText.Value, own.CapitalCityGO!.Active, rival.CapitalCityGO!.Active));
        // With -1 instead of a player's number the plate shows even the rival's city from its
        // owner's side.
        rival.SetObserver(-1, update: true);
        Assert.True(Look(rival).Own);

        // One more inhabitant fills the first of the two tiles on show.
        Events.Trigger(new AddPopulationToCityEvent(CityAt(3, 3), 1, null, null));
        Settle();
        Assert.Equal(["Full", "Empty"], own.GetBelowAll<ProgressTileController>().Where(tile => tile.SceneObject.Active).Select(tile => tile.Toggle.State ? "Full" : "Empty"));

        (bool Own, bool, bool) Look(CityOnMapUIController plate) => (plate.OwnedCityGO.Active, plate.EnemyCityGO.Active, plate.VillageGO.Active);
    }

    [Fact]
    public void A_city_warns_its_owner_as_long_as_an_enemy_stands_in_it()
    {
        Begin(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Axeman", 3, 3, 2));
        var plate = Make<CityOnMapUIController>(CityAt(3, 3));
        plate.SetObserver(1, update: true);
        // The enemy stands in the city from the start, but the warning waits for the siege event.
        // It goes as soon as the unit leaves the world, with no step in between.
        Assert.False(plate.SiegeGO.Active);
        Events.Trigger(new CitySiegeStartedEvent(CityAt(3, 3), Rival));
        Assert.True(plate.SiegeGO.Active);
        UnitAt(3, 3).RemoveFromGameWorld();
        Assert.False(plate.SiegeGO.Active);
    }

    [Fact]
    public void Marked_cities_keep_their_tags_until_a_soldier_of_the_player_stands_in_them()
    {
        Begin(new PlainMap().City(3, 3, 1).City(6, 4, 2).City(10, 5, 2).Unit("Swordsman", 5, 4, 1));
        var cities = (BaseCity[])[CityAt(6, 4), CityAt(10, 5)];
        // The first city is marked twice, which must leave no second tag or rim behind once a
        // soldier has arrived there.
        foreach (var city in (BaseCity[])[.. cities, cities[0]])
            _map.ShowEnemyCityTag(Rules, new CityAndCityHintTagPair(_map.GetAvailableCityEnemyHintTag()!, city), city.BaseCell.Transform.Position, showCityBorder: true);
        var tags = cities.Select(city => _map.GetCityRelatedEnemyHintTagPair(city)!.HintTag).ToArray();
        Assert.NotSame(tags[0], tags[1]);

        // The arrival frees the tag of this city alone: its pair is forgotten, its rim goes out,
        // and its tag is the next to be handed out. The other city keeps both.
        Walk(UnitAt(5, 4), 6, 4);
        Assert.Equal((null, false, true), (_map.GetCityRelatedEnemyHintTagPair(cities[0]), tags[0].SceneObject.Active, tags[1].SceneObject.Active));
        Assert.Equal([cities[1].BaseCell.Transform.Position], _map.GetBelowAll<ToggleState>().Where(rim => rim.SceneObject.Name.EndsWith("Rim") && rim.State).Select(rim => rim.Transform.Position));
        Assert.Same(tags[0], _map.GetAvailableCityEnemyHintTag());
    }

    [Fact]
    public void A_hint_is_gone_before_its_answer_may_show_the_next_one()
    {
        Begin(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        List<string> answers = [];
        // The hint has to be put away before its callback runs. The other way round, hiding would
        // take away the second hint, which the callback has just shown.
        _map.ShowHintUI(Vector3.Zero, () =>
        {
            answers.Add("first");
            _map.ShowHintUI(Vector3.One, () => answers.Add("second"));
        });
        for (var tap = 0; tap < 2; tap++)
            _map.HintButtonMapUI.GetBelow<Button>()!.Clicked.Invoke();
        Assert.Equal(["first", "second"], answers);
        Assert.False(_map.HintButtonMapUI.SceneObject.Active);
    }

    [Fact]
    public void The_sign_of_a_city_stands_below_that_of_its_guard_and_covers_nobody()
    {
        Begin(new PlainMap().City(3, 3, 1).City(9, 5, 2).Unit("Swordsman", 3, 3, 1).Unit("Swordsman", 2, 3, 1).Unit("Swordsman", 4, 3, 1));
        var camera = EngineObject.Copy(Assets.Load<SceneObject>("map/CameraRig")!).Require<CameraController>();
        BaseHexUnit[] units = [UnitAt(3, 3), UnitAt(2, 3), UnitAt(4, 3)];
        var city = Make<CityOnMapUIController>(CityAt(3, 3)).GetBelow<CellSign>()!;
        var plates = units.Select(unit => Make<UnitOnMapUIController>(unit).GetBelow<CellSign>()!).ToArray();
        // The scales are both camera limits and 14 between them. Up to 14 the guard's sign stands
        // above the city's, where an overlap of up to 4 pixels is let through; at the upper limit
        // it stands to the right with a gap of 0 to 12.
        foreach (var scale in (float[])[camera.CameraScaleLimits.X, 14, camera.CameraScaleLimits.Y])
        {
            camera.CameraScale = scale;
            Host.Step(3);
            if (scale > 14)
                Assert.InRange(Seen(plates[0]).X - Seen(city).Max.X, 0, 12);
            else
                Assert.InRange(Seen(plates[0]).Y - Seen(city).Max.Y, -4, 6);
            // The point one unit above a unit's position stands for its body, and no sign may lie
            // over it.
            foreach (var unit in units)
                Assert.DoesNotContain([city, .. plates], sign => Seen(sign).Contains(OnScreen(unit.Transform.Position + new Vector3(0, 1, 0))));
        }

        camera.CameraScale = 14;
        // Once the guard has left the city the two signs have to part, and his return must restore
        // the order. EndRound lets him move a second time.
        Walk(units[0], 3, 4);
        Host.Step(2);
        Assert.False(Seen(plates[0]).Overlaps(Seen(city)));
        EndRound();
        Walk(units[0], 3, 3);
        Host.Step(2);
        Assert.InRange(Seen(plates[0]).Y - Seen(city).Max.Y, -4, 6);

        _map.ShowHintUI(At(3, 3).Transform.Position, () => { });
        _map.ShowMoveToCellTag(At(3, 3).Transform.Position, showCityBorder: false, () => { });
        Host.Step(2);
        Assert.False(Seen(_map.HintButtonMapUI.GetBelow<CellSign>()!).Overlaps(Seen(_map.MoveToNearCellBubbleTagBtn.GetBelow<CellSign>()!)));
        _map.HideMoveToCellTag();

        // One for the place before the city leaves its sign and its guard in sight.
        _map.ShowHintUI(At(3, 3).GetCachedNeighbours()![(int)(-camera.Transform.Forward).GetClosestHeading()]!.Transform.Position, () => { });
        _map.PlaceHint(HintSpot.Upon);
        camera.CameraScale = camera.CameraScaleLimits.X;
        Host.Step(3);
        Assert.DoesNotContain([city, plates[0]], sign => Seen(sign).Overlaps(Seen(_map.HintButtonMapUI.GetBelow<CellSign>()!)));

        // The pattern matches any result and only gives it a name, so default is never the
        // outcome.
        Vector2 OnScreen(Vector3 place) => camera.MainCamera!.WorldToScreen(place) is var point ? new(point.X, point.Y) : default;
        Rect Seen(CellSign sign)
        {
            // Takes two opposite corners of the sign to the screen. This gives a proper rectangle
            // as long as the sign stands upright to the camera, with its lower left corner also
            // lower left on the screen.
            var rect = ((RectTransform)sign.Transform).Rect;
            var (low, high) = (OnScreen(sign.Transform.ToWorld(new Vector3(rect.Min, 0))), OnScreen(sign.Transform.ToWorld(new Vector3(rect.Max, 0))));
            return new Rect(low, high - low);
        }
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(0.97f)]
    public void The_words_of_a_hint_stay_on_the_screen(float share)
    {
        Begin(new PlainMap());
        var rig = EngineObject.Copy(Assets.Load<SceneObject>("map/CameraRig")!).Require<CameraController>();
        rig.LookAtPosition = At(3, 3).Transform.Position;
        Host.Step();
        var camera = rig.MainCamera!;
        var (place, east) = (At(3, 3).Transform.Position, camera.Transform.Right);
        // Screen pixels per unit of distance along the camera's right. Dividing the missing pixels
        // by it tells how far to shift the hint: from 500 to 970 at 50 pixels per unit it is 9.4
        // units.
        var step = camera.WorldToScreen(place + east).X - camera.WorldToScreen(place).X;
        _map.ShowHintUI(place + east * ((Device.ScreenWidth * share - camera.WorldToScreen(place).X) / step), () => { }, "Hint/Attack");
        Host.Step(3);
        var words = (RectTransform)_map.GetBelow<SideWords>()!.Transform;
        Assert.Equal(1, words.LocalScale.X);
        Assert.InRange(camera.WorldToScreen(words.ToWorld(new Vector3(words.Rect.Max, 0))).X, 0, Device.ScreenWidth);
    }

    /// <summary>
    /// The others stand to the right of the unit with the hint, to its left or on both sides, two
    /// in each column.
    /// </summary>
    [Theory]
    [InlineData(6)]
    [InlineData(4)]
    [InlineData(4, 6)]
    public void The_words_of_a_hint_cover_nobody(params int[] columnsOfOthers)
    {
        var map = new PlainMap().Unit("Swordsman", 5, 4, 1);
        foreach (var column in columnsOfOthers)
            map.Unit("Axeman", column, 4, 2).Unit("Axeman", column, 5, 2);
        Begin(map);
        var rig = EngineObject.Copy(Assets.Load<SceneObject>("map/CameraRig")!).Require<CameraController>();
        rig.LookAtPosition = At(5, 4).Transform.Position;
        var units = columnsOfOthers.SelectMany(column => (BaseHexUnit[])[UnitAt(column, 4), UnitAt(column, 5)]).Append(UnitAt(5, 4)).ToList();
        units.ForEach(unit => Make<UnitOnMapUIController>(unit));
        _map.ShowHintUI(At(5, 4).Transform.Position, () => { }, "Hint/Attack");
        Host.Step(3);

        var words = (RectTransform)_map.GetBelow<SideWords>()!.Transform;
        Assert.Equal(1, words.LocalScale.X);
        foreach (var unit in units)
        {
            // The point is compared in the words' own space, so it does not matter how they are
            // turned toward the camera.
            var head = words.ToLocal(unit.Transform.Position + new Vector3(0, 1, 0));
            Assert.False(words.Rect.Contains(new Vector2(head.X, head.Y)), $"The words cover {unit}");
        }

        // The sign itself goes to the free side.
        _map.PlaceHint(HintSpot.Aside);
        Host.Step(2);
        var sign = _map.HintButtonMapUI.GetBelow<CellSign>()!.Transform;
        // With others only in column 6 the sign has to go left, where the dot product with the
        // rig's right is negative. With column 4 taken, alone or along with 6, it must not.
        Assert.Equal(columnsOfOthers is [6], Vector3.Dot(sign.Position - At(5, 4).Transform.Position, rig.Transform.Right) < 0);
    }

    private void Begin(PlainMap map)
    {
        Play(map);
        // The expected message and the pools have to be in place before the view is copied and
        // takes its first step.
        Host.Expect("does not have ScreenController");
        AGame.RegisterService(new SceneObjectPools());
        _map = EngineObject.Copy(Assets.Load<SceneObject>("match/MapUI")!).Require<MapUIController>();
        Host.Step();
    }

    /// <summary>
    /// The cast fails the test if the entity gets another kind of plate than the one asked for.
    /// </summary>
    private T Make<T>(IMapEntity entity) where T : class => (T)_map.CreateMapUI(entity)!;

    private static string Words(Component view, string name) => view.GetBelowAll<Text>().First(text => text.SceneObject.Name == name).Value;
}
