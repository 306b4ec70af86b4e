namespace Tavu.TurnBasedGame.Map;

/// <summary>Buildings of this kind let their city grow.</summary>
public interface ICityDevelopmentSourcePreset;
