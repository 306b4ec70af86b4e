using Tavu.View.Behaviour;

namespace UI.LevelUI;

/// <summary>What the player is to do in the scripted first match.</summary>
public sealed class LevelObjectiveDisplay : AViewBehaviour;
