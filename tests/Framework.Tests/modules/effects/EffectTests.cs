/*
 * Checks effects on units and players: when they run out, in which order a trigger fires them, who
 * is told of changes, and whether they outlive saving and loading. An EffectContainer holds
 * effects and an EffectContainerGroup joins several containers, while EffectContainerProxy works
 * on the list inside a data record. An effect whose expiration is used up leaves its container
 * without further help. Spark writes its name into _fired when it is triggered, and Blessing only
 * carries expirations.
 */
using Xunit;

namespace Larkmere.Tests.Modules;

public class EffectTests : GameFixture
{
    private readonly EffectTriggerDefinition _turnEnd = DataAsset.Make<EffectTriggerDefinition>("TurnEnd");
    private readonly EffectTriggerDefinition _kill = DataAsset.Make<EffectTriggerDefinition>("Kill");
    /// <summary>
    /// Shared by the sparks of a test, so it shows their order across containers. xUnit makes a new
    /// instance for each test, which leaves it empty at the start.
    /// </summary>
    private readonly List<string> _fired = [];

    [Fact]
    public void An_effect_leaves_after_its_last_turn_and_its_copy_counts_for_itself()
    {
        var authored = new Blessing { ExpirationMods = [new TurnsEffectExpiration(3)] };
        var unit = new EffectContainer();
        var copy = authored.GetCopy();
        var changes = 0;
        // Added before anybody listens, so the one change counted below is the removal.
        unit.AddEffect(copy);
        unit.OnEffectsUpdatedEvent += _ => changes++;

        Assert.False(copy.OnTurnIncrement());
        Assert.False(copy.OnTurnIncrement());
        // Being applied does not use up an effect that is limited by turns.
        Assert.False(copy.OnEffectApplied());
        Assert.True(unit.HasEffects);
        // The third turn takes the counter from 3 to 0: the call answers true and the effect is
        // gone from the container.
        Assert.True(copy.OnTurnIncrement());
        Assert.False(unit.HasEffects);
        Assert.Equal(1, changes);
        // The copy has expirations of its own. If they were shared, the turns of one unit would
        // run down the authored effect for the others.
        Assert.Equal(3, ((TurnsEffectExpiration)authored.ExpirationMods[0]).RemainingTurns);
    }

    [Fact]
    public void A_group_fires_the_effects_of_a_trigger_by_priority_and_each_firing_is_a_use()
    {
        var own = new EffectContainer();
        var ofPlayer = new EffectContainer();
        var group = new EffectContainerGroup();
        group.AddEffectContainer(own);
        group.AddEffectContainer(ofPlayer);
        // Priority 10 is added first and 2 second, in another container. The lower number must
        // still fire first, so the group has to sort over its containers.
        own.AddEffect(Bomb("late", 10, _turnEnd, _kill));
        ofPlayer.AddEffect(Bomb("early", 2, _turnEnd));
        ofPlayer.AddEffect(new Blessing());

        group.ActivateTriggerEffects<IEffect>(_turnEnd, null, null);
        Assert.Equal(["early", "late"], _fired);
        // Each spark allows a single use, so the firing removed both. The blessing has no use
        // limit and stays.
        Assert.False(group.ContainsEffect<Spark>());
        Assert.Single(group.GetEffects());

        // The late spark also listens to this trigger, but its use is spent and nothing is added.
        group.ActivateTriggerEffects<IEffect>(_kill, null, null);
        Assert.Equal(2, _fired.Count);
    }

    [Fact]
    public void Removing_tells_only_when_something_left_and_somebody_wants_to_know()
    {
        var group = new EffectContainerGroup();
        var container = new EffectContainer();
        var told = 0;
        group.AddEffectContainer(container);
        group.OnEffectsUpdatedEvent += _ => told++;
        var blessing = new Blessing();

        Assert.False(container.RemoveEffect(blessing));
        container.AddEffect(blessing, dispatchChangeEvent: false);
        Assert.True(container.RemoveEffect(blessing, dispatchChangeEvent: false));
        Assert.Equal(0, told);
        container.AddEffect(blessing);
        // Disposing takes the effect out of its container and is told like a removal. Together
        // with the loud add this makes two; the failed removal and the silent calls count for
        // nothing.
        blessing.Dispose();
        Assert.Equal(2, told);
        Assert.False(group.HasEffects);
        Assert.True(group.RemoveEffectContainer(container));
        Assert.False(group.RemoveEffectContainer(container));
    }

    [Fact]
    public void Effects_of_a_saved_match_still_run_out_after_it_was_loaded()
    {
        var before = new UnitRecord();
        new EffectContainerProxy(before).AddEffect(new Blessing { ExpirationMods = [new TurnsEffectExpiration(2), new UseCountEffectExpiration(5)] });
        // A turn lowers the turn counter from 2 to 1 and leaves the 5 uses alone, as the text
        // below shows.
        before.EffectsData![0].OnTurnIncrement();
        var text = JsonNetDataStorageUtils.Serialize(before);
        // The exact text matters because saved matches are read back by these short names.
        // Renaming one would break the reading of older saves.
        Assert.Equal("""{"Effects":[{"$type":"testBlessing","Prt":0,"ExpMods":[{"$type":"EffExpirTurn","RT":1},{"$type":"EffExpirUse","RT":5}]}]}""", text);

        var after = JsonNetDataStorageUtils.Deserialize<UnitRecord>(text)!;
        // Made before the turn passes, so that the loaded effect has a container to leave when its
        // last turn is over.
        var container = new EffectContainerProxy(after);
        after.EffectsData![0].OnTurnIncrement();
        Assert.False(container.HasEffects);
        Assert.Empty(after.EffectsData);
    }

    /// <summary>
    /// 3 * 1.5 is 4.5 and is cut to 4 whatever the mode. The mode works on the added part, 1.5,
    /// which becomes 2, 1 or 2. For -3 the product -4.5 is cut towards zero to -4, while -1.5
    /// rounded down gives -2.
    /// </summary>
    [Theory]
    [InlineData(3, 4, MathHelper.RoundingMode.Nearest, 2)]
    [InlineData(3, 4, MathHelper.RoundingMode.Floor, 1)]
    [InlineData(3, 4, MathHelper.RoundingMode.Ceil, 2)]
    [InlineData(-3, -4, MathHelper.RoundingMode.Floor, -2)]
    public void A_multiplication_cuts_the_value_off_and_rounds_only_what_it_adds(int value, int result, MathHelper.RoundingMode mode, int added)
    {
        var half = new IntModificationMultiply { Value = 1.5f, RoundingMode = mode };
        Assert.Equal(result, half.ApplyToValue(value));
        Assert.Equal(added, half.GetValueDiff(value));
        Assert.Equal(MathHelper.RoundingMode.Floor, ((IntModificationMultiply)half.GetCopy()).RoundingMode);
    }

    private Spark Bomb(string name, int priority, params List<EffectTriggerDefinition> triggers) => new(_fired, name, priority, triggers)
    {
        ExpirationMods = [new UseCountEffectExpiration(1)],
    };

    private sealed class Spark(List<string> fired, string name, int priority, List<EffectTriggerDefinition> triggers) : ATriggerEffect
    {
        public override int ItemPriority => priority;
        public override List<EffectTriggerDefinition> Triggers => triggers;
        public override bool HasTriggers => true;
        public override IEffect GetCopy() => throw new NotSupportedException();
        public override void OnEffectTriggered(EffectTriggerDefinition triggerDefinition, object? target, object? param) => fired.Add(name);
    }

    private sealed class UnitRecord : IEffectDataContainer
    {
        [Newtonsoft.Json.JsonProperty("Effects")] public List<IEffect>? EffectsData { get; set; }
    }
}

[JsonTypeName("testBlessing")]
public sealed class Blessing : AEffect
{
    /// <summary>
    /// Creates the new object only; CopyValuesTo of the base class brings over the rest, so a
    /// subclass with fields of its own has to copy those here.
    /// </summary>
    public override IEffect GetCopy()
    {
        var copy = new Blessing();
        CopyValuesTo(copy);
        return copy;
    }
}
