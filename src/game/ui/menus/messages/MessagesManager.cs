using Engine.Ui;
using Tavu.I2Utils;

namespace UI.Menu;

/// <summary>What a message lies above: the layers of the interface.</summary>
public enum MessageLayerType
{
    UI = 5,
    WindowLayer = 27,
}

/// <summary>Tells the player in a few words, where he has tapped, why something is not to be had.</summary>
public sealed class MessagesManager : AServiceManager<MessagesManager>
{
    [Authored] private Transform _messagePrefab = null!;
    /// <summary>Keeps the messages that are gone; the others stand below it, above all windows.</summary>
    [Authored] private SpawnPool _pool = null!;

    [Authored] private I2TermSelector _unavailableOffline = new();
    [Authored] private I2TermSelector _tryAgainLater = new();
    [Authored] private I2TermSelector _noVideoAvailable = new();
    [Authored] private I2TermSelector _notEnoughEnergy = new();
    [Authored] private I2TermSelector _notEnoughCoins = new();
    [Authored] private I2TermSelector _popFull = new();
    [Authored] private I2TermSelector _occupied = new();
    [Authored] private I2TermSelector _cityTooSmall = new();
    [Authored] private I2TermSelector _notEnough = new();
    [Authored] private Color _colorNegative;

    public string TermUnavailableOffline => _unavailableOffline.Term;
    public string TermTryAgainLater => _tryAgainLater.Term;
    public string TermNoVideoAvailable => _noVideoAvailable.Term;
    public string TermNotEnoughEnergy => _notEnoughEnergy.Term;
    public string TermNotEnoughCoins => _notEnoughCoins.Term;
    public string TermPopFull => _popFull.Term;
    public string TermOccupied => _occupied.Term;
    public string TermCityTooSmall => _cityTooSmall.Term;
    public string TermNotEnough => _notEnough.Term;
    public Color ColorNegative => _colorNegative;

    /// <param name="position">In the world, on any canvas.</param>
    public void SpawnHintMessage(string term, Color color, Vector3 position, MessageLayerType layerType)
    {
        var message = Place(_messagePrefab, position);
        message.SceneObject.Layer = (int)layerType;
        message.SetTerm(term);
        message.SetColor(color);
        message.Animate(0);
    }

    /// <summary>Without words of its own.</summary>
    /// <param name="delay">Seconds.</param>
    public static MessageController SpawnMessage(Transform template, Vector3 position, float delay)
    {
        var message = Place(template, position);
        message.Animate(delay);
        return message;
    }

    private static MessageController Place(Transform template, Vector3 position)
    {
        var pool = AGame.Service<MessagesManager>()._pool;
        var spawned = pool.Spawn(template.SceneObject);
        // All canvases show the same place at the same x and y; the depth stays that of this one.
        spawned.Transform.Position = position with { Z = pool.Transform.Position.Z };
        var message = spawned.Require<MessageController>();
        message.Pool = pool;
        return message;
    }
}
