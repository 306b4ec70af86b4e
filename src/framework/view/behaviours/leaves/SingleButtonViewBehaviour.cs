using Engine.Ui;
using Tavu.View.Behaviour;

namespace Tavu.View;

/// <summary>Passes on the clicks of a button while its view is shown.</summary>
public class SingleButtonViewBehaviour : AViewBehaviour
{
    /// <summary>The one beside it if left empty.</summary>
    [Authored] public Button? Button;

    public Action? OnClickEvent { get; set; }

    public void DispatchClickEvent()
    {
        OnButtonClicked();
        OnClickEvent?.Invoke();
    }

    protected virtual void OnButtonClicked() { }

    protected override void WhenCreated()
    {
        Button ??= Get<Button>();
        base.WhenCreated();
    }

    protected override void OnShow()
    {
        base.OnShow();
        Button?.Clicked.Add(DispatchClickEvent);
    }

    protected override void OnHide()
    {
        Button?.Clicked.Remove(DispatchClickEvent);
        base.OnHide();
    }
}
