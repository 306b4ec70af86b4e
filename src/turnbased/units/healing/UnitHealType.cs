/*
 * Tells apart the occasions and ways in which units heal.
 */
namespace Tavu.TurnBasedGame.Units;

public enum UnitHealType { EndOfTurnAuto, FreeManual, AdManual, AfterRevive }
