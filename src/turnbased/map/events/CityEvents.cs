namespace Tavu.TurnBasedGame.Map;

public readonly record struct CityCapturedEvent(BaseCity City, IPlayer? PreviousOwner, IPlayer? NewOwner) : IEvent;

/// <summary>The city has gathered enough population; the rules raise its level.</summary>
public readonly record struct CityLevelledUpEvent(BaseCity City) : IEvent;

public readonly record struct CityUpdateBorderEvent(BaseCity City, bool BorderIncreased) : IEvent;

/// <param name="SourceEntity">What feeds the new inhabitants.</param>
public readonly record struct AddPopulationToCityEvent(BaseCity TargetCity, int Amount, IMapEntity? SourceEntity, object? Param) : IEvent;

/// <summary>By roads and ports. Told once for each city of a player.</summary>
public readonly record struct CityConnectedToOtherCitiesEvent(BaseCity City) : IEvent;

/// <summary>Told once as well.</summary>
public readonly record struct CapitalCityConnectedToCityEvent(BaseCity CapitalCity, BaseCity OtherCity) : IEvent;
