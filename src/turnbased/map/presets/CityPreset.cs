namespace Tavu.TurnBasedGame.Map;

public class CityPreset : AMapObjectPreset;
