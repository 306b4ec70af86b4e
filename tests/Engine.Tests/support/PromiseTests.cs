/*
 * Checks who hears a Promise and when, by having the callbacks write words into _heard. The order
 * of those words shows the order of the calls.
 */
using System;
using System.Collections.Generic;
using Xunit;

namespace Engine.Tests.Support;

public class PromiseTests
{
    private readonly List<string> _heard = [];

    [Fact]
    public void Only_the_first_outcome_counts_and_late_listeners_hear_it_at_once()
    {
        var promise = new Promise<int>();
        // Finally is registered first but heard after Then, so the kind of listener decides the
        // order here.
        promise.Finally(() => _heard.Add("end")).Then(v => _heard.Add("early " + v));
        promise.Resolve(1);
        // The promise is already settled, so neither the second value nor the failure reaches
        // anyone.
        promise.Resolve(2);
        promise.Fail(new InvalidOperationException());
        promise.Then(v => _heard.Add("late " + v));

        Assert.Equal(["early 1", "end", "late 1"], _heard);
        Assert.Equal(PromiseState.Resolved, promise.State);
    }

    [Fact]
    public void A_failed_promise_calls_only_those_who_wait_for_its_end()
    {
        var promise = new Promise<int>();
        promise.Then(v => _heard.Add("value")).Finally(() => _heard.Add("end"));
        promise.Fail(new InvalidOperationException());
        promise.Then(v => _heard.Add("value"));

        Assert.Equal(["end"], _heard);
    }

    [Fact]
    public void An_equal_action_is_taken_out()
    {
        var promise = new Promise<int>();
        promise.Then(Hear);
        // Each use of Hear creates a delegate, and the two are equal by target and method. Remove
        // must therefore compare by equality, not by reference.
        promise.Remove((Action<int>)Hear);
        promise.Resolve(1);

        Assert.Empty(_heard);
    }

    private void Hear(int value) => _heard.Add("heard");
}
