namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>One cell of a map and its value. It is valid when the place lay on the map it was read from.</summary>
public record struct MapEntry<T>([property: Authored] int X, [property: Authored] int Y, bool IsValid, [property: Authored] T Value)
{
    public void Set(int x, int y, T value)
    {
        SetPosition(x, y);
        Value = value;
    }

    public void SetPosition(int x, int y) => (X, Y) = (x, y);
}
