namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Tells how large the cells of the map are.</summary>
public interface IHexagonalWorldGraphics
{
    /// <summary>From the middle to a corner, in units of the world.</summary>
    float OuterHexRadius { get; }

    /// <summary>From the middle to a side.</summary>
    float InnerHexRadius { get; }
}
