namespace Tavu.TurnBasedGame.Flow;

/// <summary>The rules by which a match is played.</summary>
public class GameMode : DataAsset;
