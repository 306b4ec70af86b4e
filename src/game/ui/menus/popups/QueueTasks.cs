using Engine.Rendering;
using Engine.Ui;
using Tavu.Services;
using Tavu.View.Notifications;

namespace UI.Menu;

/// <summary>Holds up what follows.</summary>
public sealed class WaitForSecondsTask(float time, int priority) : AQueueableTask(priority)
{
    public override void Execute() => AGame.Instance!.StartRoutine(Wait());

    private IEnumerator Wait()
    {
        yield return Engine.Wait.Seconds(time);
        TaskFinished.Dispatch();
    }
}

/// <inheritdoc cref="WaitForSecondsTask"/>
public sealed class WaitForFramesTask(int frames, int priority) : AQueueableTask(priority)
{
    [Authored] private int frames = frames;

    public WaitForFramesTask() : this(0, 0) { }

    public override void Execute() => AGame.Instance!.InvokeInFrames(TaskFinished.Dispatch, frames);
}

/// <summary>Shows a window with what its caller knows.</summary>
public sealed class WindowPopupTask(WindowDefinition window, object? context, int priority) : AWindowPopupTask(priority)
{
    protected override bool TryOpenWindow() => TryOpen(window, context);
}

/// <summary>Lets the counters tell the truth, should one have been forgotten. Coins that still fly would come on top, so it waits for them.</summary>
public sealed class SyncDisplayCurrencyTask : AQueueableTask
{
    [Authored] private List<CurrencyDefinitionInt> currenciesToUpdate = [];

    public override void Execute() => AGame.Instance!.StartRoutine(SyncWhenStill());

    private IEnumerator SyncWhenStill()
    {
        while (AGame.Service<ViewExtensions>().IsCurrencyAnimating())
            yield return null;
        foreach (var currency in currenciesToUpdate)
            if (AGame.Service<ICurrencyManager>().GetCurrencyPocket<int>(currency) is { } pocket && pocket.DisplayValue != pocket.Value)
                pocket.SyncDisplayValue(true);
        TaskFinished.Dispatch();
    }
}

/// <summary>Comes last: what a match has brought was seen, and offers may come again.</summary>
public sealed class EndHomecomingTask : AQueueableTask
{
    public override void Execute()
    {
        LevelManager.IsHomecoming = false;
        TaskFinished.Dispatch();
    }
}

/// <summary>Greets the player once after a start, when nothing else wants his eye.</summary>
public sealed class GreetingTask : AQueueableTask
{
    [Authored, Term] private string Title = "";
    [Authored, Term] private string Words = "";
    [Authored] private Sprite? Icon;
    /// <summary>Counts the chests that wait for a song. They are worth a word of their own.</summary>
    [Authored] private GlobalNotificationHolder Song = null!;
    [Authored, Term] private string SongWords = "";

    private bool _hasGreeted;

    public override void Execute()
    {
        if (!_hasGreeted)
            VevIvaz.Tell(new CustomLocalizedNotificationEvent(Title, Song.TotalNotificationsCount > 0 ? SongWords : Words, Icon, Color.White));
        _hasGreeted = true;
        TaskFinished.Dispatch();
    }
}
