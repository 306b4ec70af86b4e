namespace Engine.Animation;

/// <summary>Parameters, layers of states and transitions of an animator.</summary>
public sealed class AnimatorSetup : DataAsset;
