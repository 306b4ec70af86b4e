/*
 * Holds the components whose hooks recur, and calls them when Run is given the matching stage.
 * Activation registers a component at its creation and queues it for its start hook when it comes
 * on; Destruction reports it through Forget once its last hooks are over. The flags in the
 * component's state decide at each call whether it is due. Gone components stay in the lists until
 * the destroy stage, so that no list shrinks while it is being walked.
 */
using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine;

/// <summary>Calls the hooks of components that come again in every frame, each list in order of creation.</summary>
internal sealed class ObjectsModule : Module<ObjectsModule>
{
    /// <summary>
    /// Steps beyond this are dropped, not made up later: with a step of 0.02 s, a frame of 0.51 s
    /// asks for 25, runs 10 and carries over just 0.01 s.
    /// </summary>
    private const int MostStepsPerFrame = 10;

    private readonly List<Component> _fixedSteps = [], _frames = [], _lateFrames = [], _told = [];
    private readonly List<Component> _starting = [];
    private double _unsteppedTime;
    /// <summary>
    /// How many listed components have ended since the last clean-up; at zero DropGone need not
    /// search the lists.
    /// </summary>
    private int _gone;

    public ObjectsModule()
    {
        Destruction = new Destruction(this);
        InstanceIds.Reset();
    }

    public Destruction Destruction { get; }

    public override void Run(Stage stage)
    {
        switch (stage)
        {
            case Stage.Fixed:
                StartAll();
                RunFixedSteps();
                break;
            case Stage.Frame:
                StartAll();
                RunEach(_frames, static c => c.RunFrame());
                ClockModule.Current.RaiseTicked();
                break;
            case Stage.Late:
                RunEach(_lateFrames, static c => c.RunLateFrame());
                // Catches what came on during this frame's hooks, so it has started before the
                // next frame.
                StartAll();
                break;
            case Stage.Destroy:
                Destruction.RunAll();
                DropGone();
                break;
        }
    }

    /// <summary>
    /// Activation calls this once per component, just before its creation hook, which gives the
    /// lists their order.
    /// </summary>
    public void Register(Component component)
    {
        var hooks = component.Hooks;
        if ((hooks & Hooks.Listed) == 0)
            return;
        if ((hooks & Hooks.FixedStep) != 0)
            _fixedSteps.Add(component);
        if ((hooks & Hooks.Frame) != 0)
            _frames.Add(component);
        if ((hooks & Hooks.LateFrame) != 0)
            _lateFrames.Add(component);
        // One entry serves both hooks; Tell picks by flag.
        if ((hooks & (Hooks.Paused | Hooks.Quitting)) != 0)
            _told.Add(component);
    }

    /// <summary>The lists drop it at the end of the frame.</summary>
    public void Forget(Component component)
    {
        // The same test as in Register, so that only listed components count. Removing it here
        // would shift the list under RunEach when a frame hook destroys something at once.
        if ((component.Hooks & Hooks.Listed) != 0)
            _gone++;
    }

    public void AwaitStart(Component component)
    {
        const ComponentState done = ComponentState.Started | ComponentState.AwaitsStart;
        // The flags keep a component that goes off and on again from being queued twice. One with
        // a frame hook but no start hook is queued as well, since RunEach passes over whatever is
        // not marked as started.
        if ((component.State & done) != 0 || (component.Hooks & Hooks.AfterStart) == 0)
            return;
        component.State |= ComponentState.AwaitsStart;
        _starting.Add(component);
    }

    public void TellPaused(bool paused) => Tell(Hooks.Paused, c => c.CallPaused(paused));

    public void TellQuitting() => Tell(Hooks.Quitting, c => c.Call(Hooks.Quitting));

    /// <summary>Also starts what start hooks make.</summary>
    private void StartAll()
    {
        // The count is read anew on each turn, because a start hook may add to the queue.
        for (var i = 0; i < _starting.Count; i++)
        {
            var component = _starting[i];
            component.State &= ~ComponentState.AwaitsStart;
            // One that was switched off while waiting is skipped, and its next enabling queues it
            // again.
            if ((component.State & ComponentState.Running) != ComponentState.On || component.IsEnding)
                continue;
            // Set before the call, so a start hook that switches its component off and on does not
            // queue it again.
            component.State |= ComponentState.Started;
            component.Call(Hooks.Started);
        }
        _starting.Clear();
    }

    private void RunFixedSteps()
    {
        _unsteppedTime += Clock.Delta;
        var steps = (int)(_unsteppedTime / Clock.FixedDelta);
        // The rest below one step is kept, so short frames add up: at 0.02 s per step, frames of
        // 0.015 s give 0, 1, 1 and 1 steps.
        _unsteppedTime -= steps * (double)Clock.FixedDelta;
        for (var i = 0; i < Math.Min(steps, MostStepsPerFrame); i++)
            RunEach(_fixedSteps, static c => c.RunFixedStep());
    }

    /// <summary>The list may grow meanwhile; what is new has not started yet and waits for the next frame.</summary>
    private static void RunEach(List<Component> components, Action<Component> hook)
    {
        var count = components.Count;
        for (var i = 0; i < count; i++)
        {
            // Both loops share the index, so the try is entered anew only after a failure. If the
            // third of five throws, it is logged and the outer loop goes on with the fourth.
            try
            {
                for (; i < count; i++)
                {
                    var component = components[i];
                    if ((component.State & ComponentState.Running) == ComponentState.Running && !component.IsEnding)
                        hook(component);
                }
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, components[i]);
            }
        }
    }

    private void Tell(Hooks hook, Action<Component> call)
    {
        // Two passes, first those without the Last flag, then those with it. The mask ignores
        // other hooks, so a component with Paused and Last fails the first comparison and meets
        // the second.
        foreach (var last in (ReadOnlySpan<Hooks>)[Hooks.None, Hooks.Last])
            for (var i = 0; i < _told.Count; i++)
                if ((_told[i].Hooks & (hook | Hooks.Last)) == (hook | last) && _told[i].IsActiveAndEnabled)
                    call(_told[i]);
    }

    private void DropGone()
    {
        if (_gone == 0)
            return;
        _gone = 0;
        // Destruction sets Gone before it calls Forget, so each counted component is found here;
        // the others keep their order.
        foreach (var list in (ReadOnlySpan<List<Component>>)[_fixedSteps, _frames, _lateFrames, _told])
            list.RemoveAll(static c => (c.State & ComponentState.Gone) != 0);
    }
}
