using System;
using Engine.Hosting;

namespace Engine;

/// <summary>Keeps the scenes.</summary>
internal sealed class SceneModule : IModule
{
    private static SceneModule? _current;

    public SceneModule() => _current = this;

    public static SceneModule Current => _current ?? throw new InvalidOperationException("No host is running: there are no scenes.");

    public Scene Active { get; set; } = new("") { IsLoaded = true };

    /// <summary>Where loaded templates live, outside every scene.</summary>
    public Scene Templates { get; } = new("") { IsForTemplates = true };

    public void Begin(Host host) { }
    public void Run(Stage stage) { }
    public void End() => _current = null;
}
