using System;

namespace Engine.Hosting;

/// <summary>The steps of a frame, in order.</summary>
public enum Stage { Begin, Input, Fixed, Frame, Routines, Tweens, Animators, Late, Layout, Draw, EndOfFrame, Destroy }

/// <summary>A part of the engine that takes its turn in some stages.</summary>
internal abstract class Module
{
    public virtual void Begin(Host host) { }
    public virtual void Run(Stage stage) { }
    public virtual void End() { }
}

/// <summary>A module that all others find as long as its host runs.</summary>
internal abstract class Module<T> : Module where T : Module<T>
{
    protected Module() => Running = (T)this;

    public static T Current => Running ?? throw new InvalidOperationException($"No host is running: there is no {typeof(T).Name}.");

    protected static T? Running { get; private set; }

    public override void End() => Running = null;
}
