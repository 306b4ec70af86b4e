/*
 * Names how one entity stands to another, and lets a rule accept several such relations through a
 * bit mask.
 */
namespace Tavu.TurnBasedGame.Map;

public enum EntityRelation { Undefined = -1, Neutral, Owned, Friendly, Enemy }

/// <summary>Several relations at once.</summary>
[Flags]
public enum EntityRelationGroupMask
{
    Undefined = 1,
    Neutral = 2,
    Owned = 4,
    Friendly = 8,
    Enemy = 16,
    All = 255,
}

public static class EntityRelationGroupExtensions
{
    /// <summary>
    /// Undefined is -1, so the shift adds one: Undefined tests bit 1, and Enemy, which is 3, tests
    /// 1 &lt;&lt; 4 = 16.
    /// </summary>
    public static bool ContainsRelation(this EntityRelationGroupMask mask, EntityRelation entityRelation) =>
        entityRelation is >= EntityRelation.Undefined and <= EntityRelation.Enemy
            ? ((int)mask & 1 << ((int)entityRelation + 1)) != 0
            : throw new ArgumentOutOfRangeException(nameof(entityRelation), entityRelation, null);
}
