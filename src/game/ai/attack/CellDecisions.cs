/*
 * Holds what a unit weighs when it looks for an attack: the cells it may strike from, the enemies
 * within reach of each, and the score of one attack on one enemy. The factory collects a decision
 * for each path handed to AddPath, and the attack logic later replaces the entries with copies
 * that carry targets and a worth for the place. AttackWithPathPriority then joins a path with one
 * target, so that attacks from different cells can be ranked together. The print methods turn the
 * same list into text.
 */
using System.Text;
using Map.Rules;

namespace Map.AI;

/// <summary>An enemy whom the unit could attack from one cell.</summary>
public readonly record struct AttackTargetPriority(BaseAttackData AttackData, float Priority) : IFloatPriorityItem<AttackTargetPriority>
{
    public float ItemPriority => Priority;
    public ABaseUnit Target => AttackData.MainAttackResult!.Target!;

    /// <summary>
    /// Compares by priority alone, so two attacks on different enemies can tie.
    /// </summary>
    public int CompareTo(AttackTargetPriority other) => Priority.CompareTo(other.Priority);
    public int CompareTo(object? obj) => CompareTo((AttackTargetPriority)obj!);

    public override string ToString() =>
        $"Target:{Target.PresetName}, Priority:{Priority:0.00}, Damage:{AttackData.TotalDamage}, KillingBlow:{AttackData.KillingBlow}, Countered:{AttackData.TargetUnitWillCounter}";
}

/// <summary>A cell from which the unit could attack.</summary>
/// <param name="PathToCell">Leads nowhere for the one on which it stands.</param>
/// <param name="PositionPriority">What the place itself is worth.</param>
public readonly record struct CellDecisionData(CellPathWithTransformation PathToCell, List<AttackTargetPriority>? AttackTargets = null, float PositionPriority = 0)
{
    /// <summary>
    /// Appends to the list already held, which copies of this record share. Where there was none,
    /// the new list exists only in the returned record, so the caller must store the result or the
    /// target is lost.
    /// </summary>
    public CellDecisionData AddAttackTarget(BaseAttackData attackData, float priority)
    {
        var targets = AttackTargets ?? [];
        targets.Add(new(attackData, priority));
        return this with { AttackTargets = targets };
    }

    public void PrintInfo(StringBuilder text)
    {
        if (AttackTargets is not { Count: > 0 })
            return;
        // The place is written once. Further targets are indented by its length, so that their
        // dashes stand under the first.
        var place = $"On cell {PathToCell.GetDestinationCellOrOrigin()!.OffsetCoord}";
        text.Append($"\n{place} - {AttackTargets[0]}");
        for (var i = 1; i < AttackTargets.Count; i++)
            text.Append('\n').Append(' ', place.Length).Append($" - {AttackTargets[i]}");
    }
}

/// <summary>One attack among all that are possible.</summary>
public readonly record struct AttackWithPathPriority(CellPathWithTransformation PathToCell, ABaseUnit Target, float Priority) : IFloatPriorityItem<AttackWithPathPriority>
{
    public AttackWithPathPriority(CellPathWithTransformation pathToCell, AttackTargetPriority target, float priority) : this(pathToCell, target.Target, priority) { }

    public float ItemPriority => Priority;
    public int CompareTo(AttackWithPathPriority other) => Priority.CompareTo(other.Priority);
    public int CompareTo(object? obj) => CompareTo((AttackWithPathPriority)obj!);
}

/// <summary>All cells among which the unit chooses.</summary>
public sealed class CellDecisionListFactory : HexPathfinding.IPathCollectionFactory
{
    public List<CellDecisionData>? CellDecisionList { get; private set; }
    public int Count => CellDecisionList?.Count ?? 0;

    /// <summary>
    /// The list is made on the first path, so until then CellDecisionList is null and Count is 0.
    /// </summary>
    public void AddPath(ABaseCell destination, CellPathWithTransformation path) => (CellDecisionList ??= new(8)).Add(new(path));
    /// <summary>
    /// Empties the list but keeps it, so that it can be filled again without a new one.
    /// </summary>
    public void Clear() => CellDecisionList?.Clear();
    public int GetAttackOptions() => CellDecisionList?.Sum(cell => cell.AttackTargets?.Count ?? 0) ?? 0;

    public string PrintAttackInfo()
    {
        if (Count == 0)
            return "No Additional Info";
        var text = new StringBuilder(512);
        foreach (var cell in CellDecisionList!)
            cell.PrintInfo(text);
        return text.ToString();
    }
}
