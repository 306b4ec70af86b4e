/*
 * Pins down in which order EventAggregator calls its handlers, how a trigger is stopped, and what
 * happens when handlers come, go or fail meanwhile. The tests register handlers that write into
 * _heard, often through Listen, then trigger an event and compare the notes with the expected
 * order. xUnit creates a new instance for each test case, so _bus and _heard start empty. The
 * routine test uses the global bus instead, and the one on subscriptions adds a second bus.
 */
using Xunit;

namespace Larkmere.Tests.Core;

using Tavu.Core.Events;

public class EventAggregatorTests : GameFixture
{
    private interface INews : IEvent;
    private readonly record struct Harvest(int Sacks) : INews;
    private readonly record struct Storm : INews;

    private readonly EventAggregator _bus = new();
    private readonly List<string> _heard = [];

    /// <summary>
    /// Within one priority the newest goes first, so A, B, C are heard as C, B, A. The high one
    /// precedes C although C registered later.
    /// </summary>
    [Fact]
    public void High_priority_comes_first_then_the_last_registered()
    {
        Listen("A");
        Listen("B");
        Listen("high", HandlerPriority.High);
        Listen("C");

        _bus.Trigger(new Harvest(3));

        Assert.Equal(["high", "C", "B", "A"], _heard);
    }

    [Fact]
    public void A_one_time_handler_leaves_a_lasting_registration_of_the_same_method_alone()
    {
        void Hear(Harvest harvest) => _heard.Add("heard");
        // Both registrations hold equal delegates, so a removal that looked at the delegate alone
        // could take the lasting one. The first trigger adds two notes and the second adds one,
        // which makes three.
        _bus.Register<Harvest>(Hear);
        _bus.RegisterOnce<Harvest>(Hear);

        _bus.Trigger(new Harvest());
        Assert.Equal(1, _bus.GetNumberOfHandlers());
        _bus.Trigger(new Harvest());

        Assert.Equal(3, _heard.Count);
    }

    [Fact]
    public void Handlers_may_come_and_go_during_a_trigger()
    {
        void Leaving(Harvest harvest) => _heard.Add("leaving");
        _bus.Register<Harvest>(Leaving);
        // Registered last, so it runs first: it removes Leaving before its turn and adds "new",
        // which has to wait for the next trigger. Being a one-time handler it then goes itself,
        // and one handler remains.
        _bus.Register<Harvest>(_ =>
        {
            _bus.Unregister<Harvest>(Leaving);
            Listen("new");
        }, registerOnce: true);

        _bus.Trigger(new Harvest());
        Assert.Empty(_heard);
        _bus.Trigger(new Harvest());

        Assert.Equal(["new"], _heard);
        Assert.Equal(1, _bus.GetNumberOfHandlers());
    }

    [Fact]
    public void A_trigger_inside_a_trigger_of_the_same_event_loses_nobody()
    {
        void Leaving(Harvest harvest) => _heard.Add("leaving " + harvest.Sacks);
        Listen("first");
        _bus.Register<Harvest>(Leaving);
        // Runs first in both triggers. The outer one, with 1 sack, starts an inner one with 0,
        // which removes Leaving and goes on to "first". Back in the outer trigger, Leaving must be
        // skipped and "first" still reached, hence two notes.
        _bus.Register<Harvest>(harvest =>
        {
            if (harvest.Sacks > 0)
                _bus.Trigger(new Harvest(harvest.Sacks - 1));
            _bus.Unregister<Harvest>(Leaving);
        });

        _bus.Trigger(new Harvest(1));

        Assert.Equal(["first", "first"], _heard);
    }

    [Theory]
    [InlineData(false, "high B", "high A")]
    [InlineData(true, "high B")]
    public void A_handler_can_stop_the_present_trigger(bool immediately, params string[] expected)
    {
        Listen("normal");
        Listen("high A", HandlerPriority.High);
        // The newest high handler, so it runs before "high A". StopPropagation lets the rest of
        // the same priority finish and holds back "normal"; the immediate form holds back "high A"
        // too.
        _bus.Register<Harvest>(harvest =>
        {
            _heard.Add("high B");
            if (immediately)
                _bus.StopPropagationImmediately(harvest);
            else
                _bus.StopPropagation(harvest);
        }, HandlerPriority.High, registerOnce: true);

        _bus.Trigger(new Harvest());
        Assert.Equal(expected, _heard);

        // This handler is gone after one call, and the stop must not last into the next trigger.
        _heard.Clear();
        _bus.Trigger(new Harvest());
        Assert.Equal(["high A", "normal"], _heard);
    }

    [Theory]
    [InlineData(true, "high 0", "normal 0", "high 1")]
    [InlineData(false, "high 0", "high 1", "normal 1")]
    public void A_trigger_inside_another_stops_for_itself(bool outerStops, params string[] expected)
    {
        _bus.Register<Harvest>(harvest => _heard.Add("normal " + harvest.Sacks));
        _bus.Register<Harvest>(harvest =>
        {
            // Reads as (Sacks == 1) == outerStops: with true the outer trigger stops itself, with
            // false the inner one does. If the outer one stops, the inner still reaches "normal 0"
            // while "normal 1" is missing; otherwise it is the other way round.
            if (harvest.Sacks == 1 == outerStops)
                _bus.StopPropagation(harvest);
            if (harvest.Sacks == 1)
                _bus.Trigger(new Harvest(0));
            _heard.Add("high " + harvest.Sacks);
        }, HandlerPriority.High);

        _bus.Trigger(new Harvest(1));

        Assert.Equal(expected, _heard);
    }

    [Fact]
    public void Events_can_be_triggered_as_an_interface_they_share()
    {
        _bus.Register<INews>(news => _heard.Add(news.ToString()!));
        // Stops the first trigger before the older handler hears of it, then is gone.
        _bus.Register<INews>(news => _bus.StopPropagationImmediately(news), registerOnce: true);

        _bus.TriggerAs<INews>(new Storm());
        Assert.Empty(_heard);
        _bus.TriggerAs<INews>(new Storm());
        _bus.TriggerAs<INews>(new Harvest(2));
        // Goes out under its own type Storm, so the handlers of INews do not hear it and two notes
        // remain.
        _bus.Trigger(new Storm());

        Assert.Equal([new Storm().ToString(), new Harvest(2).ToString()], _heard);
    }

    [Fact]
    public void An_event_known_only_by_its_type_has_default_values()
    {
        _bus.Register<Harvest>(harvest => _heard.Add($"{harvest.Sacks}"));

        // No instance is given, so the handler receives a default Harvest with 0 sacks.
        _bus.Trigger(typeof(Harvest));

        Assert.Equal(["0"], _heard);
    }

    /// <summary>
    /// The failing handler has high priority and runs first. Without delay the error ends the
    /// trigger at once and "normal" is not heard; with delay "normal" has its turn before the error
    /// is thrown. Either way the one-time handler is used up.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true, "normal")]
    public void An_error_reaches_who_triggered_the_event(bool delayed, params string[] heard)
    {
        _bus.DelayExceptionsOnTrigger = delayed;
        Listen("normal");
        _bus.Register<Harvest>(_ => throw new InvalidOperationException("the barn burned"), HandlerPriority.High, registerOnce: true);
        Host.Expect("the barn burned");

        Assert.Throws<InvalidOperationException>(() => _bus.Trigger(new Harvest()));

        Assert.Equal(heard, _heard);
        Assert.Equal(1, _bus.GetNumberOfHandlers());
    }

    [Fact]
    public void A_bus_disposed_by_a_handler_ends_its_trigger()
    {
        Listen("never");
        // Runs before "never", which must then be dropped although it was still waiting in the
        // same trigger.
        _bus.Register<Harvest>(_ => _bus.Dispose());

        _bus.Trigger(new Harvest());

        Assert.Empty(_heard);
        Assert.Throws<ObjectDisposedException>(() => _bus.Trigger(new Harvest()));
    }

    [Fact]
    public void A_routine_waits_for_the_next_event_on_the_global_bus()
    {
        // Other code may have handlers on the global bus, so the test compares counts to see that
        // the wait leaves no registration behind.
        var before = VevIvaz.EventAggregator.GetNumberOfHandlers();
        var waiting = Root.StartRoutine(Wait());
        Host.Step(2);
        Assert.True(waiting.IsRunning);

        VevIvaz.EventAggregator.Trigger(new Harvest());
        Host.Step();

        Assert.False(waiting.IsRunning);
        Assert.Equal(before, VevIvaz.EventAggregator.GetNumberOfHandlers());

        static IEnumerator Wait()
        {
            yield return new WaitForEvent<Harvest>();
        }
    }

    [Fact]
    public void Subscriptions_end_together_also_when_one_of_their_buses_is_gone()
    {
        using var other = new EventAggregator();
        var subscriptions = new EventSubscriptions();
        subscriptions.Add<Harvest>(_bus, _ => _heard.Add("harvest"));
        subscriptions.Add<Storm>(other, _ => _heard.Add("storm"));
        _bus.Trigger(new Harvest());
        other.Trigger(new Storm());
        Assert.Equal(["harvest", "storm"], _heard);

        // End has to get past the disposed bus and still leave the other one; a second "storm"
        // would make the count 3.
        _bus.Dispose();
        subscriptions.End();
        other.Trigger(new Storm());

        Assert.False(subscriptions.IsActive);
        Assert.Equal(2, _heard.Count);
    }

    /// <summary>
    /// Makes a new delegate at each call, so two handlers with the same name count as different
    /// ones.
    /// </summary>
    private void Listen(string name, HandlerPriority priority = HandlerPriority.Normal) =>
        _bus.Register<Harvest>(_ => _heard.Add(name), priority);
}
