/*
 * Plays one layer: Advance adds time, shows the pose, sends clip events and StateUpdated, then
 * follows at most one transition. Start, Play and Follow all change state through GoTo, which
 * tells behaviours what is left and entered, descends through machines to a state that can play,
 * binds its clip and begins the blend. Behaviours may change the state from within these calls, so
 * Advance checks _state again between its steps. The parameters belong to the animator and are
 * shared by its layers.
 */
using System;

namespace Engine.Animation;

/// <summary>One layer of an animator at work: the state it is in, and the way from one to the next.</summary>
internal sealed class AnimatorLayer(Animator animator, AnimatorSetup setup, AnimatorState root)
{
    private readonly ClipBinding _binding = new(animator.SceneObject);
    private AnimatorState? _state;
    private BoundClip? _clip;
    /// <summary>
    /// Time in the state before its Speed is applied. A clip of 2 seconds at Speed 2 has Length 1;
    /// at 0.5 here the share is 0.5 and the clip is read at 1.
    /// </summary>
    private float _seconds;
    private float _blend;
    private float _blended;

    public AnimatorState Root => root;
    public float Length => _state?.Length ?? 0;

    private float NormalizedTime => _state == null ? 0 : _seconds / _state.Length;

    public void Start()
    {
        // Without a present state, Leave tells nobody that it was left.
        _state = null;
        GoTo(root, 0, 0);
    }

    public void Play(AnimatorState state, float normalizedTime) => GoTo(state, normalizedTime, 0);

    public void Advance(float seconds)
    {
        if (_state is not { } state)
            return;
        var from = _seconds;
        _seconds += seconds;
        _blended += seconds;
        Show();
        _clip?.SendEvents(from * state.Speed, _seconds * state.Speed, _clip.Clip.Wrap);
        if (_state == state)
            foreach (var behaviour in animator.BehavioursOf(state))
                Call(behaviour, static (b, time) => b.StateUpdated(time), NormalizedTime);
        // If the state has changed during this step, the new one's transitions wait for the next
        // Advance.
        if (_state == state && Next() is { } transition)
            Follow(transition);
    }

    public void WriteRest() => _binding.WriteRest();

    private void Show()
    {
        foreach (var member in _binding.Members)
            member.Aim = member.Rest;
        _clip?.Aim(_clip.Clip.Wrapped(_seconds * _state!.Speed, _clip.Clip.Wrap));
        // 0.05 seconds into a blend of 0.2 the share is 0.25, so a member going from 10 to 20 gets
        // 12.5. A blend of 0 gives 1 at once, without a division.
        var share = _blended < _blend ? _blended / _blend : 1;
        foreach (var member in _binding.Members)
            member.Write(share < 1 ? member.From + (member.Aim - member.From) * share : member.Aim);
    }

    /// <summary>Outer machines come first, then the state's own ways.</summary>
    private AnimatorTransition? Next() => FromAny(_state!.Machine) ?? FirstFrom(_state, NormalizedTime);

    private AnimatorTransition? FromAny(AnimatorState? machine)
    {
        if (machine == null)
            return null;
        if (FromAny(machine.Machine) is { } outer)
            return outer;
        foreach (var transition in machine.Transitions)
            if (transition.From == AnimatorTransition.FromAny && transition.Holds(animator.Parameters, NormalizedTime)
                && (transition.UsesTrigger || !IsIn(transition.Target)))
                return transition;
        return null;
    }

    private AnimatorTransition? FirstFrom(AnimatorState state, float normalizedTime)
    {
        if (state.Machine != null)
            foreach (var transition in state.Machine.Transitions)
                if (transition.Source == state && transition.Holds(animator.Parameters, normalizedTime))
                    return transition;
        return null;
    }

    private bool IsIn(AnimatorState? state) => state != null && (_state == state || _state!.IsWithin(state));

    private void Follow(AnimatorTransition transition)
    {
        transition.ClearTriggers(animator.Parameters, setup);
        var blend = transition.Blend;
        var machine = _state!.Machine!;
        // An exit climbs outwards until a transition names a state. "Stab > exit blend 0.2" and
        // then "Attack > Idle blend 0.1" lead to Idle with the longer blend, 0.2. If nothing leads
        // on, the outer machine's first state is taken.
        while (transition.Target == null && machine.Machine != null)
        {
            // Infinity satisfies the "at" of each transition, even the 1 it has when written
            // without conditions.
            var onwards = FirstFrom(machine, float.PositiveInfinity);
            machine = machine.Machine;
            if (onwards == null)
                break;
            onwards.ClearTriggers(animator.Parameters, setup);
            transition = onwards;
            blend = Math.Max(blend, onwards.Blend);
        }
        GoTo(transition.Target ?? machine.States[0], 0, blend);
    }

    private void GoTo(AnimatorState target, float normalizedTime, float blend)
    {
        // Comes before _state and _seconds change, so that StateLeft gets the old state's time.
        Leave(target);
        while (target.IsMachine)
            target = FirstOf(target);

        _state = target;
        _seconds = normalizedTime * target.Length;
        _clip = target.Clip.Exists() ? _binding.Bind(target.Clip) : null;
        (_blend, _blended) = (blend, 0);
        foreach (var member in _binding.Members)
            member.BeginState();
        // Shows the pose without waiting for Advance, so Play works on a frozen animator and
        // StateEntered finds the new pose.
        Show();
        foreach (var behaviour in animator.BehavioursOf(target))
            Call(behaviour, static (b, time) => b.StateEntered(time), normalizedTime);
    }

    /// <summary>Leaves the present state and all machines that the target does not lie in, then enters those on the way to it.</summary>
    private void Leave(AnimatorState target)
    {
        var machine = _state?.Machine;
        if (_state != null)
            foreach (var behaviour in animator.BehavioursOf(_state))
                Call(behaviour, static (b, time) => b.StateLeft(time), NormalizedTime);
        // From Stab in Attack to Idle, Attack is left but the layer's root is not. A machine is
        // not within itself, so going to Attack from inside leaves it and enters it anew.
        for (; machine != null && !target.IsWithin(machine); machine = machine.Machine)
            foreach (var behaviour in animator.BehavioursOf(machine))
                Call(behaviour, static (b, _) => b.MachineLeft(), 0);
        Enter(target.Machine, machine);
    }

    private void Enter(AnimatorState? machine, AnimatorState? inside)
    {
        if (machine == null || machine == inside)
            return;
        // Recursion first, so that outer machines are told before inner ones. A target that is
        // itself a machine is told by FirstOf.
        Enter(machine.Machine, inside);
        TellEntered(machine);
    }

    private void TellEntered(AnimatorState machine)
    {
        foreach (var behaviour in animator.BehavioursOf(machine))
            Call(behaviour, static (b, _) => b.MachineEntered(), 0);
    }

    private AnimatorState FirstOf(AnimatorState machine)
    {
        TellEntered(machine);
        // "enter > Slash if RandomAttack = 1" gives Slash when a behaviour has just set 1;
        // otherwise the first state, Stab, is used.
        foreach (var transition in machine.Transitions)
            if (transition.From == AnimatorTransition.OnEnter && transition.Target != null && transition.Holds(animator.Parameters, 0))
            {
                transition.ClearTriggers(animator.Parameters, setup);
                return transition.Target;
            }
        return machine.States[0];
    }

    private void Call(AnimatorBehaviour behaviour, Action<AnimatorBehaviour, float> call, float time)
    {
        // An exception is logged and goes no further, since it would otherwise stop a change of
        // state halfway and keep the remaining behaviours from being told.
        try
        {
            call(behaviour, time);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, animator);
        }
    }
}
