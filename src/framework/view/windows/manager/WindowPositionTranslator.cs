using Tavu.Utils.PositionTranslator;

namespace Tavu.View.Window;

/// <summary>Translates to places on the canvas of the windows.</summary>
public sealed class WindowPositionTranslator : ACanvasPositionTranslator;
