using System;
using System.Collections.Generic;
using System.Linq;
using Engine.Hosting;

namespace Engine;

/// <summary>Keeps the scenes. They are loaded at the start of a frame and unloaded at its end.</summary>
internal sealed class SceneModule : Module<SceneModule>
{
    private sealed record Loading(SceneOperation Operation, Scene Scene, ISceneSource Source, bool Additive);

    private readonly List<Scene> _loaded = [];
    private readonly List<SceneOperation> _unloading = [];
    private readonly List<Loading> _loading = [];
    private Scene? _active;
    private int _lastId;

    /// <summary>Asked in turn for a scene of a name.</summary>
    public List<ISceneSource> Sources { get; } = [];

    public IReadOnlyList<Scene> Loaded => _loaded;

    /// <summary>Where objects live on that are kept across scenes, or made while there is none.</summary>
    public Scene Kept { get; } = new("") { IsLoaded = true };

    public IEnumerable<Scene> Inhabited => _loaded.Append(Kept);

    public Scene Active { get => _active ?? Kept; set => _active = value; }

    public LoadPriority LoadingPriority { get; set; } = LoadPriority.BelowNormal;

    /// <summary>The first scene is there from the start, so that start functions can put objects into it; its content comes with the first frame.</summary>
    public override void Begin(Host host)
    {
        var name = host.Settings.FirstScene;
        var first = Enter(new Scene(name));
        _active = first;
        if (name == "")
            first.IsLoaded = true;
    }

    public void LoadFirst()
    {
        if (!Active.IsLoaded)
            Active.IsLoaded = Load(Active.Name, additive: true, Active).Failed;
    }

    public override void Run(Stage stage)
    {
        if (stage == Stage.Begin)
        {
            FinishUnloads();
            FinishLoads();
        }
        else if (stage == Stage.Destroy)
        {
            MakeRoom();
            UnloadAsked();
        }
    }

    public SceneOperation Load(string name, bool additive) => Load(name, additive, null);

    public SceneOperation Unload(string name) => Find(name) is { } scene ? Unload(scene) : Fail($"Scene '{name}' cannot be unloaded: it is not loaded.");

    public SceneOperation Unload(Scene scene)
    {
        if (!_loaded.Contains(scene))
            return Fail($"Scene '{scene.Name}' cannot be unloaded: it is not loaded.");
        if (_unloading.Find(o => o.Scene == scene) is { } underWay)
            return underWay;
        var operation = new SceneOperation { Scene = scene };
        _unloading.Add(operation);
        return operation;
    }

    public Scene? Find(string nameOrPath) => _loaded.Find(s => s.Name == nameOrPath || s.Path == nameOrPath);

    public void Merge(Scene from, Scene into)
    {
        if (from == into || !_loaded.Contains(from) || !into.IsLoaded)
            throw new ArgumentException($"Scene '{from.Name}' cannot merge into '{into.Name}': two loaded scenes are needed.");
        foreach (var root in from.Roots.ToArray())
            root.MoveTo(into);
        if (Active == from)
            Active = into;
        Leave(from);
    }

    /// <summary>The game is over: last loaded first, and at the very end the newest of what has survived scenes.</summary>
    public void UnloadAll()
    {
        _loading.Clear();
        while (_loaded.Count > 0)
            UnloadNow(_loaded[^1]);
        Kept.IsAwake = false;
        while (Kept.Roots.Count > 0)
            ObjectsModule.Current.Destruction.DestroyNow(Kept.Roots[^1].SceneObject);
        ObjectsModule.Current.Destruction.RunAll();
    }

    private SceneOperation Load(string name, bool additive, Scene? waiting)
    {
        foreach (var source in Sources)
        {
            if (source.FindPath(name) is not { } path)
                continue;
            var scene = waiting ?? new Scene(System.IO.Path.GetFileNameWithoutExtension(path));
            scene.Path = path;
            var operation = new SceneOperation { Scene = scene };
            _loading.Add(new Loading(operation, scene, source, additive));
            return operation;
        }
        return Fail($"There is no scene '{name}'.");
    }

    private static SceneOperation Fail(string message)
    {
        EngineLog.Write(LogKind.Error, message);
        return new SceneOperation { Done = true, Failed = true };
    }

    private void FinishUnloads()
    {
        if (_unloading.Count == 0)
            return;
        foreach (var operation in _unloading.Where(o => !o.Scene!.IsLoaded))
            Finish(operation);
        _unloading.RemoveAll(o => o.Done);
    }

    /// <summary>In the order in which they were asked for. One that replaces all others waits until those have gone.</summary>
    private void FinishLoads()
    {
        for (var asked = _loading.Count; asked > 0; asked--)
        {
            var next = _loading[0];
            if (!next.Additive && _loaded.Count > 0)
                return;
            _loading.RemoveAt(0);
            Build(next);
            Finish(next.Operation);
        }
    }

    private void Build(Loading loading)
    {
        var scene = loading.Scene;
        var alreadyThere = scene.Roots.Count;
        try
        {
            scene.IsAwake = false;
            using (InstanceIds.Loading())
                loading.Source.Build(scene);
            scene.IsAwake = true;
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, scene);
            scene.IsAwake = true;
            loading.Operation.Failed = true;
            while (scene.Roots.Count > alreadyThere)
                ObjectsModule.Current.Destruction.DestroyNow(scene.Roots[^1].SceneObject);
            // New objects need a place: what was to be the only scene stays, but empty.
            if (Active == scene)
                Enter(scene).IsLoaded = true;
            return;
        }
        Enter(scene).IsLoaded = true;
        if (!loading.Additive)
            Active = scene;
        ClockModule.Current.MarkSceneLoaded();
        using var batch = TempList<Component>.GetList();
        foreach (var root in scene.Roots)
            if (root.SceneObject is { ActiveSelf: true, Active: false } asleep)
                asleep.SpreadActive(true, batch);
        Activation.Begin(batch);
    }

    private static void Finish(SceneOperation operation)
    {
        operation.Progress = 1;
        operation.Done = true;
    }

    /// <summary>A scene that replaces all others comes at the start of the next frame.</summary>
    private void MakeRoom()
    {
        if (_loading is not [{ Additive: false } next, ..])
            return;
        foreach (var scene in _loaded.ToArray())
            UnloadNow(scene);
        _active = next.Scene;
    }

    private void UnloadAsked()
    {
        for (var i = 0; i < _unloading.Count; i++)
            if (_unloading[i].Scene!.IsLoaded)
                UnloadNow(_unloading[i].Scene!);
    }

    /// <summary>Disable hooks run while everything in the scene exists; then all reads as missing, and the last hooks run.</summary>
    private void UnloadNow(Scene scene)
    {
        scene.IsAwake = false;
        using var components = TempList<Component>.GetList();
        foreach (var root in scene.Roots)
            if (root.SceneObject.Active)
                root.SceneObject.SpreadActive(false, components);
        Activation.End(components);

        var destruction = ObjectsModule.Current.Destruction;
        while (scene.Roots.Count > 0)
        {
            components.Clear();
            foreach (var root in scene.Roots)
                root.SceneObject.CollectAll(components);
            Destruction.Retire(scene.Roots.Select(r => r.SceneObject));
            scene.Roots.Clear();
            destruction.RunHooks(components);
            destruction.RunAll();
        }
        Leave(scene);
    }

    private Scene Enter(Scene scene)
    {
        if (!_loaded.Contains(scene))
        {
            scene.Id = ++_lastId;
            _loaded.Add(scene);
        }
        return scene;
    }

    private void Leave(Scene scene)
    {
        scene.IsLoaded = false;
        _loaded.Remove(scene);
        if (_active == scene)
            _active = _loaded.FirstOrDefault();
    }
}
