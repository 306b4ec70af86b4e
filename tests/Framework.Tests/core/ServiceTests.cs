/*
 * Covers the service registry of AGame and the callbacks it runs in each frame. Services are
 * registered under a type as their key, mostly IClerk, and the small clerks below note what they
 * are told. Host.Step runs whole frames, so a test decides when updates, queued actions and
 * signals for the end of a frame go out. Further tests deal with managers that live in the scene,
 * and with a root that is replaced or destroyed.
 */
using Xunit;

namespace Larkmere.Tests.Core;

public class ServiceTests : GameFixture
{
    private interface IClerk;

    private sealed class Clerk : IClerk, IUpdateHandler, IApplicationPauseHandler, IApplicationQuitHandler
    {
        public List<string> Heard { get; } = [];
        public Action? OnUpdate { get; set; }

        public void Update()
        {
            // Noted before OnUpdate runs, so a clerk that then fails or leaves has still left its
            // mark.
            Heard.Add("update");
            OnUpdate?.Invoke();
        }

        public void OnApplicationPause(bool paused) => Heard.Add("pause " + paused);
        public void OnApplicationQuit() => Heard.Add("quit");
    }

    private sealed class NightClerk : AEndOfFrameHandler, IClerk
    {
        public int Nights { get; private set; }

        public override void OnEndOfFrame() => Nights++;
    }

    private sealed class ClerkManager : AServiceManager<IClerk>, IClerk;

    /// <summary>
    /// Passes two frames at half progress before it is ready.
    /// </summary>
    private sealed class SlowClerk : ALoadableServiceManager<IClerk>, IClerk
    {
        protected override IEnumerator ServiceLoadingCoroutine()
        {
            ServiceLoadingProgress = 0.5f;
            yield return null;
            yield return null;
        }
    }

    [Fact]
    public void A_service_is_found_under_its_key_until_it_is_taken_out()
    {
        var clerk = new Clerk();
        AGame.RegisterService<IClerk>(clerk);

        Assert.Same(clerk, AGame.Service<IClerk>());
        Assert.True(AGame.IsServiceRegisteredWith<IClerk>(clerk));
        // The key is the type named at registration, not the class of the object.
        Assert.False(AGame.IsServiceRegistered<Clerk>());

        // Naming an instance removes it just when it is the registered one. Without an instance
        // the call returns what it removed, or null when the key is empty.
        Assert.False(AGame.UnregisterService<IClerk>(new Clerk()));
        Assert.Same(clerk, AGame.UnregisterService<IClerk>());
        Assert.False(AGame.TryGetService<IClerk>(out _));
        Assert.Null(AGame.UnregisterService<IClerk>());
    }

    [Fact]
    public void A_service_with_two_keys_hears_of_the_end_of_a_frame_until_it_has_lost_both()
    {
        var clerk = new NightClerk();
        // Stands under two keys but is told once a frame. The first frame runs with both keys and
        // the second with one, which makes two nights.
        AGame.RegisterService<IClerk>(clerk);
        AGame.RegisterService(clerk);
        Host.Step();
        AGame.UnregisterService<IClerk>();
        Host.Step();
        Assert.Equal(2, clerk.Nights);

        AGame.UnregisterService(clerk);
        Host.Step();
        Assert.Equal(2, clerk.Nights);
    }

    [Fact]
    public void Who_waits_for_a_service_is_called_once_when_it_registers()
    {
        var called = 0;
        var gaveUp = 0;
        void GiveUp(IClerk clerk) => gaveUp++;
        // Asking again while nobody is registered gives the same pending promise.
        var promise = AGame.WhenService<IClerk>();
        AGame.AddOnServiceCallback<IClerk>(_ => called++);
        AGame.AddOnServiceCallback<IClerk>(GiveUp);
        AGame.RemoveOnServiceCallback<IClerk>(GiveUp);
        Assert.Same(promise, AGame.WhenService<IClerk>());

        AGame.RegisterService<IClerk>(new Clerk());
        // The waiting callbacks were used up by the first clerk, so a replacement does not call
        // them again.
        AGame.RegisterService<IClerk>(new Clerk());

        Assert.Equal((1, 0), (called, gaveUp));
        Assert.Equal(PromiseState.Resolved, promise.State);
        // A service is present now, so the callback runs at once.
        AGame.AddOnServiceCallback<IClerk>(_ => called++);
        Assert.Equal(2, called);
    }

    [Fact]
    public void A_replaced_service_hears_nothing_more()
    {
        var first = new Clerk();
        var second = new Clerk();
        // The second clerk takes the same key, and with it the first loses its updates.
        AGame.RegisterService<IClerk>(first);
        AGame.RegisterService<IClerk>(second);

        Host.Step();

        Assert.Empty(first.Heard);
        Assert.Equal(["update"], second.Heard);
    }

    [Fact]
    public void A_handler_that_leaves_or_fails_does_not_keep_the_others_from_their_turn()
    {
        var leaving = new Clerk();
        var failing = new Clerk { OnUpdate = () => throw new InvalidOperationException("a clerk failed") };
        var last = new Clerk();
        leaving.OnUpdate = () => AGame.UnregisterService<IClerk>();
        AGame.RegisterService<IClerk>(leaving);
        // Three different keys keep the three clerks registered side by side; under the same key
        // they would replace one another.
        AGame.RegisterService(typeof(object), failing);
        AGame.RegisterService(last);
        Host.Expect("a clerk failed");

        Host.Step();

        Assert.All([leaving, failing, last], clerk => Assert.Equal(["update"], clerk.Heard));
    }

    [Fact]
    public void Actions_of_other_threads_run_in_the_next_frame_and_one_that_fails_harms_no_other()
    {
        var ran = new List<int>();
        var worker = new System.Threading.Thread(() =>
        {
            AGame.CallOnMainThread(() => throw new InvalidOperationException("a queued action failed"));
            // Queues a second action from within the first. That one waits for the following
            // frame, so its frame number is one higher than that of the action below.
            AGame.CallOnMainThread(() => AGame.CallOnMainThread(() => ran.Add(Clock.Frame)));
            AGame.CallOnMainThread(() => ran.Add(Clock.Frame));
        });
        worker.Start();
        // The worker has finished before the first step, so its three actions are queued by then.
        worker.Join();
        Host.Expect("a queued action failed");

        Host.Step(2);

        Assert.Equal(2, ran.Count);
        Assert.Equal(ran[0] + 1, ran[1]);
    }

    [Fact]
    public void What_changes_often_in_a_frame_is_told_once_at_its_end()
    {
        var told = 0;
        var signal = new Signal();
        signal.AddListener(() => told++);
        // Three requests before the end of the frame become one dispatch.
        for (var i = 0; i < 3; i++)
            signal.DispatchOnEOF();
        Assert.Equal(0, told);

        Host.Step();
        Assert.Equal(1, told);

        signal.DispatchOnEOF();
        // The second frame must not repeat the dispatch of the first.
        Host.Step(2);
        Assert.Equal(2, told);
    }

    [Fact]
    public void A_change_that_another_listener_makes_at_the_end_of_a_frame_is_told_too()
    {
        var (gold, shown, changes) = (1, 0, 0);
        Signal balance = new(), reward = new();
        balance.AddListener(() => shown = gold);
        // Runs after balance was already told in this frame, and queues it again. Removing reward
        // must not take that new request along.
        reward.AddListener(() =>
        {
            gold++;
            balance.DispatchOnEOF();
            AGame.RemoveEOFSignal(reward);
        });
        balance.AddListener(() => changes++);
        balance.DispatchOnEOF();
        reward.DispatchOnEOF();

        Host.Step();
        // Gold is 2 but shown is still 1, because the repeated dispatch waits for the next frame.
        // After that it is told once more and no further, even over five frames.
        Assert.Equal((2, 1, 1), (gold, shown, changes));
        Host.Step(5);
        Assert.Equal((2, 2, 2), (gold, shown, changes));
    }

    [Fact]
    public void A_failing_listener_at_the_end_of_a_frame_stops_neither_the_others_nor_later_frames()
    {
        var told = 0;
        var failing = new Signal();
        failing.AddListener(() => throw new InvalidOperationException("a listener failed"));
        var signal = new Signal();
        signal.AddListener(() => told++);
        Host.Expect("a listener failed");

        failing.DispatchOnEOF();
        // Queued behind the failing signal, so it shows that the error does not cut the queue
        // short.
        signal.DispatchOnEOF();
        Host.Step();
        // One that is queued by a callback goes out too.
        AGame.AddEOFCallback(signal.DispatchOnEOF);
        Host.Step(2);

        Assert.Equal(2, told);
    }

    [Fact]
    public void A_listener_may_take_back_what_was_told_already()
    {
        var told = 0;
        Signal first = new(), second = new();
        // Removes itself while the queue is being worked through, which must not make the loop
        // skip the second signal.
        first.AddListener(() => AGame.RemoveEOFSignal(first));
        second.AddListener(() => told++);
        first.DispatchOnEOF();
        second.DispatchOnEOF();

        Host.Step();

        Assert.Equal(1, told);
    }

    [Fact]
    public void Equal_callbacks_are_told_apart_by_their_linked_object()
    {
        var called = 0;
        void Count() => called++;
        AGame.AddEOFCallback(Count);
        // The same callback with the same linked object is kept once. With "map" twice and one
        // without an object, two entries exist; removing the latter leaves one call.
        AGame.AddEOFCallback(Count, "map");
        AGame.AddEOFCallback(Count, "map");
        Assert.False(AGame.RemoveEOFCallback(Count, "fog"));
        Assert.True(AGame.RemoveEOFCallback(Count));

        Host.Step();

        Assert.Equal(1, called);
    }

    [Fact]
    public void A_manager_moves_under_the_root_and_stays_registered_until_it_is_destroyed()
    {
        // Adding the component is enough to register it and move it under the root.
        var manager = new SceneObject("Manager").Add<ClerkManager>();

        Assert.Same(manager, AGame.Service<IClerk>());
        Assert.Same(Root.Transform, manager.Transform.Parent);

        EngineObject.DestroyNow(manager);
        Assert.False(AGame.IsServiceRegistered<IClerk>());
    }

    [Fact]
    public void A_service_that_is_being_destroyed_is_not_handed_out()
    {
        var old = new SceneObject("Manager").Add<ClerkManager>();
        // The object is on its way out but not yet gone, and the registry already treats its key
        // as empty, so the promise stays pending.
        EngineObject.Destroy(old);
        Assert.False(AGame.TryGetService<IClerk>(out _));
        Assert.False(AGame.IsServiceRegistered<IClerk>());
        var promise = AGame.WhenService<IClerk>();
        Assert.Equal(PromiseState.Pending, promise.State);

        var next = new SceneObject("Manager").Add<ClerkManager>();
        // The old manager goes for good here and must not take the registration of its successor
        // with it.
        Host.Step();
        Assert.Same(next, AGame.Service<IClerk>());
        Assert.Equal(PromiseState.Resolved, promise.State);
    }

    [Fact]
    public void A_service_that_loads_registers_when_it_is_ready()
    {
        var slow = new SceneObject("Slow").Add<SlowClerk>();
        var waiting = Root.StartRoutine(Wait());
        // The routine runs to its first yield at once, so the progress is 0.5 before a frame has
        // passed.
        slow.StartRoutine(slow.LoadingCoroutine());
        Assert.Equal(0.5f, slow.GetLoadingProgress());
        Assert.False(AGame.IsServiceRegistered<IClerk>());

        // Leaves enough frames for the two yields of loading and for the waiting routine to notice
        // the service.
        Host.Step(4);

        Assert.Equal(1, slow.GetLoadingProgress());
        Assert.Same(slow, AGame.Service<IClerk>());
        Assert.False(waiting.IsRunning);

        static IEnumerator Wait()
        {
            yield return new WaitForService<IClerk>();
        }
    }

    [Fact]
    public void Services_that_are_cleared_away_hear_nothing_more()
    {
        var clerk = new Clerk();
        AGame.RegisterService<IClerk>(clerk);
        // Takes the key IClerk from the clerk when it is added, and the next line gives it a
        // second key. Clearing also destroys it as a scene object.
        var manager = new SceneObject("Manager").Add<ClerkManager>();
        AGame.RegisterService(manager);

        AGame.ClearAllServices();
        Host.Step();

        Assert.Empty(clerk.Heard);
        Assert.False(manager.Exists());
        Assert.False(AGame.IsServiceRegistered<IClerk>());
    }

    [Fact]
    public void The_newest_root_wins_and_the_game_goes_on()
    {
        Host.Expect("Instance was already created");
        // Creating a second root reports a message, takes over as the instance and destroys the
        // first, yet services can still be registered afterwards.
        var newest = new SceneObject("Second root").Add<DefaultGame>();
        Host.Step();

        Assert.Same(newest, AGame.Instance);
        Assert.False(Root.Exists());
        AGame.RegisterService<IClerk>(new Clerk());
        Assert.True(AGame.HasInstance);
    }

    [Fact]
    public void After_the_root_is_gone_the_registry_answers_with_nothing()
    {
        var late = AGame.WhenService<IClerk>();
        // From here on registering just writes to the log and queries give null or false. A
        // promise asked for earlier stays pending and is not resolved by the late clerk.
        EngineObject.DestroyNow(Root);

        AGame.RegisterService<IClerk>(new Clerk());

        Assert.Null(AGame.Service<IClerk>());
        Assert.Null(AGame.Instance);
        Assert.False(AGame.HasInstance);
        Assert.Equal(PromiseState.Pending, late.State);
        Assert.Contains(Host.Log, entry => entry.Message.EndsWith("RegisterService<<b>IClerk</b>> does nothing", StringComparison.Ordinal));
    }
}
