using Tavu.Utils.PositionTranslator;

namespace UI.LevelUI;

/// <summary>Translates to places on the map of a match. Stands beside the map's camera, as a service.</summary>
public sealed class LevelPositionTranslator : ACameraPositionTranslator;
