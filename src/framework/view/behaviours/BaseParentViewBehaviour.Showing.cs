namespace Tavu.View.Behaviour;

/// <summary>The walks over the children, within a call or spread over several frames.</summary>
public partial class BaseParentViewBehaviour
{
    private const int NoWalk = -1;

    // The child that a walk comes to next. Children come and go meanwhile.
    private int _currentIndex = NoWalk;

    // A hook of a child may hide or show this view again: the newest walk counts.
    private int _walk;
    private DelayToken? _currentToken;

    public override bool IsExecutionDelayed => true;

    private bool IsStateChangeInProgress => _currentIndex != NoWalk;

    public override void OnShowView(BaseParentViewBehaviour? parentView, DelayToken token, out bool completed) =>
        VisitSome(parentView, token, show: true, out completed);

    public override void OnHideView(BaseParentViewBehaviour? parentView, DelayToken token, out bool completed) =>
        VisitSome(parentView, token, show: false, out completed);

    protected override void OnShowInternal()
    {
        if (VisitAll(show: true))
            base.OnShowInternal();
    }

    protected override void OnHideInternal()
    {
        if (VisitAll(show: false))
            base.OnHideInternal();
    }

    /// <summary>False when a later change has overtaken this one.</summary>
    private bool VisitAll(bool show)
    {
        var walk = ++_walk;
        _currentToken = null;
        _currentIndex = 0;
        try
        {
            while (_currentIndex < _linkedViewBehaviors.Count)
            {
                var child = _linkedViewBehaviors[_currentIndex++];
                Visit(child, this, show);
                if (walk != _walk)
                    return false;
            }
        }
        finally
        {
            if (walk == _walk)
                _currentIndex = NoWalk;
        }
        return true;
    }

    /// <summary>A child that fails holds up neither its neighbours nor its parent.</summary>
    private static void Visit(ABaseViewBehaviour child, BaseParentViewBehaviour? parent, bool show)
    {
        try
        {
            if (show)
                child.OnShowView(parent);
            else
                child.OnHideView(parent);
        }
        catch (Exception error)
        {
            Debug.LogException(error, child);
        }
    }

    /// <summary>Changes the leaves of the tree only; this view's own state and hooks are left alone.</summary>
    private void VisitSome(BaseParentViewBehaviour? parentView, DelayToken token, bool show, out bool completed)
    {
        completed = false;
        if (token != _currentToken)
        {
            _walk++;
            _currentToken = token;
            _currentIndex = 0;
        }
        while (_currentIndex < _linkedViewBehaviors.Count)
        {
            if (!token.ShouldExecute)
                return;
            var child = _linkedViewBehaviors[_currentIndex++];
            var isChildCompleted = true;
            if (child.IsExecutionDelayed && show)
                child.OnShowView(parentView, token, out isChildCompleted);
            else if (child.IsExecutionDelayed)
                child.OnHideView(parentView, token, out isChildCompleted);
            else
                Visit(child, parentView, show);

            if (!child.IsExecutionDelayed)
                token.DecrementForcedExecutions();
            if (token != _currentToken)
                break; // In a hook of the child everything was shown or hidden at once.
            if (!isChildCompleted)
                _currentIndex = Math.Max(0, _currentIndex - 1);
        }
        completed = true;
        if (token != _currentToken)
            return;
        _currentToken = null;
        _currentIndex = NoWalk;
    }
}
