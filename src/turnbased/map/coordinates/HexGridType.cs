namespace Tavu.TurnBasedGame.Map;

/// <summary>How columns and rows of hexagons are shifted. The game uses the column layouts; the row layouts have no coordinates.</summary>
public enum HexGridType { even_q, odd_q, even_r, odd_r }
