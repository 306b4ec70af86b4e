/*
 * Matches sequence actions by their int, string or object id behind one interface. The overload
 * with two actions compares them with each other and ignores the struct's own ID. The overload
 * with one compares it with that ID.
 */
namespace Tavu.Modules;

/// <summary>Finds actions by one kind of id.</summary>
public interface IActionIDEquality
{
    bool IsEqual(ISequenceAction action1, ISequenceAction action2);
    bool IsEqual(ISequenceAction action);
}

public readonly record struct CompareIntIDs(int ID) : IActionIDEquality
{
    public bool IsEqual(ISequenceAction action1, ISequenceAction action2) => action1.ID == action2.ID;
    public bool IsEqual(ISequenceAction action) => action.ID == ID;
}

/// <summary>
/// The comparison is ordinal and case-sensitive; a null ID matches actions without a StringID.
/// </summary>
public readonly record struct CompareStringIDs(string? ID) : IActionIDEquality
{
    public bool IsEqual(ISequenceAction action1, ISequenceAction action2) => action1.StringID == action2.StringID;
    public bool IsEqual(ISequenceAction action) => action.StringID == ID;
}

/// <summary>
/// Identity counts, not Equals: two separately boxed 5s differ, two nulls match.
/// </summary>
public readonly record struct CompareObjectIDs(object? ID) : IActionIDEquality
{
    public bool IsEqual(ISequenceAction action1, ISequenceAction action2) => ReferenceEquals(action1.ObjectID, action2.ObjectID);
    public bool IsEqual(ISequenceAction action) => ReferenceEquals(action.ObjectID, ID);
}
