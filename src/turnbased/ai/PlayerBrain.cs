namespace Tavu.TurnBasedGame.AI;

/// <summary>Plays the turns of one player.</summary>
public class PlayerBrain : DataAsset;

/// <summary>What differs from one player to the next with the same brain.</summary>
public sealed class PlayerBrainParams;
