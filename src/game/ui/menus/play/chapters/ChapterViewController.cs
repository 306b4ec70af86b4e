/*
 * Joins the strip of isles, the row of levels and the start button, with WorldManager holding the
 * current isle. ShowWorlds rebuilds the cards, centres the current isle and applies it through
 * OnWorldCentred, which also runs when the player scrolls to another card. An unlocked isle
 * becomes the current one there, and its levels go to the level row. The row answers with a level
 * event, and HandleGameEvent passes that level to the start button, the facts and the pictures.
 */
using Engine.Animation;
using Engine.Ui;

namespace UI.Menu;

/// <summary>The choice of isle and level. It passes both on to the start button, and opens the next isle when one is won.</summary>
public sealed class ChapterViewController : BaseParentViewBehaviour
{
    private const float TitleSeconds = 0.2f;

    [Authored] private ChapterScrollView scrollView = null!;
    [Authored] private StartLevel startGameButton = null!;
    [Authored] private RectTransform? titleContentTransform;
    /// <summary>Come and go with the title: the sea beyond the last isle has no levels.</summary>
    [Authored] private RectTransform[] _levelContents = [];
    [Authored] private Text? chapterNameText;
    [Authored] private LevelSelectController? levelSelectProgressController;
    /// <summary>What the chosen level is like, and what it pays.</summary>
    [Authored] private LevelFacts? _levelFacts;
    [Authored] private WindowDefinition NewWorldUnlockPopupWindow = null!;

    private WorldManager _worldManager = null!;
    /// <summary>
    /// False matches the zero scale set in WhenCreated, so the first card with an isle makes the
    /// title grow.
    /// </summary>
    private bool _titleContentState;

    protected override void WhenCreated()
    {
        _worldManager = AGame.Service<WorldManager>();
        _worldManager.GameModeChanged.AddListener(OnGameModeChanged);
        base.WhenCreated();
        titleContentTransform.OrNull()?.LocalScale = Vector3.Zero;
        scrollView.CurrentWorldChanged.AddListener(OnWorldCentred);
        WriteInEachLanguage(ShowWorlds);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        _worldManager.GameModeChanged.RemoveListener(OnGameModeChanged);
    }

    protected override void OnShow()
    {
        base.OnShow();
        var current = _worldManager.CurrentWorld;
        // Comes before ShowWorlds, so that the strip is built with the next isle already unlocked.
        if (current.WorldData.IsAllCompleted)
            TryToUnlockNext(current);
        ShowWorlds();
    }

    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        // A level event ends here even when its parameter is no int or the middle card has no
        // isle. For other events the base decides whether they travel on.
        stopPropagation = eventID == LevelSelectController.LevelClickedEventID;
        if (!stopPropagation)
            base.HandleGameEvent(eventID, out stopPropagation, param);
        else if (param is int levelIndex && scrollView.CurrentWorld.World is { } world)
        {
            startGameButton.SetLevel(world, levelIndex);
            _levelFacts.OrNull()?.Show(world, levelIndex);
            scrollView.Get<IslePictures>()?.Choose(world, levelIndex);
        }
    }

    private void OnGameModeChanged(WorldModeDiffType mode) => ShowWorlds();

    private void ShowWorlds()
    {
        scrollView.UpdateData(GetCards());
        scrollView.SetWorld(_worldManager.CurrentWorld);
        // Called directly because SetWorld signals only a change of cell. After a change of mode
        // or language the cell may be the same while its isle or its texts are not.
        OnWorldCentred(scrollView.CurrentWorld);
    }

    /// <summary>Some locked isles are still hidden. The last card stands for them.</summary>
    private List<WorldItemData> GetCards()
    {
        var (worlds, firstHidden) = (_worldManager.CurrentModeWorlds, _worldManager.GetWorldIndexFromWhichToHideWorldsInView());
        // With 5 isles and the first hidden at index 3, 3 isle cards are shown and the end card is
        // told that more follow. With -1 all 5 are shown, and both the fifth card and the end card
        // get false.
        var shown = firstHidden == -1 ? worlds.Length : Math.Min(firstHidden, worlds.Length);
        return [.. worlds.Take(shown).Select((world, i) => new WorldItemData(world, i + 1 < worlds.Length)), new WorldItemData(null, shown < worlds.Length)];
    }

    private void OnWorldCentred(WorldItemData card)
    {
        ShowTitle(card.HasWorld);
        if (!card.HasWorld)
        {
            startGameButton.SetStartButtonState(false, animate: true);
            return;
        }
        chapterNameText.OrNull()?.Value = $"{card.World.WorldNumber}. {card.World.NameLocalized}";
        var isUnlocked = card.World.WorldData.Unlocked;
        startGameButton.SetStartButtonState(isUnlocked, animate: true);
        // A locked isle can be looked at but does not become the current one. The level row
        // chooses no level for it and so sends no event, which is why the facts of its first level
        // are shown from here.
        if (isUnlocked)
            _worldManager.SetWorld(card.World);
        else
            _levelFacts.OrNull()?.Show(card.World, 0);
        levelSelectProgressController.OrNull()?.SetWorld(card.World);
    }

    private void ShowTitle(bool state)
    {
        // Cards of the same kind leave the title alone. Without a title transform the level
        // contents are not scaled either.
        if (!titleContentTransform.Exists() || state == _titleContentState)
            return;
        _titleContentState = state;
        foreach (var content in (RectTransform[])[titleContentTransform, .. _levelContents])
        {
            // A tween still running the other way would pull at the same scale.
            Tweens.KillAll(content);
            content.TweenScale(new Vector3(state ? 1 : 0), TitleSeconds).Eased(Ease.InOutQuad);
        }
    }

    private void TryToUnlockNext(WorldDefinition current)
    {
        if (_worldManager.GetNextWorldInOrder(current) is not { } next || next.WorldData.Unlocked)
            return;
        // Set before the queue is looked up, so the isle opens even if no popup can be queued. The
        // check above lets this happen once per isle, and so the popup does not return at each
        // visit.
        next.WorldData.Unlocked = true;
        if (AGame.Service<ViewExtensions>().PlayViewOnShowTaskQueue is not { } queue)
            return;
        // Smaller priorities run first: -10 waits a second, then -9 opens the window.
        queue.AddOnceTask(new WaitForSecondsTask(1, priority: -10));
        queue.AddOnceTask(new WindowPopupTask(NewWorldUnlockPopupWindow, new NewWorldUnlockedContext(next, scrollView.Get<IslePictures>()), priority: -9));
    }
}
