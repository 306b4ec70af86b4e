using Currency;
using Offers;
using Tavu.BugReport;

namespace UI.Menu;

/// <summary>What players can do for the game. A row that leads nowhere is not there.</summary>
public sealed class CommunityWindowController : WindowControllerExtended
{
    [Authored] private SceneObject ReportRow = null!;
    /// <summary>The bard is glad of everybody who listens.</summary>
    [Authored] private ZNOpenVCOfferVideoButton Song = null!;
    [Authored] private OrbitanneVCOfferDefinition SongGift = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        ReportRow.SetActive(CustomBugReportSettings.HasHost);
        Song.SetOffer(SongGift, createAndShowInstance: false, updateGraphic: true);
    }
}
