/*
 * Loads, unloads, merges and replaces scenes built in code and checks the order in which component
 * hooks run. The Witness components write each hook to a shared log, which Read returns and
 * empties, so a test often reads once just to drop the entries of its preparation. Requests to
 * load or unload are only queued at first; the host has to step before their effect shows.
 * Reactions lets a test run code in the middle of a certain hook.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Engine.Tests.Objects;
using Xunit;

namespace Engine.Tests.Scenes;

public sealed class SceneTests : HostFixture
{
    public SceneTests()
    {
        // The object registers itself with the running host, so it need not be kept. The host must
        // exist by then, which the base constructor sees to.
        _ = new CodeScenes
        {
            ["Map"] = scene =>
            {
                // A is the first root with B below it, and C is the second; the tests rely on
                // these indexes.
                var root = CodeScenes.Put<Witness>(scene, "A");
                CodeScenes.Put<Witness>(scene, "B", root);
                CodeScenes.Put<Witness>(scene, "C");
            },
            ["Menu"] = scene => CodeScenes.Put<Witness>(scene, "M"),
            ["Broken"] = scene =>
            {
                // Put before the failure, so that a test can tell whether half a scene is left
                // over.
                CodeScenes.Put<Witness>(scene, "X");
                throw new InvalidOperationException("on purpose");
            },
        };
    }

    [Fact]
    public void ASceneComesWithTheNextFrameAndHasStartedWhenARoutineSeesIt()
    {
        var load = SceneManager.Load("Map");
        var seen = "";
        new SceneObject("Waiting").Add<FrameWitness>().StartRoutine(WaitFor());
        Witness.Read();
        Host.Step();
        // Hooks go in waves: all objects are created before the first is enabled.
        Assert.StartsWith("A.created B.created C.created A.enabled B.enabled C.enabled", seen);
        Assert.Contains("C.started", seen);
        Assert.Equal("Map", load.Scene!.Name);
        // The nameless scene was there before anything was loaded.
        Assert.Equal(["", "Map"], SceneManager.Loaded.Select(s => s.Name));
        Assert.True(load.Scene.Roots[0].SceneObject.InstanceId >= 0);

        IEnumerator WaitFor()
        {
            // Goes on within the same step in which the scene arrives, but after its started
            // hooks.
            yield return load;
            seen = Witness.Read();
        }
    }

    [Fact]
    public void AnUnloadedSceneExistsInItsDisableHooksOnly()
    {
        SceneManager.Load("Map");
        Host.Step();
        var c = SceneManager.Find("Map")!.Roots[1].SceneObject;
        var seen = new List<bool>();
        // C is asked for while A's hooks run: it still exists when A is disabled, but is already
        // gone when A is destroyed, although its own destroyed hook comes later.
        Witness.Reactions["A.disabled"] = Witness.Reactions["A.destroyed"] = () => seen.Add(c.Exists());
        Witness.Read();
        var unload = SceneManager.Unload("Map");
        // A second request for the same scene returns the operation already under way.
        Assert.Same(unload, SceneManager.Unload("Map"));
        Host.Step();
        Assert.Equal("A.disabled B.disabled C.disabled A.destroyed B.destroyed C.destroyed", Witness.Read());
        Assert.Equal([true, false], seen);
        // The hooks have run, yet the operation only reports its end one step later.
        Assert.False(unload.Done);
        Host.Step();
        Assert.True(unload is { Done: true, Failed: false, Progress: 1 });
        Assert.Null(SceneManager.Find("Map"));
    }

    [Fact]
    public void ASceneThatReplacesAllOthersComesAfterTheirEnd()
    {
        SceneManager.Load("Map");
        Host.Step();
        // This is B, which has to leave its parent A to survive.
        var kept = SceneManager.Find("Map")!.Roots[0].SceneObject.Transform.Child(0).SceneObject;
        SceneManager.KeepAcrossScenes(kept);
        Witness.Read();
        var load = SceneManager.Load("Menu", additive: false);
        Host.StepUntil(() => load.Done);
        Assert.Equal("A.disabled C.disabled A.destroyed C.destroyed M.created M.enabled M.started", Witness.Read());
        Assert.Same(SceneManager.Active, load.Scene);
        // B lives on, but the place where kept objects stay is not listed among the loaded scenes.
        Assert.Single(SceneManager.Loaded);
        Assert.True(kept.Exists());
        var found = new List<Witness>();
        SceneManager.FindAll(found);
        // Objects of loaded scenes are found first, kept ones after them.
        Assert.Equal(["M", "B"], found.Select(w => w.SceneObject.Name));
    }

    [Fact]
    public void OfTwoScenesThatReplaceAllOthersTheLastStays()
    {
        SceneManager.Load("Map", additive: false);
        SceneManager.Load("Menu", additive: false);
        var beside = SceneManager.Load("Map");
        Host.StepUntil(() => beside.Done);
        // Menu removes the Map requested before it, while the additive Map requested after it
        // stays beside it.
        Assert.Equal(["Menu", "Map"], SceneManager.Loaded.Select(s => s.Name));
        Assert.Equal("Menu", SceneManager.Active.Name);
    }

    [Fact]
    public void WhenTheActiveSceneGoesTheFirstOfTheOthersFollows()
    {
        var map = SceneManager.Load("Map");
        var again = SceneManager.Load("Map");
        Host.Step();
        SceneManager.Active = again.Scene!;
        // Removes the nameless first scene, so that map is the first one left once the active
        // scene goes too.
        SceneManager.Unload(SceneManager.Loaded[0]);
        SceneManager.Unload(again.Scene!);
        Host.Step();
        Assert.Same(map.Scene, SceneManager.Active);
        // New objects without a parent go to the active scene.
        Assert.Same(map.Scene, new SceneObject().Scene);
    }

    [Fact]
    public void WhatCannotBeLoadedFailsAndLeavesNothingBehind()
    {
        Host.Expect("There is no scene 'Nowhere'");
        Host.Expect("on purpose");
        // A name no source knows fails at once, without a step; a scene that throws while being
        // built fails only when the next frame builds it.
        Assert.True(SceneManager.Load("Nowhere") is { Done: true, Failed: true });
        var broken = SceneManager.Load("Broken");
        Host.Step();
        Assert.True(broken is { Done: true, Failed: true });
        // X was made before the exception but never had a hook called, and the search below shows
        // that it is gone.
        Assert.Equal("", Witness.Read());
        Assert.Null(SceneManager.FindFirst<Witness>(inactive: true));
    }

    [Fact]
    public void ASceneThatShouldReplaceAllOthersButCannotBeReadStaysEmpty()
    {
        Host.Expect("on purpose");
        Assert.False(SceneManager.Load("Broken", additive: false).Done);
        Host.Step(2);
        // The old scenes have already left, so the failed one stays, empty, as the place for new
        // objects. Finding this Witness first shows that X was removed.
        var made = new SceneObject("Late").Add<Witness>();
        Assert.Same(made, SceneManager.FindFirst<Witness>());
        Assert.Equal(["Broken"], SceneManager.Loaded.Select(s => s.Name));
    }

    [Fact]
    public void ObjectsMoveBetweenScenesWithoutNoticingIt()
    {
        var (map, menu) = (SceneManager.Load("Map"), SceneManager.Load("Menu"));
        Host.Step();
        Witness.Read();
        // A takes its child B along, which leaves only C for the merge.
        SceneManager.MoveTo(map.Scene!.Roots[0].SceneObject, menu.Scene!);
        SceneManager.Merge(map.Scene, menu.Scene!);
        var roots = new List<SceneObject>();
        menu.Scene!.GetRoots(roots);
        Assert.Equal(["M", "A", "C"], roots.Select(r => r.Name));
        Assert.Same(menu.Scene, roots[1].Transform.Child(0).SceneObject.Scene);
        Assert.DoesNotContain(map.Scene, SceneManager.Loaded);
        // Changing the scene calls no hooks.
        Assert.Equal("", Witness.Read());
    }

    [Fact]
    public void AnObjectCanLeaveItsSceneInItsLastMoment()
    {
        var map = SceneManager.Load("Map");
        Host.Step();
        var a = map.Scene!.Roots[0].SceneObject;
        // Runs in the middle of the unload, when A has been disabled but B has not had its turn.
        Witness.Reactions["A.disabled"] = () => SceneManager.KeepAcrossScenes(a);
        Witness.Read();
        SceneManager.Unload(map.Scene);
        Host.Step(2);
        // A is enabled again and never destroyed. B has no entries, because its parent left before
        // the unload reached it.
        Assert.Equal("A.disabled A.enabled C.disabled C.destroyed", Witness.Read());
        Assert.True(a.Exists() && a.Active && a.Transform.Child(0).SceneObject.Active);
    }

    [Fact]
    public void QuittingUnloadsTheLastSceneFirstAndTheNewestSurvivorLast()
    {
        SceneManager.Load("Map");
        SceneManager.Load("Menu");
        Host.Step();
        foreach (var name in new[] { "K1", "K2" })
        {
            var kept = new SceneObject(name);
            kept.Add<Witness>();
            SceneManager.KeepAcrossScenes(kept);
        }
        Host.Step();
        Witness.Read();
        // Everything is paused, then everything is told of the quitting. After that scenes end in
        // reverse order of loading, Menu before Map, and the kept objects follow one by one, K2
        // before the older K1.
        Host.Dispose();
        Assert.Equal("A.paused B.paused C.paused M.paused K1.paused K2.paused A.quitting B.quitting C.quitting M.quitting K1.quitting K2.quitting"
            + " M.disabled M.destroyed A.disabled B.disabled C.disabled A.destroyed B.destroyed C.destroyed"
            + " K2.disabled K2.destroyed K1.disabled K1.destroyed", Witness.Read());
    }
}
