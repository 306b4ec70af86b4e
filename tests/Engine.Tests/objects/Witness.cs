/*
 * Components that record their hooks in one static journal shared by all witnesses, so that tests
 * can compare the order of hooks across objects. Each hook passes through Note, which writes the
 * entry and then runs the reaction registered under the same text. Journal and reactions outlive a
 * single object, so Reset has to empty both between runs.
 */
using System;
using System.Collections.Generic;

namespace Engine.Tests.Objects;

/// <summary>Writes every hook into a journal, as "Name.hook", and can react to single ones.</summary>
public class Witness : Component
{
    public static List<string> Journal { get; } = [];
    public static Dictionary<string, Action> Reactions { get; } = [];

    /// <summary>What was written since the last call.</summary>
    public static string Read()
    {
        // The text must be joined before the journal is cleared. A second call with no hook in
        // between gives an empty string.
        var text = string.Join(" ", Journal);
        Journal.Clear();
        return text;
    }

    [ResetStatics]
    private static void Reset()
    {
        Journal.Clear();
        Reactions.Clear();
    }

    protected override void WhenAdded() => Note("added");
    protected override void WhenCreated() => Note("created");
    protected override void WhenEnabled() => Note("enabled");
    protected override void WhenStarted() => Note("started");
    protected override void WhenParentChanged() => Note("moved");
    protected override void WhenPaused(bool paused) => Note(paused ? "paused" : "resumed");
    protected override void WhenQuitting() => Note("quitting");
    protected override void WhenDisabled() => Note("disabled");
    protected override void WhenDestroyed() => Note("destroyed");

    protected void Note(string hook)
    {
        var entry = $"{SceneObject.Name}.{hook}";
        // Written before the reaction runs, so hooks that the reaction sets off appear after their
        // cause.
        Journal.Add(entry);
        // The key is the whole entry, such as "Box.disabled". Without a reaction nothing happens;
        // a registered one stays and runs each time the entry recurs.
        Reactions.GetValueOrDefault(entry)?.Invoke();
    }
}

/// <summary>Also writes the hooks that come again each frame.</summary>
public sealed class FrameWitness : Witness
{
    protected override void EachFixedStep() => Note("fixed");
    protected override void EachFrame() => Note("frame");
    protected override void EachLateFrame() => Note("late");
}
