using Engine.Animation;
using Engine.Audio;
using Engine.Rendering;
using Engine.Ui;

namespace Engine.Hosting;

/// <summary>Every part of the engine, in the order in which they take their turn within a stage.</summary>
internal static class ModuleList
{
    public static Module[] Create() =>
    [
        // log, clock, device
        new LogModule(),
        new ClockModule(),
        new PreferencesModule(),
        new InputModule(),
        new PauseModule(),
        new MemoryWatch(),
        // objects
        new ObjectsModule(),
        // routines
        new RoutinesModule(),
        new AssetsModule(),
        // templates and scenes
        new SceneModule(),
        new TweenModule(),
        new LocalizationModule(),
        new RenderingModule(),
        new IconModule(),
        new AnimationModule(),
        // canvases, layout and text
        new CanvasModule(),
        // draw backend
        new PointerModule(),
        new RenderTextureModule(),
        new SoundModule(),
        new ParticlesModule(),
        new GestureModule(),
        new WebModule(),
    ];
}
