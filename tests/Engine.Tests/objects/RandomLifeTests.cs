/*
 * Runs 300 frames of random actions on a set of subjects and checks after each frame that they are
 * at rest in the right state. A subject enters the shared list in its constructor, so copies made
 * on the way are watched as well. Its hooks go through Live, which checks the order, writes a
 * letter and one time in four calls Act again from within the hook. The static fields are shared
 * by the test and the hooks, so the test sets them before it makes the first subject.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Engine.Tests.Objects;

/// <summary>
/// Hooks that switch, move, copy and destroy objects at random: however they get in each other's way, each component
/// sees its own hooks in a sound order and ends in the state that its switches say.
/// </summary>
public sealed class RandomLifeTests : HostFixture
{
    private static Random _random = null!;
    private static List<Subject> _subjects = null!;
    /// <summary>
    /// Counts the calls of Act that are under way. Act turns back above 3, so at most four lie
    /// within each other and hooks that act cannot recurse without end.
    /// </summary>
    private static int _depth;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void EveryLifeIsSoundHoweverHooksInterfere(int seed)
    {
        // The seed fixes the choices, so a failing case can be run again.
        _random = new Random(seed);
        _subjects = [];
        _depth = 0;
        for (var i = 0; i < 10; i++)
            new SceneObject().Add<Subject>();
        for (var frame = 0; frame < 300; frame++)
        {
            for (var i = 0; i < 5; i++)
                Act();
            Host.Step();
            Assert.All(_subjects, s => s.CheckRest());
        }
        // Guards against a run in which too little was created to prove anything.
        Assert.True(_subjects.Count > 300);
        Host.Quit();
        // An empty life is sound too: it belongs to a subject whose object was never active, so it
        // was never created.
        Assert.All(_subjects, s => Assert.True(s.Life is "" or [.., 'X'], s.Life));
    }

    private static void Act()
    {
        var alive = _subjects.Where(s => s.Exists() && s.SceneObject != null).ToList();
        if (alive.Count == 0 || _depth > 3)
            return;
        _depth++;
        var (one, other) = (alive[_random.Next(alive.Count)], alive[_random.Next(alive.Count)]);
        // When a guard below fails, no case matches and the call does nothing. Making stops at 60
        // living subjects and destroying at 20, so the scene neither dies out nor grows without
        // bound.
        switch (_random.Next(10))
        {
            case 0: one.SceneObject.SetActive(false); break;
            case 1 or 2: one.SceneObject.SetActive(true); break;
            case 3: one.IsEnabled = !one.IsEnabled; break;
            // SetParent throws when an object would come to lie below itself, so such pairs are
            // left out.
            case 4 when !IsBelow(other.Transform, one.Transform): one.Transform.SetParent(other.Transform); break;
            case 5: one.Transform.SetParent(null); break;
            case 6 when alive.Count < 60: EngineObject.Copy(one.SceneObject, _random.Next(2) == 0 ? null : other.Transform); break;
            case 7 when alive.Count < 60: new SceneObject("New", other.Transform).Add<Subject>(); break;
            case 8 when alive.Count > 20: EngineObject.Destroy(_random.Next(2) == 0 ? one : one.SceneObject); break;
            case 9 when alive.Count > 20: EngineObject.DestroyNow(_random.Next(2) == 0 ? one : one.SceneObject); break;
        }
        _depth--;
    }

    private static bool IsBelow(Transform? place, Transform top)
    {
        // Climbs until it meets top or runs out of parents. A place counts as below itself, which
        // also rules out making an object its own parent.
        while (place != null && place != top)
            place = place.Parent;
        return place == top;
    }

    /// <summary>Writes its life as letters: Created, Enabled, Started, frames (.), Disabled, destroyed (X).</summary>
    private sealed class Subject : Component
    {
        private bool _isOn;

        public Subject() => _subjects.Add(this);

        public string Life { get; private set; } = "";

        public void CheckRest()
        {
            if (this.Exists() && SceneObject != null)
                Assert.True(_isOn == (IsActiveAndEnabled && Life != ""), $"{Life}: {IsEnabled} {SceneObject.Active}");
        }

        protected override void WhenCreated() => Live('C', Life == "" && SceneObject.Active);
        protected override void WhenEnabled() => Live('E', Life != "" && !_isOn && IsActiveAndEnabled);
        protected override void WhenStarted() => Live('S', _isOn && !Life.Contains('S'));
        protected override void EachFrame() => Live('.', _isOn && Life.Contains('S') && IsActiveAndEnabled);
        protected override void WhenDisabled() => Live('D', _isOn && !IsActiveAndEnabled);
        protected override void WhenDestroyed() => Live('X', Life != "" && !_isOn && !Life.Contains('X'));

        private void Live(char hook, bool isSound)
        {
            Assert.True(isSound && !Life.Contains('X'), $"{Life} then {hook}");
            // Frames in a row leave a single dot: created, enabled, started and three frames read
            // "CES.".
            if (Life is not [.., '.'] || hook != '.')
                Life += hook;
            // E switches on, D and X switch off, other hooks keep the state. This must come before
            // Act, which may call further hooks on this same subject.
            _isOn = hook == 'E' || _isOn && hook is not ('D' or 'X');
            if (_random.Next(4) == 0)
                Act();
        }
    }
}
