/*
 * Runs the reveal of a cell and the fog above it. Fog exists in two forms: an object of its own,
 * CellShadow, which can be animated, and a part of a merged mesh, known by MergedCellShadowID, for
 * a static cell. The Animate methods take or make an action and append it to the sequencer; when
 * it is disposed, the handlers clear the field and either make the cell static or destroy the fog
 * object.
 */
using Tavu.Render.MeshMerge;

namespace Map.Presentation;

/// <summary>The fog on the cell, and how fog and land come and go.</summary>
public sealed partial class HexCellGraphic
{
    private CellRevealAction? _cellRevealAction;
    private CellShadowAction? _cellShadowAction;
    /// <summary>The land waits until its cloud has nearly gone.</summary>
    private bool _isLifting;

    public SceneObject? CellShadow { get; private set; }
    public MergedMeshID MergedCellShadowID { get; set; }

    private Vector3 ShadowPosition => Transform.LocalPosition with { Y = 0 };

    /// <summary>The cell stays hidden until the delay is over; then its land rises, and after it all that stands on it.</summary>
    public override void AnimateCellReveal(IMapSequencer mapSequencer, float duration, float delay)
    {
        // Brings State up to date before it is tested; in a state other than Revealed there is
        // nothing to animate.
        UpdateState(false);
        if (State != DisplayState.Revealed)
            return;
        _cellRevealAction = new CellRevealAction(this, duration, delay);
        _cellRevealAction.OnDisposed += HandleRevealActionDisposed;
        mapSequencer.AppendCellReveal(_cellRevealAction);
    }

    public override void AnimateShowCellShadow(IMapSequencer mapSequencer, float duration, float delay)
    {
        if (CellShadow == null)
            return;
        _cellShadowAction = _worldGraphics!.GetCellShadowAction();
        _cellShadowAction.OnDisposed += HandleShowShadowActionDisposed;
        _cellShadowAction.StartShowAnimation(CellShadow.Transform, duration, delay, setAnimationParams: true);
        mapSequencer.AppendCellReveal(_cellShadowAction);
    }

    /// <summary>Fog that is still rising turns round where it is.</summary>
    public override void AnimateHideCellShadow(IMapSequencer mapSequencer, float duration, float delay)
    {
        if (CellShadow == null)
            return;
        // An action that is already there is used again. Its show handler gives way to the hide
        // handler, so the fog is destroyed at the end and not made static, and it is not appended
        // twice.
        var isRising = _cellShadowAction != null;
        var action = _cellShadowAction ??= _worldGraphics!.GetCellShadowAction();
        action.OnDisposed -= HandleShowShadowActionDisposed;
        action.OnDisposed += HandleHideShadowActionDisposed;
        action.StartHideAnimation(CellShadow.Transform, duration, delay, setAnimationParams: !isRising);
        if (!isRising)
            mapSequencer.AppendCellReveal(action);
    }

    public void RemoveShadow()
    {
        // Has to match the form that CreateShadow chose, which also goes by IsStatic.
        if (IsStatic)
            DestroyMergedShadow();
        else
            DestroyShadowObject();
    }

    public void CompleteCellRevealAction() => _cellRevealAction?.Complete();

    public void CompleteCellShadowAction()
    {
        _cellShadowAction?.Complete();
        _cellShadowAction = null;
    }

    public void KillCellRevealAction() => _cellRevealAction?.Kill();

    public void KillCellShadowAction()
    {
        _cellShadowAction?.Kill();
        _cellShadowAction = null;
    }

    private void Lift()
    {
        if (_worldGraphics.OrNull() is not { } graphics)
            return;
        // In other states the cloud still leaves, but the callback then builds nothing.
        _isLifting = State == DisplayState.RevealedMerged;
        graphics.LiftShadow(ShadowPosition, () =>
        {
            // Time has passed since the call: the cell may be gone, or the flag may have been
            // cleared.
            if (!_isLifting || !this.Exists())
                return;
            _isLifting = false;
            Build();
            UpdateTapShape();
            ShowEntities();
        });
    }

    private void ShowEntities() => _targetCell.OrNull()?.ForEachMapEntity<IVisualMapEntity>(static entity => entity.UpdateGraphic());

    private void CreateShadow()
    {
        if (!IsStatic)
        {
            // A second call keeps the object that is there.
            CellShadow ??= _worldGraphics!.CreateNewShadowObject(ShadowPosition);
            return;
        }
        // Turned at random, neighbours do not look alike.
        var turn = ((Direction)GlobalRandom.Range(0, Headings)).ToQuaternion();
        // The turn comes first, about the fog's own middle. The other way round it would swing the
        // fog about the origin and away from its cell.
        _worldGraphics!.CreateMergedShadowForCell(this, Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(ShadowPosition));
    }

    private void DestroyShadowObject()
    {
        Destroy(CellShadow);
        CellShadow = null;
    }

    private void DestroyMergedShadow()
    {
        // The ID is made invalid afterwards, so a second call enqueues no second deletion.
        if (MergedCellShadowID.IsValid)
            _worldGraphics.OrNull()?.EnqueueShadowDeletion(MergedCellShadowID);
        MergedCellShadowID = MergedMeshID.GetInvalid();
    }

    private void HandleRevealActionDisposed(ISequenceAction action)
    {
        // An older action that is disposed late must not clear the field of a newer one.
        if (ReferenceEquals(action, _cellRevealAction))
            _cellRevealAction = null;
    }

    /// <summary>What rests is merged again, unless the fog has begun to move anew.</summary>
    private void HandleShowShadowActionDisposed(ISequenceAction action)
    {
        // Has to come before the test, since it clears the field if this action is still the
        // current one.
        Release(action);
        if (_cellShadowAction == null && _worldGraphics != null)
            IsStatic = true;
    }

    private void HandleHideShadowActionDisposed(ISequenceAction action)
    {
        Release(action);
        // If another action has taken over, it still moves this object, which therefore stays.
        if (_cellShadowAction == null)
            DestroyShadowObject();
    }

    private void Release(ISequenceAction action)
    {
        _worldGraphics.OrNull()?.ReleaseCellShadowAction((CellShadowAction)action);
        if (ReferenceEquals(action, _cellShadowAction))
            _cellShadowAction = null;
    }
}
