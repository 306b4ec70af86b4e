namespace Tavu.TurnBasedGame.Flow;

/// <summary>The rules by which a match is played.</summary>
public class GameMode : SavedDefinition;

/// <summary>Finds the mode that a saved match names.</summary>
public sealed class GameModeDefinitions : ADefinitionsTranslator<GameMode>;
