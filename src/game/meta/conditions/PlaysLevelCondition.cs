namespace Conditions;

/// <summary>The match counts for something: it belongs to a level or a task, not to a map of the player's own.</summary>
[JsonTypeName(nameof(PlaysLevelCondition))]
public sealed class PlaysLevelCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.TryGetService(out LevelManager? levels) && levels.CurrentLevelContext != null;
}
