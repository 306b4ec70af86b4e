using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Ui;

/// <summary>A component on a pooled object that is told when it is taken and given back.</summary>
public interface ISpawnListener
{
    void WhenSpawned();
    void WhenDespawned();
}

/// <summary>Keeps copies of templates for reuse.</summary>
public sealed class SpawnPool : Component
{
    private readonly Dictionary<SceneObject, Stack<SceneObject>> _waiting = [];
    private readonly Dictionary<SceneObject, SceneObject> _templates = [];

    /// <summary>An active copy of the template; without a parent it stands below the pool.</summary>
    public SceneObject Spawn(SceneObject template, Transform? parent = null)
    {
        parent ??= Transform;
        SceneObject? spawned = null;
        if (_waiting.TryGetValue(template, out var waiting))
            while (waiting.TryPop(out spawned) && !spawned.Exists())
            {
            }
        if (spawned.Exists())
            spawned.Transform.SetParent(parent, keepWorld: false);
        else
            spawned = EngineObject.Copy(template, parent);
        spawned.Transform.MoveLast();
        if (_templates.Count == _templates.Capacity)
            ForgetDestroyed();
        _templates[spawned] = template;
        spawned.SetActive(true);
        Tell(spawned, static l => l.WhenSpawned());
        return spawned;
    }

    /// <summary>Takes an object back; it waits below the pool, inactive.</summary>
    public void Despawn(SceneObject spawned)
    {
        if (!_templates.Remove(spawned, out var template))
        {
            if (spawned.Exists())
                EngineLog.Write(LogKind.Warning, $"'{spawned.Name}' was given back to the pool '{SceneObject.Name}', which has not spawned it or has it already.", this);
            return;
        }
        if (!spawned.Exists())
            return;
        Tell(spawned, static l => l.WhenDespawned());
        if (!spawned.Exists())
            return;
        spawned.SetActive(false);
        spawned.Transform.SetParent(Transform, keepWorld: false);
        if (!_waiting.TryGetValue(template, out var waiting))
            _waiting[template] = waiting = [];
        waiting.Push(spawned);
    }

    public void DespawnAll()
    {
        foreach (var spawned in new List<SceneObject>(_templates.Keys))
            Despawn(spawned);
    }

    /// <summary>What is destroyed instead of given back would fill the table for ever.</summary>
    private void ForgetDestroyed()
    {
        foreach (var spawned in _templates.Keys)
            if (!spawned.Exists())
                _templates.Remove(spawned);
    }

    private static void Tell(SceneObject spawned, Action<ISpawnListener> call)
    {
        using var listeners = TempList<ISpawnListener>.GetList();
        spawned.GetAllBelow(listeners, true);
        foreach (var listener in listeners)
            Guard.Tell(listener, call);
    }
}
