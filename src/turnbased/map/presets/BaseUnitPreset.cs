namespace Tavu.TurnBasedGame.Map;

public class BaseUnitPreset : MapObjectPreset;
