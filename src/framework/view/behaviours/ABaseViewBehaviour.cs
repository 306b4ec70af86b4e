using Engine.Hosting;
using Engine.Ui;

namespace Tavu.View.Behaviour;

/// <summary>
/// A part of the interface that is shown and hidden with its parent. It is shown while the parent wants it, its object is
/// active and nothing forces it to hide; its hooks run once for each change. One that fails is logged and holds nobody up.
/// </summary>
public abstract class ABaseViewBehaviour : EventBehaviour
{
    /// <summary>Asks the parent view to unlink the sender.</summary>
    public const string UNLINK_VIEW_REQUEST_EVENT = "__VIEW_UNLINK__";

    private bool _isForceHidden;
    private Action? _writeTexts;
    private bool _hasOldTexts;

    public event Action<ABaseViewBehaviour>? OnDestroyed;

    public ShowState ShowState { get; private set; }
    public bool IsVisible => ShowState == ShowState.Shown;

    /// <summary>Whether the parent wants it shown.</summary>
    public bool IsViewVisible { get; private set; }
    public bool IsLinked { get; protected set; }

    /// <summary>Keeps it hidden whatever the parent wants.</summary>
    public bool ForceHide
    {
        get => _isForceHidden;
        set
        {
            _isForceHidden = value;
            UpdateVisibility(value ? ShowState.Hidden : ShowState.Shown);
        }
    }

    /// <summary>Whether showing it can be spread over several frames.</summary>
    public virtual bool IsExecutionDelayed => false;

    public virtual void OnShowView(BaseParentViewBehaviour? parentView = null) => Want(true);
    public virtual void OnHideView(BaseParentViewBehaviour? parentView = null) => Want(false);

    /// <summary>Shows as much as the token allows; until it is completed, call again in a later frame with the same token.</summary>
    public virtual void OnShowView(BaseParentViewBehaviour? parentView, DelayToken token, out bool completed)
    {
        completed = true;
        OnShowView(parentView);
    }

    public virtual void OnHideView(BaseParentViewBehaviour? parentView, DelayToken token, out bool completed)
    {
        completed = true;
        OnHideView(parentView);
    }

    public virtual void OnLinked(BaseParentViewBehaviour parentViewBehaviour) => IsLinked = true;
    public virtual void OnUnlinked() => IsLinked = false;

    /// <summary>The nearest parent, which may stand on the same object.</summary>
    public IParentViewBehaviour? GetParentViewBehaviour(ViewBehaviourParentType parentType = ViewBehaviourParentType.Immediate) =>
        FindParent(parentType, self: true);

    public IParentViewBehaviour? GetParentViewBehaviourExclusive(ViewBehaviourParentType parentType = ViewBehaviourParentType.Immediate) =>
        FindParent(parentType, self: false);

    /// <summary>The screen or window that it is in, which must be a T.</summary>
    public T? GetRootParentViewBehaviour<T>() where T : class => (T?)GetAbove<IRootParentBehaviour>(inactive: true);

    public void UnlinkFromParentBehaviour() => SendGameEventSkipSelf_Internal(UNLINK_VIEW_REQUEST_EVENT, this);

    internal bool FindAndLinkToParentBehaviour(ViewBehaviourParentType parentType) => LinkTo(GetParentViewBehaviour(parentType));
    internal bool FindAndLinkToParentBehaviourExclusive(ViewBehaviourParentType parentType) => LinkTo(GetParentViewBehaviourExclusive(parentType));

    /// <summary>For a view with finished texts, which know no term: once the player has chosen another language it writes them anew, as soon as it is shown.</summary>
    protected void WriteInEachLanguage(Action writeTexts)
    {
        _writeTexts = writeTexts;
        Localization.LanguageChanged += OnLanguageChanged;
    }

    /// <summary>Each time that the parent shows or hides it, before the hooks, and also when its own state does not change by it.</summary>
    protected virtual void OnWanted(bool isWanted) { }

    protected virtual void OnShowInternal() => OnShow();
    protected virtual void OnHideInternal() => OnHide();
    protected virtual void OnShow() { }
    protected virtual void OnHide() { }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        UpdateVisibility(ShowState.Shown);
    }

    protected override void WhenDisabled()
    {
        UpdateVisibility(ShowState.Hidden);
        base.WhenDisabled();
    }

    protected override void WhenDestroyed()
    {
        if (_writeTexts != null)
            Localization.LanguageChanged -= OnLanguageChanged;
        Guard.Raise(OnDestroyed, this);
        if (IsViewVisible)
            OnHideView();
        base.WhenDestroyed();
    }

    /// <summary>Changes the parent after the object was moved in the scene.</summary>
    private protected void RelinkTo(IParentViewBehaviour? parent)
    {
        if (parent?.IsViewBehaviorLinked(this) == true)
            return;
        UnlinkFromParentBehaviour();
        LinkTo(parent);
    }

    private bool LinkTo(IParentViewBehaviour? parent)
    {
        parent?.LinkViewBehavior(this);
        return parent != null;
    }

    private IParentViewBehaviour? FindParent(ViewBehaviourParentType parentType, bool self) => parentType == ViewBehaviourParentType.Root
        ? GetAbove<IRootParentBehaviour>(self, inactive: true)
        : GetAbove<IParentViewBehaviour>(self, inactive: true);

    private void Want(bool isWanted)
    {
        IsViewVisible = isWanted;
        Guard.Tell(this, isWanted ? static view => view.OnWanted(true) : static view => view.OnWanted(false));
        UpdateVisibility(isWanted ? ShowState.Shown : ShowState.Hidden);
    }

    private void UpdateVisibility(ShowState desiredState)
    {
        var possibleState = IsViewVisible && SceneObject.Active && !_isForceHidden ? ShowState.Shown : ShowState.Hidden;
        if (desiredState != possibleState || desiredState == ShowState)
            return;
        ShowState = desiredState;
        Guard.Tell(this, desiredState == ShowState.Shown ? static view => view.OnShowInternal() : static view => view.OnHideInternal());
        if (_hasOldTexts)
            OnLanguageChanged();
    }

    private void OnLanguageChanged()
    {
        _hasOldTexts = !IsVisible;
        if (IsVisible)
            Guard.Call(_writeTexts!);
    }
}
