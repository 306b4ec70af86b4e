namespace Tavu.View;

/// <summary>Describes one window.</summary>
public class WindowDefinition : DataAsset;
