/*
 * Checks the order, removal and error behaviour of signals, with listeners that write into _heard.
 * A dispatch goes through the standing listeners, then the one-shot ones, then the base ones, and
 * several tests rest on that order.
 */
using System;
using System.Collections.Generic;
using Xunit;

namespace Engine.Tests.Support;

public class SignalTests
{
    private readonly List<string> _heard = [];

    [Fact]
    public void Standing_one_shot_and_base_listeners_hear_a_signal_in_this_order()
    {
        var signal = new Signal<int, string>();
        // The listeners are added in the reverse of the order in which they must be heard, so the
        // order of adding cannot explain the result.
        signal.AddListener((IBaseSignal _, object?[] arguments) => _heard.Add($"base {arguments[0]} {arguments[1]}"));
        signal.AddOnce((a, b) => _heard.Add($"once {a} {b}"));
        signal.AddListener((a, b) => _heard.Add($"standing {a} {b}"));

        signal.Dispatch(1, "x");
        signal.Dispatch(2, "y");

        Assert.Equal(["standing 1 x", "once 1 x", "base 1 x", "standing 2 y", "base 2 y"], _heard);
        Assert.Equal([typeof(int), typeof(string)], signal.GetTypes());
    }

    [Fact]
    public void A_listener_added_twice_is_called_once_and_one_removal_is_enough()
    {
        var signal = new Signal();
        signal.AddListener(Hear);
        signal.AddListener(Hear);
        // The first dispatch must add one entry and the second none, which covers both the double
        // adding and the single removal.
        signal.Dispatch();
        signal.RemoveListener(Hear);
        signal.Dispatch();

        Assert.Single(_heard);
    }

    [Fact]
    public void Listeners_added_during_a_dispatch_wait_unless_their_list_comes_later()
    {
        var signal = new Signal();
        signal.AddListener(() =>
        {
            // The standing list is already being called, so Hear waits for a later dispatch. The
            // one-shot list has not been reached yet, so its new entry is called in this one.
            signal.AddListener(Hear);
            signal.AddOnce(() => _heard.Add("once"));
        });

        signal.Dispatch();

        Assert.Equal(["once"], _heard);
    }

    [Fact]
    public void What_a_listener_throws_reaches_the_dispatcher()
    {
        var signal = new Signal<int>();
        signal.AddListener(_ => throw new InvalidOperationException("no"));
        // This listener comes after the throwing one and must not run, because the exception ends
        // the dispatch.
        signal.AddListener(_ => Hear());

        Assert.Throws<InvalidOperationException>(() => signal.Dispatch(1));
        Assert.Empty(_heard);
    }

    [Fact]
    public void The_untyped_listener_replaces_all_standing_ones_and_must_fit()
    {
        ISignal signal = new Signal<int>();
        ((Signal<int>)signal).AddListener(_ => Hear());
        // Assigning drops the listener added before, so Hear is not called by the later dispatch.
        signal.listener = new Action<int>(a => _heard.Add("new " + a));

        // A delegate for the wrong argument type is refused at the assignment, and the one set
        // before stays in place.
        Assert.Throws<InvalidCastException>(() => signal.listener = new Action<string>(_ => { }));
        ((Signal<int>)signal).Dispatch(3);

        Assert.Equal(["new 3"], _heard);
    }

    private void Hear() => _heard.Add("heard");
}
