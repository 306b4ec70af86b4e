using Tavu.View.Behaviour;

namespace Tavu.View.Modular;

/// <summary>Follows the data of its modular view while it is shown.</summary>
public abstract class AModularViewElement<T> : AViewBehaviour where T : class
{
    [Authored] public AModularView<T>? ParentModularView { get; set; }

    public void LinkToParentModularView()
    {
        if (ParentModularView == null)
            return;
        ParentModularView.SignalLinkedDataChanged.AddListener(OnLinkedDataChanged);
        OnLinkedDataChanged(ParentModularView.LinkedData);
    }

    public void UnlinkFromParentModularView() => ParentModularView?.SignalLinkedDataChanged.RemoveListener(OnLinkedDataChanged);

    protected abstract void OnLinkedDataChanged(T? data);

    protected override void OnShow()
    {
        base.OnShow();
        LinkToParentModularView();
    }

    protected override void OnHide()
    {
        UnlinkFromParentModularView();
        base.OnHide();
    }
}
