/*
 * Plays sounds in answer to what happens on the map. RegisterEventSoundReactions fetches the event
 * aggregator and ties each event type to a static handler; the handler decides whether the event
 * should be heard and passes a group name on to Sounds.PlaySoundGroup. All subscriptions sit in
 * one object, so UnregisterEventSoundReactions ends them together. Loading the service applies
 * only the mute settings: the reactions need their own call to RegisterEventSoundReactions, and
 * disabling the service ends them.
 */
namespace Map.Presentation;

/// <summary>What is heard of a match: each of its events has its sound.</summary>
public sealed class SoundManager : AServiceManager<SoundManager>
{
    private const int FirstPlayer = 1;

    private readonly EventSubscriptions _subscriptions = new();

    /// <summary>At the start of each match.</summary>
    public void RegisterEventSoundReactions()
    {
        // Ends what an earlier call has subscribed, or a second match would have two handlers for
        // each event and play its sounds twice.
        UnregisterEventSoundReactions();
        // Without an aggregator nothing is subscribed, and since the old subscriptions have
        // already ended, map events stay silent until the next call.
        if (!AGame.TryGetService(out IMapEventAggregator? events))
            return;
        _subscriptions.Add<CellSelectedEvent>(events, HandleCellSelected);
        _subscriptions.Add<SelectUnitEvent>(events, HandleSelectUnit);
        _subscriptions.Add<InteractableMODiscoveredPAEvent>(events, HandleDiscovery);
        _subscriptions.Add<RevealCellsInCellRadiusEvent>(events, HandleReveal);
        _subscriptions.Add<CellChangeEvent>(events, HandleCellChange);
        _subscriptions.Add<UnitAttackPAEvent>(events, HandleAttack);
        _subscriptions.Add<UnitAttackRetaliateEvent>(events, HandleRetaliation);
        _subscriptions.Add<UnitDisbandedEvent>(events, HandleDisbanding);
        _subscriptions.Add<UnitEnteredDefensiveStanceEvent>(events, HandleStance);
        _subscriptions.Add<UnitHealByPlayerPAEvent>(events, HandleHealing);
        _subscriptions.Add<AfterReviveUnitHealEvent>(events, HandleRevival);
        _subscriptions.Add<UnitLevelUpPAEvent>(events, HandleUnitLevelUp);
        _subscriptions.Add<UnitDeathSoundReactionEvent>(events, HandleDeath);
        _subscriptions.Add<CityLevelledUpEvent>(events, HandleCityLevelUp);
        _subscriptions.Add<CityCapturedEvent>(events, HandleCapture);
        _subscriptions.Add<CreateFreeUnitPAEvent>(events, HandleNewUnit);
    }

    public void UnregisterEventSoundReactions() => _subscriptions.End();

    protected override void OnLoaded()
    {
        base.OnLoaded();
        SoundSettings.UpdateAudio();
    }

    protected override void WhenDisabled()
    {
        UnregisterEventSoundReactions();
        base.WhenDisabled();
    }

    private static void HandleCellSelected(CellSelectedEvent evt)
    {
        // A hidden cell makes no sound, so a tap cannot give away what lies there. On a revealed
        // cell water is asked first: an object that lies in water splashes and does not chime.
        if (evt.Cell.IsRevealed)
            Sounds.PlaySoundGroup(IsWater(evt.Cell) ? Sounds.SmallWaterSplash
                : evt.Cell.TryGetMapEntityOnCell(out IInteractableMO? _) ? Sounds.HappyChime
                : Sounds.EmptyTileTap);
    }

    /// <summary>
    /// A unit whose location is not a cell falls through to the rattle, as does one on land.
    /// </summary>
    private static void HandleSelectUnit(SelectUnitEvent evt) =>
        Sounds.PlaySoundGroup(evt.Unit.ContainerLocation is ABaseCell cell && IsWater(cell) ? Sounds.SmallWaterSplash : Sounds.MetalArmorRattle);

    private static void HandleDiscovery(InteractableMODiscoveredPAEvent evt) => PlayIf(IsLocal(evt.Unit), Sounds.HappyChime);
    private static void HandleReveal(RevealCellsInCellRadiusEvent evt) => PlayIf(evt.AnimateCameraAndPlaySound, Sounds.CloudsUncover);

    /// <summary>
    /// All three conditions must hold, and a null cell or entity fails the pattern. A unique
    /// building added to a hidden cell therefore stays silent.
    /// </summary>
    private static void HandleCellChange(CellChangeEvent evt) =>
        PlayIf(evt is { Change: ChangeType.EntityAdded, Cell.IsRevealed: true, MapEntity: AUniqueBuildableMapObject }, Sounds.Construction);

    /// <summary>
    /// One local side is enough, whether it strikes or is struck; a fight between two other players
    /// is not heard.
    /// </summary>
    private static void HandleAttack(UnitAttackPAEvent evt) => PlayIf(IsLocal(evt.Attacker) || IsLocal(evt.Target), Sounds.AttackWhooshAndHit);
    private static void HandleRetaliation(UnitAttackRetaliateEvent evt) => PlayIf(IsLocal(evt.Attacker) || IsLocal(evt.Target), Sounds.AttackWhooshAndHit);
    private static void HandleDisbanding(UnitDisbandedEvent evt) => PlayIf(IsLocal(evt.Unit), Sounds.CoinsRattle);
    private static void HandleStance(UnitEnteredDefensiveStanceEvent evt) => PlayIf(IsLocal(evt.Unit), Sounds.MetalArmorRattle);
    private static void HandleHealing(UnitHealByPlayerPAEvent evt) => PlayIf(IsLocal(evt.UnitToHeal), Sounds.UnitHeal);
    private static void HandleRevival(AfterReviveUnitHealEvent evt) => PlayIf(IsLocal(evt.Unit), Sounds.UnitHeal);
    private static void HandleUnitLevelUp(UnitLevelUpPAEvent evt) => PlayIf(IsLocal(evt.Unit), Sounds.UnitLevelUp);
    private static void HandleDeath(UnitDeathSoundReactionEvent evt) => PlayIf(IsLocal(evt.Attacker) || IsLocal(evt.Unit), Sounds.UnitDeath);
    /// <summary>
    /// Visibility counts here and not ownership, so the growth of another player's city can be
    /// heard too.
    /// </summary>
    private static void HandleCityLevelUp(CityLevelledUpEvent evt) => Celebrate(evt.City.IsGraphicVisible());
    /// <summary>
    /// Asks for the city's owner at the moment the event is handled, not for the new owner that the
    /// event names. Who hears it thus depends on whether the city changes hands before or after the
    /// event is triggered.
    /// </summary>
    private static void HandleCapture(CityCapturedEvent evt) => Celebrate(IsLocal(evt.City));
    private static void HandleNewUnit(CreateFreeUnitPAEvent evt) => PlayIf(evt.SourcePlayerNumber == FirstPlayer, Sounds.UnitSpawn);

    private static void Celebrate(bool isNoticed)
    {
        PlayIf(isNoticed, Sounds.HappyChime);
        PlayIf(isNoticed, Sounds.UnitLevelUp);
    }

    private static void PlayIf(bool isHeard, string group)
    {
        if (isHeard)
            Sounds.PlaySoundGroup(group);
    }

    /// <summary>
    /// An entity without an owner is not local, because the pattern fails on null.
    /// </summary>
    private static bool IsLocal(IOwnedEntity? entity) => entity.GetOwnerPlayer() is { IsLocalPlayer: true };
    /// <summary>
    /// The tags are flags: the mask keeps the two water bits, and either one is enough, whatever
    /// other tags are set. A cell without a terrain preset counts as land.
    /// </summary>
    private static bool IsWater(ABaseCell cell) => cell.Data.TerrainTilePreset is { } terrain && (terrain.TerrainTags & (TerrainTag.Water | TerrainTag.Ocean)) != 0;
}
