using Map.Presentation;
using Map.Rules;

namespace Map.World;

/// <summary>A unit of this game. This side is about its turns, its effects and its owner; the other one about what it can still do.</summary>
public abstract partial class BaseHexUnit : ATechUnit
{
    public abstract IHexUnitData HexData { get; }
    public override ITechUnitData TechData => HexData;

    /// <summary>The unit that feels what happens to this one: the boat while it is aboard.</summary>
    private BaseHexUnit Bearer => (ContainerLocation as EntityContainerBehaviourInShip)?.TransporterUnit as BaseHexUnit ?? this;

    public override void Initialize(IMapEntityContainerLocation? containerLocation)
    {
        base.Initialize(containerLocation);
        if (ContainerLocation is ABaseCell cell)
            Transform.LocalPosition = cell.Transform.LocalPosition + new Vector3(0, HexData.ModelYOffset, 0);
    }

    public override void OnStartMyTurn(IGameWorldState gameWorldState)
    {
        base.OnStartMyTurn(gameWorldState);
        Trigger(Triggers?.OnTurnStartTrigger);
        if (HexData is IAbleToDiscoverInteractibleObject explorer)
            explorer.DiscoverInteractible.CanDiscoverInteractableMapObject = CanDiscoverMapObjectThisTurn(gameWorldState.TurnNumber);
    }

    /// <summary>A unit counts down only the effects that are its own; its player counts those that all its units share.</summary>
    public override void OnEndMyTurn(IGameWorldState gameWorldState)
    {
        if (SceneObject.Get<IUnitHealing>() is { } healing && healing.IsHealAvailable(gameWorldState, UnitHealType.EndOfTurnAuto))
            healing.Heal(gameWorldState, UnitHealType.EndOfTurnAuto);
        Trigger(Triggers?.OnTurnEndTrigger);
        using (var effects = TempPriorityList<IEffect>.GetList())
        {
            HexData.HexUnitPersistentData.GetEffectContainer.GetEffects(effects);
            foreach (var effect in effects)
                effect.OnTurnIncrement();
        }
        base.OnEndMyTurn(gameWorldState);
    }

    /// <summary>From the turn after it has arrived there.</summary>
    public bool CanDiscoverMapObjectThisTurn(int currentTurn) =>
        ContainerLocation is ABaseCell cell && cell.GetMapEntityOnCell<IInteractableMO>()?.InteractableMOData is { DiscoveryTurn: >= 0 } place
        && place.DiscoveryTurn < currentTurn;

    public void ApplyStatusEffect(IEffect statusEffect)
    {
        HexData.ApplyStatusEffect(statusEffect);
        if (statusEffect is IVisualStatusEffect visible)
            AddVisualEffect(visible);
    }

    /// <summary>Shows the effect on the unit until it has run out.</summary>
    public void AddVisualEffect(IVisualStatusEffect visualStatusEffect)
    {
        if (Graphic is not IStatusEffectGraphic graphic)
            return;
        if (visualStatusEffect.VisualEffectPreset is not { } preset)
        {
            Debug.LogWarning($"[{visualStatusEffect}] has empty visual effect preset");
            return;
        }
        graphic.AddEffect(preset.EffectID, preset.Template);
        visualStatusEffect.OnExpiredEvent -= HideVisualEffect;
        visualStatusEffect.OnExpiredEvent += HideVisualEffect;
    }

    /// <summary>For a model that is new: after a load, or out of the fog.</summary>
    public void ShowVisualEffects()
    {
        using var effects = TempPriorityList<IVisualStatusEffect>.GetList();
        HexData.HexUnitPersistentData.GetEffectContainer.GetFilteredEffects(effects);
        foreach (var effect in effects)
            if (effect.VisualEffectPreset != null)
                AddVisualEffect(effect);
    }

    /// <summary>Whether this unit would strike the other one from behind.</summary>
    public bool IsTargetBackwards(ABaseUnit targetUnit) => ClassicCombatSystem.IsTargetBackwardsToPosition(targetUnit, ContainerLocation as AHexagonCell);

    public override void MarkAsReachableEnemy(ABaseUnit attacker)
    {
        if (attacker is BaseHexUnit hexAttacker && AGame.TryGetService(out IGameWorldState? world) && world.MapData is AMapData { GameMode.CombatSystem: AHexCombatSystem combat })
            SetState(new HexUnitStateMarkedAsReachableEnemy(this, attacker, combat.GetAttackData(hexAttacker, this, isRetaliate: false)));
        else
            base.MarkAsReachableEnemy(attacker);
    }

    public override void OnParentOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner)
    {
        if (newOwner.GetOwnerPlayerOrSelf<HexPlayer>() is { } player && !ReferenceEquals(player, previousOwner.GetOwnerPlayerOrSelf<HexPlayer>())
            && ContainerLocation is AHexagonCell cell)
            MapEvents.Raise(new RevealCellsInRadiusEvent(cell.CubeCoord, Math.Max(1, HexData.ViewDistance), player.PlayerNumber));
        base.OnParentOwnerChanged(newOwner, previousOwner);
    }

    /// <summary>Attacks go through the combat system.</summary>
    public override bool DealDamage(ABaseUnit otherUnit, bool isRetaliate) => throw new NotSupportedException("Attacks go through the combat system");
    public override int GetFinalDamage(ABaseUnit targetUnit) => throw new NotSupportedException("Attacks go through the combat system");

    protected override void OnLeveledUp() => HexData.ResetHitPoints(notify: true);

    protected override void WhenDestroyed()
    {
        OnActionAvailableChanged = null;
        base.WhenDestroyed();
        _unitSelection.Dispose();
        HexData.Dispose();
    }

    private static EffectTriggerDefinitions? Triggers => GlobalData.TryGet(out EffectTriggerDefinitions? triggers) ? triggers : null;

    private void HideVisualEffect(IEffect effect) =>
        (Graphic as IStatusEffectGraphic)?.RemoveEffect(((IVisualStatusEffect)effect).VisualEffectPreset!.EffectID);

    /// <summary>Turns that pass use nothing up.</summary>
    private void Trigger(EffectTriggerDefinition? trigger)
    {
        if (trigger == null)
            return;
        using var effects = TempPriorityList<ITriggerEffect>.GetList();
        HexData.EffectContainerGroup.GetFilteredTriggerEffects<IEffect>(trigger, effects);
        // The boat counts its turns before its crew does: what that lays on it each turn would pile up.
        foreach (var effect in effects)
            effect.OnEffectTriggered(trigger, effect is AddStatusEffectToUnit ? this : Bearer, null);
    }
}
