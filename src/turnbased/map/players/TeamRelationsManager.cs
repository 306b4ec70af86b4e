namespace Tavu.TurnBasedGame.Map;

public enum EntityRelation { Undefined = -1, Neutral, Owned, Friendly, Enemy }

/// <summary>Who is whose enemy.</summary>
public sealed class TeamRelationsManager
{
    /// <summary>Between teams of which nothing else is known.</summary>
    public EntityRelation DefaultRelation { get; set; } = EntityRelation.Undefined;
}
