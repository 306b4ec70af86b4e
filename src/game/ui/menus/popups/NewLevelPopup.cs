using Questboard;
using TalentSystem;

namespace UI.Menu;

/// <summary>Celebrates what the player has reached since he was here last: new levels, and main screens that have opened.</summary>
public sealed class NewLevelPopup : AWindowPopupTask
{
    private readonly record struct OpenScreens(bool Talents, bool Events);

    [Authored] private WindowDefinition Window = null!;

    /// <summary>Null before the first visit: whoever starts the game knows what was open.</summary>
    private OpenScreens? _known;

    protected override bool TryOpenWindow()
    {
        var (player, talents, events) = (AGame.Service<PlayerManager>(), AGame.Service<TalentManager>(), AGame.Service<GameEventsManager>());
        talents.CheckSystemUnlocked();
        events.CheckSystemUnlocked();
        var open = new OpenScreens(talents.SystemUnlocked, events.SystemUnlocked);
        var known = _known ?? open;
        _known = open;
        var news = new NewLevelContext(player.HighestCelebratedLevel, player.CurrentLevel, open.Talents && !known.Talents, open.Events && !known.Events);
        return (news.HasRisen || news.OpensTalents || news.OpensEvents) && TryOpen(Window, news);
    }
}
