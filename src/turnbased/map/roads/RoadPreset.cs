namespace Tavu.TurnBasedGame.Map;

public abstract class RoadPreset : ABuildablePreset;
