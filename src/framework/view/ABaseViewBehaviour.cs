namespace Tavu.View.Behaviour;

public enum ShowState { Undefined, Hidden, Showing, Shown, Hiding }

/// <summary>A part of the interface that is shown and hidden with its parent; its hooks run once for each change.</summary>
public abstract class ABaseViewBehaviour : Component
{
    private bool _isForceHidden;

    /// <summary>Whether the parent wants it shown.</summary>
    public bool IsViewVisible { get; private set; }
    public ShowState ShowState { get; private set; }
    public bool IsVisible => ShowState == ShowState.Shown;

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

    public void OnShowView()
    {
        IsViewVisible = true;
        UpdateVisibility(ShowState.Shown);
    }

    public void OnHideView()
    {
        IsViewVisible = false;
        UpdateVisibility(ShowState.Hidden);
    }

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

    private void UpdateVisibility(ShowState desired)
    {
        var possible = IsViewVisible && SceneObject.Active && !_isForceHidden ? ShowState.Shown : ShowState.Hidden;
        if (desired != possible || desired == ShowState)
            return;
        ShowState = desired;
        if (desired == ShowState.Shown)
            OnShow();
        else
            OnHide();
    }
}

/// <summary>A view without children of its own.</summary>
public abstract class AViewBehaviour : ABaseViewBehaviour;
