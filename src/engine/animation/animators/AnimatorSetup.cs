using System;
using System.Collections.Generic;
using System.Globalization;
using Engine.Rendering;

namespace Engine.Animation;

/// <summary>
/// Which clip an animator plays when, written as
/// <code>
/// "AnimatorGuard": { "$type": "AnimatorSetup",
///   "Triggers": ["Attack"], "Values": { "Forward": 0, "Defend": false, "RandomAttack": 0 },
///   "Layers": [{
///     "States": [
///       { "Name": "Idle", "Clip": "ClipIdle" },
///       { "Name": "Walk", "Clip": "ClipWalk", "Speed": 1.2 },
///       { "Name": "Attack",
///         "Behaviours": [{ "$type": "RandomAnimationBehaviour", "ParameterName": "RandomAttack" }],
///         "States": [{ "Name": "Stab", "Clip": "ClipStab" }, { "Name": "Slash", "Clip": "ClipSlash" }],
///         "Transitions": ["enter > Slash if RandomAttack = 1", "Stab > exit", "Slash > exit"] }],
///     "Transitions": [
///       "any > Attack if Attack blend 0.05", "Attack > Idle",
///       "Idle > Walk if Forward > 0.1 and not Defend blend 0.1", "Walk > Idle if Forward &lt; 0.1 blend 0.1"] }] }
/// </code>
/// A layer or machine begins with its first state, unless a transition from "enter" holds. A state with states of
/// its own is a machine; "exit" leaves it, and the transitions from it then say where to. A later layer writes over
/// what the ones before it have moved. See <see cref="AnimatorTransition"/> for what a transition may say.
/// </summary>
public sealed class AnimatorSetup : DataAsset
{
    private readonly Dictionary<int, int> _indexes = [];
    private readonly List<float> _starts = [];

    /// <summary>Parameters that are cleared by the transition that uses them.</summary>
    [Authored] public List<string> Triggers { get; } = [];
    /// <summary>All other parameters with the values they start with.</summary>
    [Authored] public Dictionary<string, object> Values { get; } = [];
    [Authored] public List<AnimatorState> Layers { get; } = [];

    /// <summary>All states and machines of all layers; each knows its place here.</summary>
    internal List<AnimatorState> States { get; } = [];

    internal int ParameterCount => _starts.Count;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        foreach (var name in Triggers)
            Add(name, 0);
        foreach (var (name, value) in Values)
            Add(name, Convert.ToSingle(value, CultureInfo.InvariantCulture));
        foreach (var layer in Layers)
            Add(layer, null);
    }

    /// <summary>The place of a parameter, -1 if there is none of that id.</summary>
    internal int IndexOf(int parameter) => _indexes.GetValueOrDefault(parameter, -1);

    internal bool IsTrigger(int index) => index < Triggers.Count;

    internal void CopyStartValues(float[] into) => _starts.CopyTo(into);

    private void Add(string parameter, float start)
    {
        _indexes[NameId.Of(parameter)] = _starts.Count;
        _starts.Add(start);
    }

    private void Add(AnimatorState state, AnimatorState? machine)
    {
        state.Machine = machine;
        state.Index = States.Count;
        States.Add(state);
        foreach (var inner in state.States)
            Add(inner, state);
        state.Transitions.RemoveAll(t => !t.Connect(state, this));
    }
}
