/*
 * Keeps the list of linked children that the show and hide walks go through, and lets it change
 * even while a walk is running. Children enter through Link, from the authored list or from code,
 * and leave through UnlinkViewBehavior, whether by a direct call, an event or their own
 * destruction. Both adjust the list, the event link and the destroy handler together, and share
 * the walk's position with the walking code.
 */
namespace Tavu.View.Behaviour;

/// <summary>Shows and hides its linked children with itself: their hooks run before its own.</summary>
public partial class BaseParentViewBehaviour : ABaseViewBehaviour, IParentViewBehaviour
{
    /// <summary>Children that do not link themselves.</summary>
    [Authored] private List<ABaseViewBehaviour>? _manualChildViewBehaviours;

    private readonly List<ABaseViewBehaviour> _linkedViewBehaviors = new(8);
    private bool _initialized;

    public virtual List<ABaseViewBehaviour>? ManualChildViewBehaviours
    {
        get => _manualChildViewBehaviours;
        set => _manualChildViewBehaviours = value;
    }

    public virtual bool LinkViewBehavior(ABaseViewBehaviour viewBehaviour)
    {
        Init();
        return Link(viewBehaviour);
    }

    /// <summary>The child stays as it is, shown or hidden.</summary>
    public virtual bool UnlinkViewBehavior(ABaseViewBehaviour viewBehaviour)
    {
        var index = _linkedViewBehaviors.IndexOf(viewBehaviour);
        if (index < 0)
            return false;
        _linkedViewBehaviors.RemoveAt(index);
        // Children behind the removed one move down a place, so the walk must too: with the next
        // index at 3, removing child 1 makes it 2, and no child is skipped.
        if (index < _currentIndex)
            _currentIndex--;
        viewBehaviour.OnDestroyed -= OnLinkedBehaviorDestroyed;
        RemoveChildBehaviour(viewBehaviour);
        viewBehaviour.OnUnlinked();
        return true;
    }

    public virtual bool IsViewBehaviorLinked(ABaseViewBehaviour viewBehaviour) => _linkedViewBehaviors.Contains(viewBehaviour);

    protected internal override void SendGameEvent_Internal(string eventID, object? param)
    {
        // The request ends here and is not passed up, as it concerns this view's own list.
        if (eventID == UNLINK_VIEW_REQUEST_EVENT)
            UnlinkViewBehavior((ABaseViewBehaviour)param!);
        else
            base.SendGameEvent_Internal(eventID, param);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Init();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // Goes over a copy, because a child's hide hook may unlink children.
        foreach (var child in _linkedViewBehaviors.ToArray())
        {
            Visit(child, this, show: false);
            child.OnDestroyed -= OnLinkedBehaviorDestroyed;
            child.OnUnlinked();
        }
        _linkedViewBehaviors.Clear();
    }

    /// <summary>A child may come before this view is created; those that were authored are linked before it.</summary>
    internal void Init()
    {
        if (_initialized)
            return;
        // Set before linking, so that a child's hook that links another child does not start this
        // again.
        _initialized = true;
        foreach (var child in _manualChildViewBehaviours ?? [])
            if (child.Exists())
                Link(child);
        _manualChildViewBehaviours = null;
    }

    private bool Link(ABaseViewBehaviour viewBehaviour)
    {
        if (IsViewBehaviorLinked(viewBehaviour))
        {
            Debug.LogWarning($"[{GetType().Name}].LinkViewBehavior - ViewBehavior already linked (GO:{viewBehaviour.SceneObject.Name})", this);
            return true;
        }
        AddChildBehaviour(viewBehaviour);
        _linkedViewBehaviors.Add(viewBehaviour);
        viewBehaviour.OnDestroyed += OnLinkedBehaviorDestroyed;
        viewBehaviour.OnLinked(this);

        // A walk over the children reaches the new one itself.
        if (IsStateChangeInProgress)
            return false;
        // A latecomer catches up with this view's state. While that is still Undefined, it waits
        // for the first walk.
        if (ShowState is ShowState.Shown or ShowState.Hidden)
            Visit(viewBehaviour, this, ShowState == ShowState.Shown);
        return false;
    }

    private void OnLinkedBehaviorDestroyed(ABaseViewBehaviour viewBehaviour)
    {
        // A visible child gets its hide hooks before it leaves the list.
        if (viewBehaviour.IsViewVisible)
            Visit(viewBehaviour, this, show: false);
        UnlinkViewBehavior(viewBehaviour);
    }
}
