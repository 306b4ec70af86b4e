/*
 * Builds one tween sequence that lifts a cell's land and then the entities on it. The constructor
 * lowers and hides the land and prepares the sequence, WhenPlaying makes the land visible, and
 * EndReveal hands the cell back to static drawing. IsAnimatingReveal on the graphic marks the time
 * between, the delay included.
 */
using Engine.Animation;

namespace Map.Presentation;

/// <summary>The land of a cell rises out of the depth, and after it, one by one, what stands on it.</summary>
public sealed class CellRevealAction : TweenSequenceAction
{
    private const float TerrainYOffset = -10;
    private const float MapObjectsYOffset = -8;

    private readonly AHexCellGraphic _targetCellGraphics;

    public CellRevealAction(AHexCellGraphic graphic, float duration, float delay)
    {
        StringID = "RevealCell";
        _targetCellGraphics = graphic;
        graphic.IsAnimatingReveal = true;
        // The resting place has to be read before the land is lowered, since the tween ends there.
        var (land, rest) = (graphic.Transform, graphic.Transform.LocalPosition);
        land.LocalPosition = rest + new Vector3(0, TerrainYOffset, 0);
        // Until its turn has come it would lie there in full view.
        graphic.SceneObject.SetActive(false);

        var sequence = new TweenSequence();
        sequence.Insert(0, land.TweenLocalPosition(rest, duration).Eased(Ease.OutBack));
        AddEntities(sequence, duration);
        Delay = delay;
        InitTween(sequence);
    }

    protected override void WhenPlaying()
    {
        ShowLand();
        base.WhenPlaying();
    }

    /// <summary>From now on the cell is drawn with the others.</summary>
    protected override void HandleTweenCompleted()
    {
        base.HandleTweenCompleted();
        EndReveal();
    }

    protected override void DisposeActionOnReset()
    {
        EndReveal();
        base.DisposeActionOnReset();
    }

    /// <summary>The first comes when the land is nearly there.</summary>
    private void AddEntities(TweenSequence sequence, float duration)
    {
        // With a duration of 1 the land rises from 0 to 1, the first entity from 0.75 to 1.25 and
        // the second from 1 to 1.5. Entities without a visible model take up no time.
        var start = duration * 0.75f;
        foreach (var entity in GetEntities())
        {
            entity.UpdateGraphic();
            if (!entity.TryGetVisibleModelTransform(out var model))
                continue;
            model.SceneObject.SetActive(false);
            var rest = model.LocalPosition;
            sequence.InsertCallback(start, () =>
            {
                entity.UpdateGraphic();
                model.LocalPosition = rest + new Vector3(0, MapObjectsYOffset, 0);
            });
            sequence.Insert(start, model.TweenLocalPosition(rest, duration * 0.5f).Eased(Ease.OutBack));
            start += duration * 0.25f;
        }
    }

    private void ShowLand()
    {
        if (_targetCellGraphics.Exists())
            _targetCellGraphics.SceneObject.SetActive(true);
    }

    private void EndReveal()
    {
        // Reached from both completion and disposal; the cleared flag makes the second call do
        // nothing.
        if (!_targetCellGraphics.Exists() || !_targetCellGraphics.IsAnimatingReveal)
            return;
        // An action that ends before it has played never came through WhenPlaying, and its land
        // would stay switched off.
        ShowLand();
        _targetCellGraphics.IsStatic = true;
        _targetCellGraphics.IsAnimatingReveal = false;
        foreach (var entity in GetEntities())
            entity.UpdateGraphic();
    }

    /// <summary>
    /// Without a target cell or a container the list is empty, and the land rises alone.
    /// </summary>
    private List<IVisualMapEntity> GetEntities() => _targetCellGraphics.TargetCell?.MapEntityContainer?.GetMapEntities<IVisualMapEntity>() ?? [];
}
