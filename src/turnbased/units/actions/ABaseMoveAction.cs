using Engine.Animation;
using Engine.Rendering;
using Tavu.Modules;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.GameActions;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu_Local.TurnBasedGame.Map.GameActions;

/// <summary>
/// Base of the actions that show a unit on its way. They are more than show: the match changes step by step as the unit walks, and
/// an action that is skipped must leave it as if the unit had walked to the end.
/// </summary>
public abstract class ABaseMoveAction : ACoroutineSequenceAction
{
    /// <summary>How fast the model believes to walk.</summary>
    public static readonly int FORWARD_ANIMATION = NameId.Of("Forward");

    private const float WalkAnimation = 6;
    private const float FollowTime = 0.5f;
    private const float RevealTime = 0.5f;
    private const float RevealScale = 2;

    private readonly CameraController? _camera;

    /// <param name="ownerPlayer">Of the unit.</param>
    /// <param name="speed">In units of the world per second.</param>
    /// <param name="rotate">The unit turns towards each next cell.</param>
    protected ABaseMoveAction(AGameStateController gameStateController, IPlayer? ownerPlayer, float speed, bool rotate)
    {
        StringID = "Move";
        GameStateController = gameStateController;
        OwnerPlayer = ownerPlayer;
        Speed = speed;
        Rotate = rotate;
        // Players look where they like while they send their units by hand.
        ShouldFollow = ownerPlayer is not { IsLocalPlayer: true } || gameStateController.GameState is AITurnState || gameStateController.Cycler is { Active: true };
        if (ShouldFollow && AGame.TryGetService(out _camera))
            _camera.OnPlayerChangedCameraEvent += OnPlayerMovedWithCamera;
    }

    public float Speed { get; }
    public IPlayer? OwnerPlayer { get; }
    public bool Rotate { get; }

    /// <summary>The camera is to go with the unit, until the player moves it by hand.</summary>
    public bool ShouldFollow { get; private set; }

    /// <summary>The camera has been sent to the unit.</summary>
    public bool Following { get; private set; }

    protected AGameStateController GameStateController { get; }

    /// <summary>A step has begun that must be brought to its end.</summary>
    protected bool IsMovingBetweenCells { get; set; }

    public void OnPlayerMovedWithCamera() => ShouldFollow = false;

    /// <summary>True when the camera sets out for the unit first: then wait for one update, which comes when it has arrived.</summary>
    public bool SetFollowing(ABaseUnit unit, bool value)
    {
        if (value && Following == ShouldFollow)
            return false;
        Following = value && ShouldFollow;
        if (!Following)
            return false;
        GameStateController.MapSequencer?.PrependMapEvent(MoveCameraSAction.Show(unit.Transform.Position, FollowTime));
        return true;
    }

    /// <summary>The model has got on by a part of a step.</summary>
    protected virtual void OnVisibleUnitMoved(Vector3 position)
    {
        if (ShouldFollow && _camera.Exists())
            _camera.LookAtPosition = _camera.GetNearestView(position);
    }

    protected virtual void OnVisibleUnitStoppedMoving() { }

    /// <param name="forceStop">Otherwise it walks wherever it can be seen.</param>
    protected virtual void UpdateAnimator(ABaseUnit unit, bool forceStop)
    {
        if (unit.TryGetModelTransform(out var model) && model.SceneObject.GetBelow<Animator>() is { } animator)
            animator.SetFloat(FORWARD_ANIMATION, !forceStop && unit.ShownOnCell is { IsRevealed: true } ? WalkAnimation : 0);
    }

    /// <summary>One piece of the way per update.</summary>
    protected IEnumerator MoveTo(Vector3 destination, Transform transform)
    {
        while (transform.Exists() && transform.LocalPosition != destination)
        {
            transform.LocalPosition = Maths.MoveTowards(transform.LocalPosition, destination, DeltaTime * Speed);
            OnVisibleUnitMoved(transform.LocalPosition);
            yield return null;
        }
        OnVisibleUnitStoppedMoving();
    }

    protected void RotateInDirection(AHexagonCell fromCell, AHexagonCell toCell, ABaseUnit unit) =>
        Turn(unit.Transform, unit.PersistentData, fromCell, toCell);

    /// <summary>Turns the model of the boat.</summary>
    protected void RotateInDirection(AHexagonCell fromCell, AHexagonCell toCell, ITransporterUnit transporterUnit)
    {
        if (transporterUnit.TryGetModelTransform(out var model))
            Turn(model, transporterUnit.BaseData.BaseUnitPersistentData, fromCell, toCell);
    }

    /// <summary>Asks to lift the fog from all that the unit sees on the cell.</summary>
    protected void RevealCellsAround(IBaseUnitData unitData, IPlayer? ownerPlayer, AHexagonCell cell)
    {
        if (ownerPlayer != null)
            Announce(new RevealCellsInCellRadiusEvent(cell, unitData.ViewDistance, ownerPlayer.PlayerNumber,
                AddScore: true, AnimateCameraAndPlaySound: false, AnimateBack: true, RevealTime, RevealScale));
    }

    protected void Announce<T>(T mapEvent) where T : IEvent => GameStateController.MapEventAggregator?.Trigger(mapEvent);

    protected static Vector3 MiddleVector(Vector3 from, Vector3 to) => (from + to) * 0.5f;

    /// <summary>On the border between two neighbours.</summary>
    protected static Vector3 MiddlePosition(ABaseCell fromCell, ABaseCell toCell) => MiddleVector(fromCell.Transform.LocalPosition, toCell.Transform.LocalPosition);

    /// <summary>Where a unit stands on the cell.</summary>
    protected static Vector3 GetTargetPosition(ABaseCell cell) => cell.GetUnitPosition();

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        LetCameraGo();
    }

    protected override void DisposeActionOnReset()
    {
        base.DisposeActionOnReset();
        LetCameraGo();
    }

    private void Turn(Transform transform, IMapObjectData data, AHexagonCell fromCell, AHexagonCell toCell)
    {
        var direction = fromCell.GetNeighborDirection(toCell);
        if (!Rotate || direction == Direction.Undefined)
            return;
        transform.Rotation = direction.ToQuaternion();
        data.Direction = direction;
    }

    private void LetCameraGo()
    {
        if (_camera is not null)
            _camera.OnPlayerChangedCameraEvent -= OnPlayerMovedWithCamera;
    }
}
