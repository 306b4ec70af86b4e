namespace Tavu.TurnBasedGame.Map;

/// <summary>A city. It owns its land, its units and the buildings around it.</summary>
public abstract class BaseCity : AOwnedOwnerObject;
