namespace Tavu.TurnBasedGame.Map;

public sealed class BiomeTilePreset : AMapObjectPreset;
