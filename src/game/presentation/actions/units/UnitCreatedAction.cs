/*
 * Scales a unit's graphic from nothing to full size. The constructor sets the size to 0,
 * CoroutineMethod raises it a little per step, and SetAsComplete sets it to 1 even if the growth
 * was skipped or cut short.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.Presentation;

/// <summary>A new unit grows out of the ground. Until its turn has come it is not to be seen.</summary>
public sealed class UnitCreatedAction : ACoroutineSequenceAction
{
    private const float GrowthPerSecond = 4;

    private readonly ABaseUnit _unit;
    private UnitAnimation _animation;

    public UnitCreatedAction(ABaseUnit unit)
    {
        StringID = "UnitCreated";
        _unit = unit;
        Show(0);
    }

    protected override IEnumerator CoroutineMethod()
    {
        if (VisibleGraphic == null)
            yield break;
        _animation = UnitAnimation.Begin(_unit, TimeScale);
        _animation.Trigger("Taunt");
        // Takes a quarter of a second: with steps of 0.1 the size goes 0.4, 0.8 and then 1, where
        // Math.Min stops it.
        for (var size = 0f; size < 1;)
        {
            size = Math.Min(size + DeltaTime * GrowthPerSecond, 1);
            Show(size);
            yield return null;
        }
    }

    protected override void OnTimeScaleChanged() => _animation.SetPace(TimeScale);

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        _animation.End();
        Show(1);
    }

    private UnitGraphic? VisibleGraphic => _unit.Exists() && _unit.IsGraphicVisible() ? _unit.Graphic as UnitGraphic : null;

    private void Show(float size)
    {
        if (VisibleGraphic is { } graphic)
            graphic.RelativeScale = new Vector3(size);
    }
}
