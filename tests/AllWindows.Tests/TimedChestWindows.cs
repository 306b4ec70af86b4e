using Shop;
using Tavu.Tutorials.CompletionFlags;
using UI.Menu;

namespace Larkmere.Tests.Pictures;

internal static class TimedChestWindows
{
    /// <summary>A chest in each of its states. Each is looked at before the next one is made.</summary>
    public static IEnumerable<(string, object)> All()
    {
        // The first chest that opens would begin the lesson about them.
        SaveData.ApplicationData.MarkTutorialFlagCompleted(Assets.Load<TutorialFlag>("TutorialChestsFlag")!.Identifier);
        var chests = AGame.Service<TimedChestsManager>();
        var (first, second) = (chests.Controllers[0], chests.Controllers[1]);
        chests.GiveChestToSlot(chests.GetChestOfferByID("SupplyMedium")!);
        chests.GiveChestToSlot(chests.GetChestOfferByID("SupplyLarge")!);
        yield return ("-closed", new TimedChestContext(first, first.OfferDefinition!));
        first.ChestTimer.StartTimer(9000);
        yield return ("-opening", new TimedChestContext(first, first.OfferDefinition!));
        yield return ("-waiting", new TimedChestContext(second, second.OfferDefinition!));
        first.ChestTimer.ExpireTimer(expireImmediately: true);
        yield return ("-open", new TimedChestContext(first, first.OfferDefinition!));
        chests.RemoveChestFromSlot(first);
        chests.RemoveChestFromSlot(second);
    }
}
