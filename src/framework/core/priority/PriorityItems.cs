/*
 * Defines elements that carry their own rank, as an int or a float, so that sorted lists can order
 * them. The abstract classes derive both forms of CompareTo from ItemPriority, which is all a
 * subclass must supply. Lower numbers come first: 2 compared with 5 is negative.
 */
namespace Tavu.DataStructures.PriorityCollections;

public interface IPriorityItem : IComparable;
public interface IPriorityItem<in T> : IPriorityItem, IComparable<T>;

public interface IIntPriorityItem : IComparable
{
    int ItemPriority { get; }
}

public interface IIntPriorityItem<in T> : IIntPriorityItem, IComparable<T>;

public interface IFloatPriorityItem : IComparable
{
    float ItemPriority { get; }
}

public interface IFloatPriorityItem<in T> : IFloatPriorityItem, IComparable<T>;

/// <summary>An element that is ordered by a whole number; anything else than such an element counts as equal.</summary>
public abstract class AIntPriorityItem<T> : IIntPriorityItem<T> where T : IIntPriorityItem
{
    public abstract int ItemPriority { get; }
    /// <summary>
    /// The other element must not be null, unlike in the overload for object, where null counts as
    /// equal.
    /// </summary>
    public virtual int CompareTo(T? other) => ItemPriority.CompareTo(other!.ItemPriority);
    public virtual int CompareTo(object? obj) => obj is IIntPriorityItem other ? ItemPriority.CompareTo(other.ItemPriority) : 0;
}

public abstract class AFloatPriorityItem<T> : IFloatPriorityItem<T> where T : IFloatPriorityItem
{
    /// <summary>
    /// NaN ranks below every number and equal to itself, by the rules of float.CompareTo.
    /// </summary>
    public abstract float ItemPriority { get; }
    public virtual int CompareTo(T? other) => ItemPriority.CompareTo(other!.ItemPriority);
    public virtual int CompareTo(object? obj) => obj is IFloatPriorityItem other ? ItemPriority.CompareTo(other.ItemPriority) : 0;
}
