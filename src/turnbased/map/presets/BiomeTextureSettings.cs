namespace Tavu.TurnBasedGame.Map;

public sealed class BiomeTextureSettings : DataAsset;
