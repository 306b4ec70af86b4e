/*
 * Makes a live duplicate of an engine object and of what its authored members hold. Copy takes a
 * Copier from a pool and picks the path for a tree, a single component or an asset. A tree is
 * listed, rebuilt as blank twins, filled, told that it is filled, placed and only then woken. Each
 * original and its twin are noted in the shared ValueCopies, which swaps references while filling,
 * so all twins must be noted before the first member is filled.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Hosting;
using Engine.Ui;

namespace Engine;

/// <summary>
/// Copies a tree of objects or an asset: first everything stands there blank, then the authored members are filled,
/// so that references inside the original can point into the copy.
/// </summary>
internal sealed class Copier
{
    private static readonly TempPool<Copier> _free = new(() => new Copier(), c => c.Forget());

    /// <summary>
    /// The first entry is the root of the tree; MakeBlank relies on that to tell which object to
    /// create asleep.
    /// </summary>
    private readonly List<SceneObject> _originals = [];
    private readonly List<(Component Original, Component Copy)> _components = [];
    private readonly List<IAuthoredCallbacks> _filled = [];
    private readonly ValueCopies _values;

    /// <summary>
    /// Both sides hold the same list: ValueCopies appends each filled object that wants callbacks,
    /// and TellFilled goes through it.
    /// </summary>
    private Copier() => _values = new ValueCopies(_filled);

    /// <summary>Where the copy of a tree goes. Without a placement it keeps the local one, or the one in the world.</summary>
    public readonly record struct Target(Transform? Parent, bool KeepWorld = false, (Vector3 Position, Quaternion Rotation)? Placement = null);

    public static T Copy<T>(T original, Target target) where T : EngineObject
    {
        if (!original.Exists())
            throw new ArgumentException(original is null ? $"There is no {typeof(T).Name} to copy." : $"{original} is destroyed and cannot be copied.", nameof(original));
        var copier = _free.Get();
        try
        {
            // CopyWhole gets the first say about anything that is neither an object nor a
            // component; when it returns null, the members are copied one by one.
            return (T)(original switch
            {
                SceneObject tree => copier.CopyTree(tree, target),
                Component part => copier.CopyPart(part, target),
                _ => original.CopyWhole() ?? copier.CopyAsset(original),
            });
        }
        finally
        {
            _free.Return(copier);
        }
    }

    /// <summary>
    /// A component cannot stand alone, so its whole object is copied, children included, and the
    /// twin of the component is looked up afterwards.
    /// </summary>
    private Component CopyPart(Component part, Target target)
    {
        CopyTree(part.SceneObject, target);
        return (Component)_values.Of(part);
    }

    private SceneObject CopyTree(SceneObject original, Target target)
    {
        ListTree(original);
        // Parents are listed first, so the parent's twin is already noted when a child asks for
        // it. With A holding B, A goes below the target's parent and B below the twin of A.
        foreach (var source in _originals)
            MakeBlank(source, source == original ? target.Parent : ((SceneObject)_values.Of(source.Transform.Parent!.SceneObject)).Transform);
        foreach (var (source, copy) in _components)
            _values.FillMembers(source, copy);
        // Callbacks wait until the last component is filled, so one that follows a reference into
        // the tree finds its members set.
        TellFilled();

        var root = (SceneObject)_values.Of(original);
        // Keeping the world placement wins over an explicit one. With neither, the local placement
        // that MakeBlank took over stays.
        if (target.KeepWorld)
            root.Transform.PlaceInWorldLike(original.Transform);
        else if (target.Placement is var (position, rotation))
            (root.Transform.Position, root.Transform.Rotation) = (position, rotation);
        // Waking comes last, so that members and placement are set by then.
        root.WakeUp();
        return root;
    }

    /// <summary>Parents before children. Listed first, since the copy may go somewhere below its original.</summary>
    private void ListTree(SceneObject original)
    {
        _originals.Add(original);
        for (var i = 0; i < original.Transform.ChildCount; i++)
            ListTree(original.Transform.Child(i).SceneObject);
    }

    private void MakeBlank(SceneObject original, Transform? parent)
    {
        var isRoot = original == _originals[0];
        var copy = new SceneObject(original.Name, parent, original.Transform is RectTransform, SceneModule.Current.Active, isAsleep: isRoot)
        {
            Tag = original.Tag,
            Layer = original.Layer,
        };
        copy.SetActive(original.ActiveSelf);
        copy.Transform.PlaceLike(original.Transform);
        _values.Add(original, copy);
        foreach (var component in original.Components)
        {
            // A new object brings its transform along, so that one is paired instead of attached a
            // second time.
            var twin = component == original.Transform ? copy.Transform : copy.Attach((Component)Activator.CreateInstance(component.GetType(), true)!);
            twin.IsEnabled = component.IsEnabled;
            _values.Add(component, twin);
            // The members listed for one class may not fit another, so a transform whose twin has
            // a different class is paired for references but not filled.
            if (component.GetType() == twin.GetType())
                _components.Add((component, twin));
        }
    }

    private EngineObject CopyAsset(EngineObject original)
    {
        var copy = (EngineObject)Activator.CreateInstance(original.GetType(), true)!;
        // Noted before filling, so that a member pointing back at the asset leads to the copy.
        _values.Add(original, copy);
        if (original is DataAsset asset)
            ((DataAsset)copy).AssetName = asset.AssetName;
        _values.FillMembers(original, copy);
        TellFilled();
        (copy as DataAsset)?.Begin();
        return copy;
    }

    private void TellFilled()
    {
        foreach (var filled in _filled)
            Guard.Call(filled.AfterLoad);
    }

    /// <summary>
    /// Pairs left over would make the next copy of the same original fail, as the dictionary
    /// refuses a key it already holds.
    /// </summary>
    private void Forget()
    {
        _originals.Clear();
        _components.Clear();
        _filled.Clear();
        _values.Forget();
    }
}
