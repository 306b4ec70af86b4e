/*
 * Turns a player action into one line of text: a coloured tag, the player's number, the runtime
 * type name and details that depend on the kind. GetInfo builds the frame, GetDetails picks the
 * details by type, and the two small helpers word a unit by its place or by its preset. Nothing is
 * stored or changed.
 */
using Tavu.Core.Debugging.HtmlBuilder;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>Describes an action of a player in one line, for those who step through a recorded match.</summary>
public static class PAEvent
{
    public static string GetInfo(IPlayerActionEvent action) =>
        ("[EVT]".Orange() + $" P:{action.SourcePlayerNumber} {action.GetType().Name}{GetDetails(action)}").ToString();

    /// <summary>
    /// Kinds without an arm add nothing, yet GetInfo still names them: an EndTurnPAEvent of player
    /// 2 reads " P:2 EndTurnPAEvent" after the tag.
    /// </summary>
    private static string GetDetails(IPlayerActionEvent action) => action switch
    {
        CaptureCityByUnitPAEvent capture => $" On cell {capture.City?.BaseCell.OffsetCoord} by Unit {capture.Unit.SceneObject.Name}",
        InteractableMODiscoveredPAEvent discovery => $" On cell {discovery.InteractableMO.GetType().Name}, Discovered by {discovery.Unit.SceneObject.Name}",
        UseTechnologyOnCellPAEvent use => $" On cell {use.OnCell.OffsetCoord}, Technology: {use.TechnologyPreset?.GetTechDebugInfo()}",
        CreateFreeUnitPAEvent create => $" {create.UnitPreset?.AssetName} on cell {create.OnCell.OffsetCoord} OverrideOwner:{create.OverrideOwner?.GetType().Name ?? "no"}",
        UnitAttackPAEvent attack => $" Attacker: {Place(attack.Attacker)} X Target: {Place(attack.Target)} ReplaceDefeatedUnit:{attack.ReplaceDefeatedUnit}",
        UnitBoostEvent boost => $" Source Unit:{PresetName(boost.SourceUnit)} Target Unit:{PresetName(boost.Target)}",
        UnitLevelUpPAEvent levelUp => $" Unit {PresetName(levelUp.Unit)}",
        UnitCompoundMovePAEvent move => $" Unit {Place(move.Unit)} Destination: {move.Path.DestinationCell?.OffsetCoord}",
        UnitHealByPlayerPAEvent heal => $" Target {PresetName(heal.UnitToHeal)} UnitHealType:{heal.HealType}",
        UnlockResearchPAEvent unlock => $" Research {unlock.ResearchPreset?.AssetName}",
        _ => "",
    };

    /// <summary>
    /// A unit whose parent container is no cell yields null here, which interpolates as empty text
    /// after "at".
    /// </summary>
    private static string Place(ABaseUnit unit) => $"{unit.GetType().Name} at {(unit.TryCastParentContainerToCell(out ABaseCell? cell) ? cell.OffsetCoord : null)}";
    private static string? PresetName(ABaseUnit unit) => unit.BaseData.BaseUnitPersistentData.UnitPreset?.AssetName;
}
