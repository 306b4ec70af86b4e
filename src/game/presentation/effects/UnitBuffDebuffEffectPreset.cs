namespace Map.Presentation;

/// <summary>What is seen on a unit while an effect lasts.</summary>
public sealed class UnitBuffDebuffEffectPreset : SavedDefinition
{
    /// <summary>Effects of the same id share one display.</summary>
    [Authored] public string EffectID = "";
    /// <summary>Floats over the unit.</summary>
    [Authored] public SceneObject? Template;
}

public sealed class BuffDebuffVisualEffectDefinitions : ADefinitionsTranslator<UnitBuffDebuffEffectPreset>;
