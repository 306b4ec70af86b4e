using Engine.Animation;

namespace Map.Presentation;

/// <summary>A unit goes home, and its player may get a part of its price back.</summary>
public sealed class UnitDisbandedAction : ACoroutineSequenceAction
{
    private const float SinkTime = 0.5f, SinkDepth = 5;

    private readonly ABaseUnit _unit;
    private readonly GameWorld _world;
    private readonly Action? _pay;

    /// <param name="pay">Called while the unit is still there.</param>
    public UnitDisbandedAction(ABaseUnit unit, GameWorld world, Action? pay = null)
    {
        StringID = "UnitDeath";
        (_unit, _world, _pay) = (unit, world, pay);
    }

    protected override IEnumerator CoroutineMethod()
    {
        if (!_unit.Exists())
            yield break;
        _pay?.Invoke();
        if (!_unit.TryGetVisibleModelTransform(out var model))
            yield break;
        _world.WorldGraphics.PlayOnCellActionParticles(model.Position);
        var sinking = model.TweenLocalPosition(model.LocalPosition - new Vector3(0, SinkDepth, 0), SinkTime);
        while (sinking.IsActive)
            yield return null;
    }

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        _unit.OrNull()?.RemoveFromGameWorld();
    }
}
