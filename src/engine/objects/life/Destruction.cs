using System.Collections.Generic;

namespace Engine;

/// <summary>Ends objects: at once they read as missing, and their last hooks run at the end of the frame.</summary>
internal sealed class Destruction(ObjectsModule objects)
{
    private readonly Queue<EngineObject> _ended = new();

    public void Destroy(EngineObject? target)
    {
        if (target != null && Retire(target))
            _ended.Enqueue(target);
    }

    public void DestroyNow(EngineObject? target)
    {
        if (target != null && Retire(target))
            RunHooks(target);
    }

    /// <summary>Takes a part out of a tree that is still being put together, where no hook has run.</summary>
    public static void Discard(SceneObject part)
    {
        part.Transform.LeaveSiblings();
        Retire([part]);
    }

    /// <summary>Runs the last hooks of all that was destroyed, also by such hooks.</summary>
    public void RunAll()
    {
        while (_ended.TryDequeue(out var target))
            RunHooks(target);
    }

    /// <summary>Lets whole trees read as missing at once. Their routines end when all of them do.</summary>
    public static void Retire(IEnumerable<SceneObject> roots)
    {
        using var components = TempList<Component>.GetList();
        foreach (var root in roots)
            root.MarkEnding(components);
        foreach (var component in components)
            component.StopAllRoutines();
    }

    /// <summary>The disable hooks of all, then the destruction hooks of all.</summary>
    public void RunHooks(List<Component> components)
    {
        foreach (var component in components)
        {
            if ((component.State & ComponentState.On) == 0)
                continue;
            component.State &= ~ComponentState.On;
            CallInExistence(component, Hooks.Disabled);
        }
        foreach (var component in components)
        {
            if ((component.State & (ComponentState.Created | ComponentState.Gone)) != ComponentState.Created)
                continue;
            component.State |= ComponentState.Gone;
            CallInExistence(component, Hooks.Destroyed);
            objects.Forget(component);
        }
    }

    private static bool Retire(EngineObject target)
    {
        if (target.IsEnding)
            return false;
        switch (target)
        {
            case Transform transform:
                EngineLog.Write(LogKind.Error, $"The transform of '{transform.SceneObject.Name}' cannot be destroyed alone: destroy the object.", transform);
                return false;
            case SceneObject { Scene.IsForTemplates: true } template:
                EngineLog.Write(LogKind.Error, $"The template '{template.Name}' is shared and cannot be destroyed: destroy its copies.", template);
                return false;
            case SceneObject sceneObject:
                sceneObject.Transform.LeaveSiblings();
                Retire([sceneObject]);
                return true;
            case Component component:
                component.SceneObject.Leave(component);
                component.IsEnding = component.IsDestroyed = true;
                component.StopAllRoutines();
                return true;
            case { InstanceId: >= 0 }:
                EngineLog.Write(LogKind.Error, $"{target} is loaded content that others share and cannot be destroyed: destroy copies of it.", target);
                return false;
            default:
                target.IsEnding = target.IsDestroyed = true;
                return true;
        }
    }

    private void RunHooks(EngineObject target)
    {
        if (target is not (SceneObject or Component))
        {
            target.End();
            return;
        }
        using var components = TempList<Component>.GetList();
        if (target is SceneObject sceneObject)
            sceneObject.CollectAll(components);
        else
            components.Add((Component)target);
        RunHooks(components);
    }

    /// <summary>A component and its object exist again while its own last hooks run.</summary>
    private static void CallInExistence(Component component, Hooks hook)
    {
        if ((component.Hooks & hook) == 0)
            return;
        var isObjectGone = component.SceneObject.IsDestroyed;
        component.IsDestroyed = component.SceneObject.IsDestroyed = false;
        component.Call(hook);
        component.IsDestroyed = true;
        component.SceneObject.IsDestroyed = isObjectGone || component.SceneObject.IsEnding;
    }
}
