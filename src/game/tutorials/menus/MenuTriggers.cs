using Shop;
using Tavu.Tutorials;

namespace Tutorials.TutorialTriggers;

/// <summary>Begins a lesson when the time of a chest is over and the player sees it.</summary>
public sealed class OnChestExpiredTutorialTrigger : ATutorialStartTrigger
{
    protected override void OnShow()
    {
        base.OnShow();
        foreach (var slot in Chests)
            slot.ChestExpired.AddListener(TryStartTutorial);
    }

    protected override void OnHide()
    {
        foreach (var slot in Chests)
            slot.ChestExpired.RemoveListener(TryStartTutorial);
        base.OnHide();
    }

    private static IReadOnlyList<UI.Menu.ChestSlotController> Chests => AGame.TryGetService(out TimedChestsManager? chests) ? chests.Controllers : [];
}
