using Engine.Ui;
using Tavu.DataStructures.Observables;
using Tavu.StateControls.Toggle;

namespace Tavu.View;

/// <summary>A button that turns an observed value on and off, and shows which it is.</summary>
public class ToggleObserverButton : ObserverBehaviour<bool>
{
    [Authored] public Button? Button;
    [Authored] public AToggleableBehaviour? ToggleableBehaviour;

    public virtual void OnClick()
    {
        if (TryGetObservedValue(out var value))
            TrySetObservedValue(!value);
    }

    protected override void OnValueChanged(bool newValue, bool oldValue)
    {
        if (ToggleableBehaviour.Exists())
            ToggleableBehaviour.State = newValue;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (Button.Exists())
            Button.Clicked.Add(OnClick);
        else
            Debug.LogError($"[{SceneObject.Name}] => ToggleObserverButton missing reference", this);
    }

    protected override void WhenDestroyed()
    {
        Button?.Clicked.Remove(OnClick);
        Button = null;
        StopObserving();
        base.WhenDestroyed();
    }
}
