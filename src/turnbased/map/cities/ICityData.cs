namespace Tavu.TurnBasedGame.Map;

/// <summary>The numbers of a city. Whoever sets one decides whether the city tells of it.</summary>
public interface ICityData
{
    CityPersistentData CityPersistentData { get; }
    CityPreset CityPreset { get; }

    /// <summary>From 0 on.</summary>
    int Level { get; }
    void SetLevel(int level, bool notify);
    int TotalPopulation { get; }
    void SetTotalPopulation(int totalPopulation, bool notify);

    /// <summary>Towards the next level.</summary>
    int PopulationProgress { get; }
    void SetPopulationProgress(int progress, bool notify);

    /// <summary>The turn in which the siege began; -1 without one.</summary>
    int SiegeTurn { get; }
    void SetSiegeTurn(int turn, bool notify);
}

/// <summary>The saved record of a player with a capital.</summary>
public interface IPlayerCapitalCityPersistentData
{
    int CapitalCityEID { get; set; }
}
