namespace Tavu.TurnBasedGame.Map.NodeGenerator;

/// <summary>Finds the generator that a saved match names.</summary>
public sealed class MapGeneratorDefinitions : ADefinitionsTranslator<NodeMapGenerator>;
