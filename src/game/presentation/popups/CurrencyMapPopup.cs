using Engine.Animation;
using Engine.Ui;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.Utils.Pools;

namespace Map.Presentation;

/// <summary>
/// Shows over a place what a player gets there, and hands it over once it was seen. What comes in one frame from land that hangs
/// together is shown as one: scouting would cover the new land with numbers.
/// </summary>
public sealed class CurrencyMapPopup : Component
{
    [Authored] public string PoolUniqueID = "";
    /// <summary>Carries a <see cref="CurrencyChunk"/> and a <see cref="CameraFollowUIController"/>.</summary>
    [Authored] private SceneObject _popupPrefab = null!;
    [Authored] public int InitialPoolSize = 10;

    /// <summary>Seconds until all of it is seen.</summary>
    [Authored] public float AppearDuration = 0.4f;
    /// <summary>Seconds until the amount is handed over.</summary>
    [Authored] public float StayDuration = 0.6f;
    [Authored] public float WaitForDisappearing = 0.3f;
    [Authored] public float DisappearDuration = 0.5f;
    [Authored] public Ease AppearScaleEase = Ease.OutBack;
    /// <summary>How far icon and number rise, in units of the interface.</summary>
    [Authored] public float MoveYVal = 10;
    /// <summary>How far places may lie from the first one to be shown with it, in units of the world.</summary>
    [Authored] private float _gatherRadius = 25;

    /// <summary>In this frame.</summary>
    private readonly List<ShowCurrencyAddedPopupEvent> _arrived = [];
    /// <summary>Shown, but not handed over yet.</summary>
    private readonly List<ShowCurrencyAddedPopupEvent> _pending = [];
    private readonly EventSubscriptions _subscriptions = new();
    private AGameStateController? _gameStateController;
    private SceneObjectPools? _pools;
    private PooledObjects? _pooledObjects;
    private CameraController? _cameraController;

    public void Initialize(AGameStateController gameStateController)
    {
        _gameStateController = gameStateController;
        AGame.TryGetService(out _cameraController);
        _subscriptions.Add<ShowCurrencyAddedPopupEvent>(gameStateController.MapEventAggregator, HandleShowCurrencyAddedPopupEvent);
        if (!AGame.TryGetService(out _pools))
            AGame.RegisterService(_pools = new SceneObjectPools());
        _pooledObjects = _pools.GetPool(PoolUniqueID) ?? _pools.CreatePool(PoolUniqueID, _popupPrefab, InitialPoolSize, instantiate: true, Transform);
    }

    /// <summary>What cannot be shown is paid all the same.</summary>
    public void HandleShowCurrencyAddedPopupEvent(ShowCurrencyAddedPopupEvent evt)
    {
        if (_pooledObjects == null || !IsActiveAndEnabled)
            Pay(evt, null);
        else
            _arrived.Add(evt);
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        while (_arrived.Count > 0)
        {
            var first = _arrived[0];
            _arrived.RemoveAt(0);
            var others = _arrived.FindAll(gain => BelongTogether(first, gain));
            _arrived.RemoveAll(others.Contains);
            Show(others.Count == 0 ? first : Gather([first, .. others]));
        }
    }

    private bool BelongTogether(ShowCurrencyAddedPopupEvent a, ShowCurrencyAddedPopupEvent b) =>
        (a.SourcePlayerNumber, a.AnimateFlyIn) == (b.SourcePlayerNumber, b.AnimateFlyIn)
        && a.CurrencyToShow is [var gain] && b.CurrencyToShow is [var other] && gain.CurrencyDefinition == other.CurrencyDefinition
        && a.ContainerLocation is ABaseCell place && b.ContainerLocation is ABaseCell otherPlace
        && Vector3.Distance(place.Transform.Position, otherPlace.Transform.Position) < _gatherRadius;

    /// <summary>Over the cell that lies most in their middle.</summary>
    private static ShowCurrencyAddedPopupEvent Gather(List<ShowCurrencyAddedPopupEvent> gains)
    {
        var places = gains.ConvertAll(gain => (ABaseCell)gain.ContainerLocation!);
        var middle = places.Aggregate(Vector3.Zero, (sum, place) => sum + place.Transform.Position) / places.Count;
        return gains[0] with
        {
            CurrencyToShow = [gains[0].CurrencyToShow[0].CopyWithValue(gains.Sum(gain => gain.CurrencyToShow[0].Value))],
            ContainerLocation = places.MinBy(place => Vector3.DistanceSquared(place.Transform.Position, middle)),
        };
    }

    private void Show(ShowCurrencyAddedPopupEvent evt)
    {
        var popup = _pooledObjects!.TakeOut();
        if (popup.Get<CurrencyChunk>() is not { } chunk || popup.Get<CanvasGroup>() == null)
        {
            Debug.LogError($"[{this}] {popup} cannot show currencies and fade");
            _pooledObjects.Recycle(popup);
            Pay(evt, null);
            return;
        }
        popup.Get<CameraFollowUIController>()?.RegisterCameraMove(_cameraController, evt.ContainerLocation, Transform);
        chunk.SetCurrency(evt.CurrencyToShow[0].CurrencyDefinition!);
        chunk.SetAmount(evt.CurrencyToShow[0].Value);
        _pending.Add(evt);
        Play(popup, chunk, evt);
    }

    /// <summary>Whoever leaves the match within the second still gets what he has seen: now its rules are still there.</summary>
    protected override void WhenDisabled()
    {
        foreach (var evt in (ShowCurrencyAddedPopupEvent[])[.. _pending, .. _arrived])
            Pay(evt, null);
        _pending.Clear();
        _arrived.Clear();
        base.WhenDisabled();
    }

    protected override void WhenDestroyed()
    {
        _subscriptions.End();
        _pools?.DestroyPool(PoolUniqueID);
        _pooledObjects = null;
        base.WhenDestroyed();
    }

    private void Play(SceneObject popup, CurrencyChunk chunk, ShowCurrencyAddedPopupEvent evt)
    {
        popup.Transform.LocalScale = Vector3.Zero;
        chunk.Group.Alpha = 0;
        var sequence = new TweenSequence()
            .Append(chunk.Group.TweenAlpha(1, AppearDuration))
            .Join(popup.Transform.TweenScale(Vector3.One, AppearDuration).Eased(AppearScaleEase));
        foreach (var part in (Graphic?[])[chunk.CurrencyImage, chunk.ValueText])
            if (part.Exists())
            {
                part.Transform.LocalPosition = part.Transform.LocalPosition with { Y = 0 };
                sequence.Join(part.Transform.TweenLocalPositionY(MoveYVal, AppearDuration));
            }
        sequence.AppendInterval(StayDuration)
            .AppendCallback(() => HandOver(chunk, evt))
            .AppendInterval(WaitForDisappearing)
            .Append(chunk.Group.TweenAlpha(0, DisappearDuration))
            .OnComplete(() => _pooledObjects?.Recycle(popup));
    }

    /// <summary>Only now the player has it.</summary>
    private void HandOver(CurrencyChunk chunk, ShowCurrencyAddedPopupEvent evt)
    {
        if (_pending.Remove(evt))
            Pay(evt, evt.AnimateFlyIn ? chunk.CurrencyImage.OrNull()?.Transform.Position ?? Transform.LocalPosition : null);
    }

    /// <param name="flyInStart">From there it flies to its counter.</param>
    private void Pay(ShowCurrencyAddedPopupEvent evt, Vector3? flyInStart) => _gameStateController.OrNull()?.MapEventAggregator?.Trigger(
        new AddCurrencyToPlayerEvent(evt.CurrencyToShow, evt.SourcePlayerNumber, null, flyInStart));
}
