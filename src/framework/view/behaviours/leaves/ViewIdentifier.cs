using Tavu.View.Behaviour;

namespace Tavu.View;

/// <summary>A view that other code wants to know of, such as a hint that waits for a panel to open.</summary>
public sealed class ViewIdentifier : DataAsset
{
    private bool _isFirstTime = true;

    public Signal ShowSignal { get; } = new();
    public Signal HideSignal { get; } = new();
    public bool IsVisible { get; private set; }

    /// <summary>Whether the player sees it for the first time since the game was started.</summary>
    public bool IsFirstTimeVisible => IsVisible && _isFirstTime;

    public void OnShow()
    {
        IsVisible = true;
        ShowSignal.Dispatch();
    }

    public void OnHide()
    {
        IsVisible = false;
        _isFirstTime = false;
        HideSignal.Dispatch();
    }
}

/// <summary>Tells when the view that it stands on is shown and hidden.</summary>
public sealed class ViewStateNotifier : AViewBehaviour
{
    [Authored] public ViewIdentifier Identifier { get; private set; } = null!;

    protected override void OnShow()
    {
        base.OnShow();
        Identifier.OnShow();
    }

    /// <summary>A view is hidden when it is linked, too: nobody has seen it then.</summary>
    protected override void OnHide()
    {
        if (Identifier.IsVisible)
            Identifier.OnHide();
        base.OnHide();
    }
}
