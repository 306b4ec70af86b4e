using Engine.Animation;
using Engine.Audio;
using Engine.Rendering;
using Engine.Ui;

namespace Engine.Hosting;

/// <summary>Every part of the engine, in the order in which they begin and take their turn within a stage; they end the other way round.</summary>
internal static class ModuleList
{
    public static Module[] Create() =>
    [
        new LogModule(),
        new ClockModule(),
        new PreferencesModule(),
        new InputModule(),
        new PauseModule(),
        new MemoryWatch(),
        new ObjectsModule(),
        new RoutinesModule(),
        new AssetsModule(),
        new SceneModule(),
        new TweenModule(),
        new LocalizationModule(),
        new RenderingModule(),
        new IconModule(),
        new AnimationModule(),
        new CanvasModule(),
        new PointerModule(),
        new RenderTextureModule(),
        new SoundModule(),
        new ParticlesModule(),
        new GestureModule(),
        new WebModule(),
    ];
}
