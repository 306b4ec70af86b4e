/*
 * Drives a run event through its states by dispatching its play and advert signals, and checks
 * what a reward pack pays for a run that was only partly done. The constructor makes the factory
 * asset by hand and sets a private evaluator field by reflection, which the state test needs
 * before it calls GenerateBase and TryInitialize. The pay test uses plain gold amounts instead and
 * leaves the event alone.
 */
using System.Reflection;
using Questboard;
using Tavu.Rewards.CurrencyRewards;
using Xunit;

namespace Larkmere.Tests.Quests;

public class RunEventTests : GameFixture
{
    private readonly TestRuns _runs;

    public RunEventTests()
    {
        RemoteConfigFetcher.Fetch();
        _runs = DataAsset.Make<TestRuns>("Runs");
        _runs.Name("Regatta");
        // As authored for an event that is open to everybody.
        foreach (var evaluator in new[] { _runs.AvailabilityEvaluator, _runs.UnlockedEvaluator })
            typeof(ConditionEvaluator).GetField("defaultValue", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(evaluator, true);
    }

    [Fact]
    public void A_run_event_goes_from_energy_to_a_song_and_then_to_gems()
    {
        _runs.GenerateBase();
        Assert.Equal(EventState.Locked, _runs.EventState);
        _runs.TryInitialize();
        // The list opens with the state before any step, so four dispatches give five entries.
        var states = new List<EventState> { _runs.EventState };
        var run = _runs.CurrentEvent!;
        foreach (var step in new[] { run.PlayWithEnergy, run.AdWatched, run.PlayWithEnergy, run.PlayWithRare })
        {
            step.Dispatch();
            states.Add(_runs.EventState);
        }
        Assert.Equal([EventState.Ready, EventState.AdReady, EventState.AfterAdReady, EventState.RarePurchaseReady, EventState.Done], states);
        // A play signal in Done has to be reported and must not push TotalRunsLeft below 0.
        Host.Expect("Invalid state Done!");
        run.PlayWithEnergy.Dispatch();
        Assert.Equal((0, true, false), (run.TotalRunsLeft, _runs.EventState.IsPassed(), EventState.Locked.IsUnlocked()));
    }

    [Fact]
    public void A_run_pays_for_what_was_done_of_it()
    {
        var gold = DataAsset.Make<CurrencyDefinitionInt>("Gold");
        IRewardInstance Pay(int amount) => new CurrencyIntRewardInstance(gold, amount);
        var pack = new RewardPack { persistantReward = Pay(1), partialRewards = [new(50, Pay(20)), new(25, Pay(300)), new(0, Pay(4000))] };
        // Each part fills its own decimal places, so a sum tells which parts were paid: 1 + 4000 =
        // 4001 even at -5, 300 more from 25 on, 20 more from 50 on, and nothing extra at 150.
        Assert.Equal([4001, 4301, 4321, 4321], new[] { -5f, 49, 50, 150 }.Select(share => Sum(pack.GetSumReward(share))));
        // The parts were given from 50 down but come back ascending, and without the lasting 1.
        Assert.Equal([(0, 4000), (25, 4300), (50, 4320)], pack.GetCumulativePartialRewards().Select(part => (part.completedPercentage, Sum(part.reward!))));
        Assert.Equal(4321, Sum(pack.GetTotalReward()));
    }

    private static int Sum(IRewardInstance reward) => ((IMultiRewardInstance)reward).Rewards.Sum(part => ((CurrencyAmount<int>)((ICurrencyRewardInstance)part).CurrencyAmount).Value);
}

public sealed class TestRun : ARunEvent;

public sealed class TestRuns : AGenericEventFactory<TestRun>
{
    public void Name(string id) => uniqueID = id;
    public override void SetEnergyStartPrice(CurrencyAmountInt price) => energyStartPrice = price;
    public override void SetRareStartPrice(CurrencyAmountInt price) => rareStartPrice = price;
}
