namespace Tavu.TurnBasedGame.Map;

/// <summary>The way to a neighbouring cell, clockwise from the north.</summary>
public enum Direction : sbyte { Undefined = -1, N, NE, SE, S, SW, NW }
