namespace Tavu.Modules;

/// <summary>Names a moment at which effects do their work, such as the end of a turn.</summary>
public sealed class EffectTriggerDefinition : SavedDefinition;
