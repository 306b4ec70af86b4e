/*
 * Sets up a game in which the quest board runs, and lets tests raise events and move time. The
 * constructor and Return both end in BeginQuests, which registers a new Bard as the adverts
 * service and steps the host until the board is ready. The field _now is the one source of time:
 * Wait passes it to the running host, and StartTime offers it to the base class.
 */
using Larkmere.Tests.Levels;
using Larkmere.Tests.ShopTests;
using Questboard;
using Tavu.Adverts;
using Xunit;

namespace Larkmere.Tests.Quests;

/// <summary>A player who is far enough for quests, and a clock that the test sets.</summary>
public abstract class QuestFixture : PlayedLevelFixture
{
    // A Monday.
    private DateTime _now = new(2025, 3, 3, 9, 0, 0);

    protected QuestFixture()
    {
        SaveData.PlayerProfileData.InitialLevelTutorialFinished = true;
        BeginQuests();
    }

    /// <summary>
    /// Field initialisers run before base constructors, so _now has its value even if the base
    /// reads this while constructing.
    /// </summary>
    protected override DateTime? StartTime => _now;

    protected static QuestboardManager Board => AGame.Service<QuestboardManager>();
    /// <summary>
    /// Replaced at every start of the quests, so a reference taken before Return is out of date
    /// afterwards.
    /// </summary>
    protected Bard Bard { get; private set; } = null!;

    /// <summary>
    /// Single throws if no quest has this ID, or if more than one in the three lists does.
    /// </summary>
    protected static Quest Find(string id) => Board.ActiveQuests.Concat(Board.StandaloneCompleteActiveQuests).Concat(Board.ActiveAchievements).Single(quest => quest.Definition.ID == id);

    protected static void Raise<T>(T deed, int times = 1) where T : Tavu.Core.Events.IEvent
    {
        for (var i = 0; i < times; i++)
            VevIvaz.EventAggregator.Trigger(deed);
    }

    protected static string[] Quests(QuestTimeType time) => [.. Board.ActiveQuests.Where(quest => quest.Definition.QuestTimeType == time).Select(quest => quest.Definition.ID)];

    protected void Wait(TimeSpan time)
    {
        Host.SetNow(_now += time);
        Host.Step(20);
    }

    /// <summary>Closes the game and opens it again after some time.</summary>
    protected void Return(TimeSpan after, string? expectedError = null)
    {
        _now += after;
        Restart();
        // Announced after the restart and before the board starts, so that an error raised while
        // the quests begin is already expected.
        if (expectedError != null)
            Host.Expect(expectedError);
        BeginQuests();
    }

    private void BeginQuests()
    {
        AGame.RegisterService<IAds>(Bard = new Bard());
        Board.AttemptToInitialize();
        Assert.True(Host.StepUntil(() => Board.IsReady));
        Host.Step(2);
    }
}
