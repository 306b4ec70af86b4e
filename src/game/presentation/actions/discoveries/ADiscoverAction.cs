using Map.Rules;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Map.Presentation;

/// <summary>
/// A unit spends its turn on a place: what it finds is shown and paid, and the place leaves the map. The map waits for every window.
/// Computer players and hidden places take the same course without the show.
/// </summary>
public abstract class ADiscoverAction(ClassicGameStateController gameStateController, IInteractableMO place, BaseHexUnit unit) : ACoroutineSequenceAction, IMakeInstantAction
{
    private const float ReadingTime = 0.5f;

    private readonly int _placeID = place.EntityID;

    /// <summary>No time for the camera, nor for reading.</summary>
    public bool IsInstant { get; set; }

    /// <summary>Pays without asking.</summary>
    public bool SkipBlockingWindows { get; set; }

    /// <summary>No particles, no score that flies.</summary>
    public bool SkipJuicing { get; set; }

    protected ClassicGameStateController GameStateController => gameStateController;
    protected GameWorld World => gameStateController.GameWorld;
    protected BaseHexUnit Unit => unit;

    /// <summary>Whether the player before the screen sees and decides what happens.</summary>
    protected bool IsShown { get; private set; }
    protected bool CanOpenWindows => !SkipBlockingWindows && gameStateController.GameState is not AITurnState;

    protected override IEnumerator CoroutineMethod()
    {
        // Two units may have asked for the same place.
        if (!unit.Exists() || World.GetEntity(_placeID) != place || unit.GetOwnerPlayer() is not HexPlayer player)
            yield break;
        IsShown = player.IsLocalPlayer && place.ContainerLocation is ABaseCell { IsRevealed: true };
        SpendTurn();
        for (var find = Find(player); !IsCompleted && find.MoveNext();)
            yield return null;
        gameStateController.AddScore(player, scores => scores.PlacesDiscovered, place.ContainerLocation, 1, animate: !SkipJuicing);
        for (var bonus = OfferBonus(player); !IsCompleted && bonus.MoveNext();)
            yield return null;
        World.MapSequencer.PrependMapEvent(new DestroyOnMapSAction(place, World.WorldGraphics, 0, playParticle: true), afterCurrentlyPlayingAction: true);
    }

    /// <summary>Shows and pays what is there.</summary>
    protected abstract IEnumerator Find(HexPlayer player);

    /// <summary>After the score.</summary>
    protected virtual IEnumerator OfferBonus(HexPlayer player)
    {
        yield break;
    }

    /// <summary>Plays before this action goes on: the camera flies there, then comes the rest.</summary>
    protected void ShowFirst(params IEnumerable<ASequenceAction> actions) =>
        World.MapSequencer.PrependMapEvent([IsInstant ? MoveCameraSAction.Show(place, time: 0) : MoveCameraSAction.Show(place), .. actions]);

    /// <summary>What is seen instead of a window, and the moment in which it is over.</summary>
    protected IEnumerable<ASequenceAction> ShowWithoutWindow(Action? show, Action close)
    {
        if (!SkipJuicing)
            yield return new CallbackSequenceAction(() => World.WorldGraphics.PlayRuinsDiscoveredParticles(unit.GetPosition()));
        if (show != null)
            yield return new CallbackSequenceAction(show);
        yield return new CallbackSequenceAction(close, IsInstant ? 0 : ReadingTime);
    }

    private void SpendTurn()
    {
        place.SetDiscoveryTurn(-1);
        if (unit.HexData is IAbleToDiscoverInteractibleObject discoverer)
            discoverer.DiscoverInteractible.CanDiscoverInteractableMapObject = false;
        unit.BaseData.ActionPoints = 0;
        unit.BaseData.MovementActionPoints = 0;
        unit.BaseData.MovementPoints = Fixed64.Zero;
    }
}
