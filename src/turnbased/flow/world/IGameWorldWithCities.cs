namespace Tavu.TurnBasedGame.Flow;

/// <summary>A match in which people found cities.</summary>
public interface IGameWorldWithCities
{
    IReadOnlyList<BaseCity> Cities { get; }
}
