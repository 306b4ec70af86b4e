namespace Map.Presentation;

/// <summary>Shows something that lives fall. What its death means is done at the end.</summary>
public abstract class ADeathAction : ACoroutineSequenceAction
{
    private const float LongestShow = 3;

    private AnimationEnd? _deathEnd;

    protected ADeathAction() => StringID = "UnitDeath";

    protected abstract IVisualMapEntity Victim { get; }

    protected override void HandleCoroutineStarted()
    {
        if (Victim is EngineObject victim && !victim.Exists())
            return;
        var animation = UnitAnimation.Begin(Victim, TimeScale);
        _deathEnd = animation.WaitFor("Death");
        animation.Trigger("Death");
    }

    protected override IEnumerator CoroutineMethod()
    {
        for (var left = LongestShow; left > 0 && _deathEnd is { IsReached: false }; left -= Clock.Delta)
            yield return null;
    }

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        _deathEnd?.Forget();
    }
}

/// <summary>A unit falls to something else than a blow, such as a sting. The rules carry its death out afterwards.</summary>
public sealed class UnitDeathAction(UnitDeathEvent death, GameWorld world) : ADeathAction
{
    protected override IVisualMapEntity Victim => death.Unit;

    protected override void HandleCoroutineStarted()
    {
        if (death.Unit.Exists() && death.Unit.IsGraphicVisible())
            world.WorldGraphics.PlayOnCellActionParticles(death.Unit.GetPosition());
        base.HandleCoroutineStarted();
    }

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        if (death.Unit.Exists())
            world.MapEventAggregator.Trigger(new UnitDiedEvent(death.Unit, death.Attacker.OrNull(), death.PossibleToRevive));
    }
}

/// <summary>An animal that is no unit falls and leaves the match.</summary>
public sealed class AnimalDeathAction(IMapObject animal, GameWorld world) : ADeathAction
{
    protected override IVisualMapEntity Victim => (IVisualMapEntity)animal;

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        if (Victim.IsGraphicVisible() && animal.ContainerLocation is ABaseCell cell)
            world.WorldGraphics.PlayOnCellActionParticles(cell.Transform.Position);
        animal.RemoveFromGameWorld();
    }
}
