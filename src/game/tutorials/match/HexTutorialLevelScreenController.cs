using UI.Menu;

namespace Tutorials;

/// <summary>The screen of the first match: its script wakes when the player is there, just before the match begins.</summary>
public sealed class HexTutorialLevelScreenController : LevelScreenController
{
    [Authored] public HexInitialTutMatchController InitialMatchTutorialController = null!;

    protected override void OnMatchWillStart() => InitialMatchTutorialController.SceneObject.SetActive(true);
}
