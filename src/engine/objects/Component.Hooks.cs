using System;

namespace Engine;

/// <summary>The hooks, in the order of a component's life.</summary>
public abstract partial class Component
{
    /// <summary>Which hooks its class has.</summary>
    internal Hooks Hooks { get; }

    /// <summary>Only when code adds it, before <see cref="WhenCreated"/>: fill defaults here.</summary>
    protected virtual void WhenAdded() { }
    /// <summary>Once, at the latest when its object first becomes active.</summary>
    protected virtual void WhenCreated() { }
    protected virtual void WhenEnabled() { }
    /// <summary>Once, before its first frame and after all creation and enable hooks of its load.</summary>
    protected virtual void WhenStarted() { }
    protected virtual void EachFixedStep() { }
    protected virtual void EachFrame() { }
    protected virtual void EachLateFrame() { }
    protected virtual void WhenParentChanged() { }
    protected virtual void WhenRectChanged() { }
    protected virtual void WhenPaused(bool paused) { }
    protected virtual void WhenQuitting() { }
    protected virtual void WhenDisabled() { }
    /// <summary>Once, only if <see cref="WhenCreated"/> ran.</summary>
    protected virtual void WhenDestroyed() { }

    internal void RunFixedStep() => EachFixedStep();
    internal void RunFrame() => EachFrame();
    internal void RunLateFrame() => EachLateFrame();

    /// <summary>Calls one of the rarer hooks; what it throws is logged.</summary>
    internal void Call(Hooks hook)
    {
        if ((Hooks & hook) == 0)
            return;
        try
        {
            switch (hook)
            {
                case Hooks.Added: WhenAdded(); break;
                case Hooks.Created: WhenCreated(); break;
                case Hooks.Enabled: WhenEnabled(); break;
                case Hooks.Started: WhenStarted(); break;
                case Hooks.ParentChanged: WhenParentChanged(); break;
                case Hooks.RectChanged: WhenRectChanged(); break;
                case Hooks.Quitting: WhenQuitting(); break;
                case Hooks.Disabled: WhenDisabled(); break;
                case Hooks.Destroyed: WhenDestroyed(); break;
                default: throw new ArgumentOutOfRangeException(nameof(hook), hook, "Not called this way.");
            }
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, this);
        }
    }

    internal void CallPaused(bool paused)
    {
        try
        {
            WhenPaused(paused);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, this);
        }
    }
}
