namespace UI.LevelUI;

/// <summary>The match has reached its last turn. The window returns true when the player takes the bonus turns.</summary>
public sealed record IngameBonusTurnsContext(int CurrentMaxTurns, int BonusTurns);

/// <summary>A unit has fallen. The window returns true when the player brings it back.</summary>
public sealed record ReviveIngameAdBonusContext(ABaseUnit RelatedUnit);
