namespace Shop;

/// <summary>A wheel to pick up: whoever touches it as the player opens its window, and when that closes it is gone.</summary>
public sealed class LuckyWheel : ParentViewBehaviour, IContactListener
{
    private const string PlayerTag = "Player";

    [Authored] private WindowDefinition _windowDefinition = null!;

    private bool _isTaken;

    public void WhenContact(Collider own, Collider other)
    {
        if (!_isTaken && other.SceneObject.Tag == PlayerTag)
            _isTaken = VevIvaz.WindowManager.OpenWindowOnRoot(_windowDefinition, onClosedCallback: _ => Destroy(SceneObject)) != null;
    }
}
