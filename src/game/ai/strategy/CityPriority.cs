namespace Map.AI;

/// <summary>An enemy city, and how much it is wanted. Of equal ones the last that was added comes last in a list.</summary>
public readonly record struct CityPriority(BaseCity City, int Priority) : IIntPriorityItem<CityPriority>
{
    public int ItemPriority => Priority;
    public int CompareTo(CityPriority other) => other.Priority < Priority ? 1 : -1;
    public int CompareTo(object? obj) => obj is CityPriority other ? CompareTo(other) : 0;
}
