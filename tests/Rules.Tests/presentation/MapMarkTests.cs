/*
 * Checks what marks, particles and popups show while a match is played. Some tests call a mark or
 * popup directly, while others trigger events and then look at the children of the highlight
 * parent or of the particle pools. Pictures are recognised by the name of the texture that
 * PictureOf reads from a renderer. For coins, the wallet is compared before and after, since the
 * popup pays out what it shows.
 */
using Engine.Rendering;
using Larkmere.Tests.MatchUi;
using Larkmere.Tests.Rules;
using Map.Presentation;
using Xunit;

namespace Larkmere.Tests.Presentation;

/// <summary>What marks, particles and popups tell about a match.</summary>
public class MapMarkTests : FightFixture
{
    private WorldGraphics Graphics => World.WorldGraphics;

    /// <summary>
    /// Twelve edges cover 30 degrees each, and the lit ones are the edge at heading / 30 and the
    /// one after it. 345 / 30 = 11.5 gives edge 11, and the next wraps round to 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(60, 2, 3)]
    [InlineData(300, 10, 11)]
    [InlineData(345, 11, 0)]
    public void The_side_that_faces_the_target_is_lit(float heading, int first, int second)
    {
        var mark = Graphics.GetUnitSelectorObject(Vector3.Zero);
        mark.SetEdge(Maths.Euler(0, heading, 0), boost: false);
        // Enabled edges come out in rising order, so the expected pair is sorted too: 11 and 0
        // become 0 and 11.
        Assert.Equal(new[] { first, second }.Order(), Enumerable.Range(0, 12).Where(i => mark.edges[i].IsEnabled));
        Assert.False(mark.HighlightRenderer!.IsEnabled);
        mark.SetType(HexSelectorController.HighlightType.Select);
        Assert.DoesNotContain(mark.edges, edge => edge.IsEnabled);
    }

    /// <summary>
    /// An attack from behind shows the dagger even for a ranged unit; otherwise arrows or a sword
    /// tell the kind of blow. Strength 1 shows no bonus, 0.8 the weak one and 1.2 the strong one.
    /// </summary>
    [Theory]
    [InlineData(true, true, true, 1, false, "BlowDagger", null)]
    [InlineData(true, false, true, 0.8f, false, "BlowArrows", "BlowWeak")]
    [InlineData(false, false, false, 1.2f, true, "BlowSword", "BlowStrong")]
    public void A_target_shows_what_the_blow_would_do(bool ranged, bool fromBehind, bool strikesBack, float strength, bool kills, string sign, string? bonus)
    {
        var mark = Graphics.GetUnitSelectorObject(Vector3.Zero);
        mark.SetType(HexSelectorController.HighlightType.Attack);
        mark.ShowAttack(Quaternion.Identity, ranged, fromBehind, strikesBack, strength, kills);
        Assert.Equal(sign, PictureOf(mark.AttackIconRenderer!));
        Assert.Equal((true, bonus != null, kills, false), (mark.AttackImage!.ActiveSelf, mark.UnitBonusImage!.ActiveSelf, mark.KillImage!.ActiveSelf, mark.BoostImage!.ActiveSelf));
        if (bonus != null)
            Assert.Equal(bonus, PictureOf(mark.BonusIconRenderer!));
    }

    [Fact]
    public void Marks_follow_the_choice_of_a_unit_and_go_with_it()
    {
        var (own, target) = (Put("Bowman", 0, Human), Put("Axeman", 2, Rival));
        ((IActorEntity)own).UpdateActionAvailable(World);
        Events.Trigger(new SelectUnitEvent(own, FromClick: true));
        Assert.Equal(["MarkChosen", "MarkTarget"], Shown().Order());
        Assert.IsType<HexUnitStateMarkedAsReachableEnemy>(target.UnitState);
        Events.Trigger(new DeselectAllEvent());
        Assert.Empty(Shown());

        // Goes through the marks afresh at each call and leaves out those whose object or
        // highlight is off, because marks may stay as children when they are no longer shown.
        IEnumerable<string?> Shown() => Graphics.HighlightParentTransform!.Children.Select(child => child.Get<HexSelectorController>())
            .Where(mark => mark is { SceneObject.Active: true, HighlightRenderer.IsEnabled: true }).Select(mark => PictureOf(mark!.HighlightRenderer!));
    }

    [Fact]
    public void The_way_to_the_pointer_goes_with_the_pointer()
    {
        var unit = Put("Swordsman", 0, Human);
        ((IActorEntity)unit).UpdateActionAvailable(World);
        Events.Trigger(new SelectUnitEvent(unit, FromClick: true));
        // Choosing the unit already shows marks, so the way to the pointer is measured against
        // this count and not against zero.
        var before = Marks();
        Events.Trigger(new CellHighlightedEvent(Row[2]));
        Assert.True(Marks() > before);
        Events.Trigger(new CellDehighlightedEvent(Row[2]));
        Assert.Equal(before, Marks());

        int Marks() => Graphics.HighlightParentTransform!.Children.Count(child => child.SceneObject.Active);
    }

    [Fact]
    public void Marks_grow_when_something_is_chosen()
    {
        var mark = Assets.Load<Material>("MaterialMarkChosen")!;
        Host.Step(2);
        Events.Trigger(new SelectCellEvent(Row[0]));
        // The scale starts at 0 in the same moment as the event and has grown to 1 within 0.2
        // seconds. It is read from the material, not from a single mark.
        Assert.Equal(0, mark.GetFloat("_Scale"));
        Host.StepSeconds(0.2f);
        Assert.Equal(1, mark.GetFloat("_Scale"));
    }

    [Fact]
    public void Bursts_come_from_their_pool_and_go_back_by_themselves()
    {
        var pools = Graphics.GetBelow<AutoRecycleParticlesPoolsController>() ?? World.GetBelow<AutoRecycleParticlesPoolsController>()!;
        var before = pools.Transform.Children.Count(IsOut);
        for (var i = 0; i < 4; i++)
            Graphics.PlayHitParticle(Vector3.Zero, Vector3.UnitX, HitParticleType.Critical);
        Assert.Equal(before + 4, pools.Transform.Children.Count(IsOut));
        Host.StepSeconds(4);
        // Bursts stay children of the pool and are only switched off, so active children are
        // counted. After four seconds even those that were out before the test must be back, hence
        // 0 and not the earlier count.
        Assert.Equal(0, pools.Transform.Children.Count(IsOut));
        Assert.Null(AutoRecycleParticlesPoolsController.GetHitParticleTypeID((HitParticleType)9));

        static bool IsOut(Transform child) => child.SceneObject.ActiveSelf;
    }

    [Fact]
    public void A_unit_in_a_city_stands_before_its_walls()
    {
        Assert.True(World.TryGetAnyPlayerCity(1, out HexCity? city));
        // Takes the first unit already in the city, or creates one if there is none.
        var unit = city.BaseCell.Units is [var guard, ..] ? guard : World.CreateNewUnit(Unit("Swordsman"), city.BaseCell, Human, Direction.S);
        Assert.NotEqual(city.BaseCell.Transform.Position, unit.Transform.Position);
        var walls = ((Tavu.TurnBasedGame.Map.Entities.Structures.BaseCityGraphic)city.Graphic!).ModelTransform!;
        // While a unit is present the walls stand more than one unit north of it. Once it leaves
        // they return to the middle of the cell.
        Assert.True(walls.Position.Z > unit.Transform.Position.Z + 1);
        unit.TransferToContainerLocation(Row[0]);
        Host.Step(2);
        Assert.Equal(city.BaseCell.Transform.Position, walls.Position);
        Assert.InRange(Vector3.Distance(Row[0].Transform.Position, unit.Transform.Position), 0, 1.5f);
    }

    [Fact]
    public void Nobody_loses_coins_that_are_still_being_shown()
    {
        var coins = Human.Wallet.GetCurrencyPocket<int>(Match.MainCurrency)!;
        var popup = EngineObject.Copy(Assets.Load<SceneObject>("match/TopBar")!.Transform.FindChild("Popups")!.SceneObject).Require<CurrencyMapPopup>();
        popup.Initialize(Rules);
        var evt = new ShowCurrencyAddedPopupEvent(1, [new(coins.Definition, 7)], Row[0], AnimateFlyIn: true);
        var before = coins.Value;
        popup.HandleShowCurrencyAddedPopupEvent(evt);
        // The coins are not yet in the wallet when the popup takes the event; they arrive during
        // the next steps.
        Assert.Equal(before, coins.Value);
        Host.Step(4);
        Assert.Equal(before + 7, coins.Value);

        popup.HandleShowCurrencyAddedPopupEvent(evt);
        // Switching the popup off pays the pending 7 at once, and an event that reaches it while
        // it is off is paid at once too. With the first 7 that makes 21, and later steps must not
        // pay any of it again.
        popup.SceneObject.SetActive(false);
        popup.HandleShowCurrencyAddedPopupEvent(evt);
        Assert.Equal(before + 21, coins.Value);
        Host.Step(4);
        Assert.Equal(before + 21, coins.Value);
    }

    [Fact]
    public void What_new_land_brings_is_shown_as_one_and_all_of_it_is_paid()
    {
        var coins = Human.Wallet.GetCurrencyPocket<int>(Match.MainCurrency)!;
        var popup = EngineObject.Copy(Assets.Load<SceneObject>("match/TopBar")!.Transform.FindChild("Popups")!.SceneObject).Require<CurrencyMapPopup>();
        popup.Initialize(Rules);
        var before = coins.Value;
        foreach (var cell in Row)
            popup.HandleShowCurrencyAddedPopupEvent(new(1, [new(coins.Definition, 3)], cell, AnimateFlyIn: false));
        popup.HandleShowCurrencyAddedPopupEvent(new(1, [new(coins.Definition, 5), new(coins.Definition, 2)], Row[0], AnimateFlyIn: false));
        Host.Step();
        // The four cells at 3 coins appear as a single 12. The texts are sorted as numbers,
        // because as text "12" would come before "5".
        Assert.Equal(["5", "12"], popup.GetBelowAll<CurrencyChunk>().Where(chunk => chunk.SceneObject.Active).Select(chunk => chunk.ValueText!.Value.TrimStart('+')).OrderBy(int.Parse));
        Host.Step(4);
        // All amounts reach the wallet: 4 × 3 + 5 + 2 = 19.
        Assert.Equal(before + 19, coins.Value);
    }

    private static BaseUnitPreset Unit(string kind) => Larkmere.Tests.World.GeneratedMatch.Unit(kind);

    /// <summary>
    /// Reads the texture from the renderer's own property values, not from its material, and
    /// returns null when none is set there.
    /// </summary>
    private static string? PictureOf(Renderer renderer)
    {
        var values = new PropertyBlock();
        renderer.ReadValues(values);
        return values.GetTexture(NameId.Of("_MainTex"))?.Name;
    }
}
