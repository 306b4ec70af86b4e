namespace UI.Menu;

/// <summary>Views or buttons of which one at a time is chosen. Its identity is all that it has.</summary>
public sealed class UIViewGroup : DataAsset;

/// <summary>A part of a screen that takes turns with the others of its group.</summary>
public class UIView : Component
{
    [Authored] public UIViewGroup? UIViewGroup;

    /// <summary>Chooses a view. All hear it, and those of the same group follow.</summary>
    public static Signal<UIView> SelectSignal { get; private set; } = new();

    public bool IsActive => SceneObject.Active;

    public virtual void SetViewActive(bool active)
    {
        if (active != IsActive)
            SceneObject.SetActive(active);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        SelectSignal.AddListener(OnViewSelected);
    }

    protected override void WhenDestroyed()
    {
        SelectSignal.RemoveListener(OnViewSelected);
        base.WhenDestroyed();
    }

    private void OnViewSelected(UIView view)
    {
        if (view.UIViewGroup == UIViewGroup)
            SetViewActive(view == this);
    }

    [ResetStatics]
    private static void ResetStatics() => SelectSignal = new();
}

/// <summary>Contains a group of views, one of which is chosen whenever it appears.</summary>
public sealed class UIViewParent : UIView
{
    [Authored] public UIView? defaultActiveView;

    public override void SetViewActive(bool active)
    {
        base.SetViewActive(active);
        if (active && defaultActiveView.Exists())
            SelectSignal.Dispatch(defaultActiveView);
    }
}
