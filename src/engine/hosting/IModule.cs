namespace Engine.Hosting;

/// <summary>The steps of a frame, in order.</summary>
public enum Stage { Begin, Input, Fixed, Frame, Routines, Tweens, Animators, Late, Layout, Draw, EndOfFrame, Destroy }

/// <summary>A part of the engine that takes its turn in some stages.</summary>
public interface IModule
{
    void Begin(Host host);
    void Run(Stage stage);
    void End();
}
