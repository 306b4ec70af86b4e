namespace Wendamar.Framework.Core;

/// <summary>Base of the animated components: they run in the rounds of <see cref="FastUpdate"/> while they are enabled.</summary>
public abstract class UpdateInEditorCore : Component
{
    public enum UpdateExecutionOrder { OnBeforeUpdate, OnUpdate, OnAfterUpdate }

    /// <summary>The round of <see cref="OnUpdate"/>.</summary>
    protected virtual UpdateExecutionOrder OnUpdateExecutionOrder => UpdateExecutionOrder.OnUpdate;

    protected virtual void OnUpdate() { }

    /// <summary>Scaled seconds of this frame.</summary>
    protected virtual float GetDeltaTime() => Clock.Delta;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Unregister();
        switch (OnUpdateExecutionOrder)
        {
            case UpdateExecutionOrder.OnBeforeUpdate:
                FastUpdate.AddOnBeforeUpdate(OnUpdate);
                break;
            case UpdateExecutionOrder.OnUpdate:
                FastUpdate.AddOnUpdate(OnUpdate);
                break;
            default:
                FastUpdate.AddOnAfterUpdate(OnUpdate);
                break;
        }
    }

    protected override void WhenDisabled()
    {
        Unregister();
        base.WhenDisabled();
    }

    private void Unregister()
    {
        FastUpdate.RemoveOnBeforeUpdate(OnUpdate);
        FastUpdate.RemoveOnUpdate(OnUpdate);
        FastUpdate.RemoveOnAfterUpdate(OnUpdate);
    }
}
