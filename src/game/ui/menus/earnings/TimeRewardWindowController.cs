using Engine.Ui;
using Shop;

namespace UI.Menu;

/// <summary>Only tells for how long the player was away.</summary>
public sealed class TimeRewardWindowController : BaseWindowController
{
    [Authored] private Text totalPlaytime = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        totalPlaytime.Value = DateTimeHelper.FormatTimeIntervalDigital(AGame.Service<OfflineEarningsManager>().TotalPlayTime);
    }
}
