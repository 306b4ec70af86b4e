namespace Tavu.TurnBasedGame.Units;

/// <summary>Turns attacks into damage.</summary>
public abstract class ACombatSystem : DataAsset;
