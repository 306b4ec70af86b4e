using Map.Presentation;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Map.Rules;

/// <summary>What a tap on the map means: it hurries what is playing, or selects what it hits.</summary>
public sealed class TapRules
{
    private const float HurriedTimeScale = 2;
    private const float FogHeight = 1.5f;

    private readonly ClassicGameStateController _controller;
    private bool _areRivalsHurried;

    public TapRules(ClassicGameStateController controller)
    {
        _controller = controller;
        controller.OnPlayerChanged += GiveTimeToPlayer;
    }

    private GameWorld World => _controller.GameWorld;

    /// <summary>Off in a tutorial, which needs its time.</summary>
    public bool CanHurryActions { get; set; } = true;

    /// <summary>A lesson has closed what the player tapped.</summary>
    public event Action? Refused;

    public void HandleCellClickedEvent(CellClickedEvent evt)
    {
        if (FindMeant(evt.Cell) is not { } cell)
        {
            Refused?.Invoke();
            return;
        }
        if (CanHurryActions && _controller.GameState is AITurnState && IsRivalsTurn)
        {
            HurryRivals(evt);
            return;
        }
        if (CanHurryActions && World.MapSequencer.GetMapEventTrack() is { } track && !track.Actions.All(action => action is MoveCameraSAction))
        {
            Hurry(track, evt);
            return;
        }
        if (cell.IsRevealed)
        {
            SelectUnitCellOrDeselect(cell);
            return;
        }
        // A unit may set out for the unknown, but a tap does not find out who is there.
        if (_controller.GameState is UnitSelectedState)
            World.MapEventAggregator.Trigger(new SelectCellEvent(cell));
        World.MapEventAggregator.Trigger(new SpawnClickParticlesEvent(evt.Position + new Vector3(0, FogHeight, 0)));
        World.MapEventAggregator.Trigger(new DeselectAllEvent());
    }

    /// <summary>Takes a selection back, unless a lesson has asked for it.</summary>
    public void HandleTappedBesideMapEvent(TappedBesideMapEvent evt)
    {
        if (!_controller.IsSelectionRestricted)
            _controller.DeselectAll();
    }

    /// <summary>Trees and heads rise before the cell behind them. While a lesson has closed that one, a tap there was meant for them.</summary>
    private ABaseCell? FindMeant(ABaseCell cell)
    {
        if (_controller.CanTap(cell))
            return cell;
        var before = AGame.TryGetService(out CameraController? camera) ? camera.GetCellBefore(cell) : null;
        return before != null && _controller.CanTap(before) ? before : null;
    }

    private bool IsRivalsTurn => World.CurrentPlayer is { IsLocalPlayer: false };

    /// <summary>They do many things in a row: one tap counts until the player's next turn.</summary>
    private void HurryRivals(CellClickedEvent evt)
    {
        World.MapEventAggregator.Trigger(new SpawnClickParticlesEvent(evt.Position));
        if (_areRivalsHurried)
            return;
        _areRivalsHurried = true;
        World.MapSequencer.TimeScale *= HurriedTimeScale;
    }

    private void GiveTimeToPlayer(int playerNumber)
    {
        if (!_areRivalsHurried || IsRivalsTurn)
            return;
        _areRivalsHurried = false;
        World.MapSequencer.TimeScale /= HurriedTimeScale;
    }

    /// <summary>What was tapped is selected afterwards.</summary>
    private void Hurry(Sequence track, CellClickedEvent evt)
    {
        World.MapEventAggregator.Trigger(new SpawnClickParticlesEvent(evt.Position));
        track.LocalTimeScale = HurriedTimeScale;
        if (_controller.GameState is not WaitingForActionToEndState waiting || !evt.Cell.IsRevealedForPlayer(World.CurrentPlayerNumber))
            return;
        if (evt.Cell.Units is [var unit, ..])
            waiting.SelectUnitOnComplete(unit.EntityID);
        else
            waiting.SelectCellOnComplete(evt.Cell.OffsetCoord);
    }

    private void SelectUnitCellOrDeselect(ABaseCell cell)
    {
        if (cell.IsSelected)
            World.MapEventAggregator.Trigger(new DeselectAllEvent());
        else if (cell.Units is [HexLandUnit { IsSelected: false } or ShipHexUnit { IsSelected: false }])
            World.MapEventAggregator.Trigger(new SelectUnitEvent(cell.Units[0], FromClick: true));
        else if (cell.Units is not { Count: >= 2 } || !_controller.SelectNextUnit(cell))
            World.MapEventAggregator.Trigger(new SelectCellEvent(cell));
    }
}
