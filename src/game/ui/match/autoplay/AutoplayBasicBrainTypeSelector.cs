/*
 * Shows one of three faces for the basic brain: select, watch a video, or use a free unlock. The
 * window picks the face with the Show methods after DisplayBrain has set the brain. A click
 * changes nothing here; it sends a named event with that brain, and
 * AutoplaySelectionWindowController acts on it.
 */
using Engine.Ui;
using Shop;

namespace UI.LevelUI;

/// <summary>The brain that every match offers: to be chosen, or first to be opened with a free use or a song. Its window hears which.</summary>
public sealed class AutoplayBasicBrainTypeSelector : AutoplayBrainTypeDisplay
{
    /// <summary>
    /// The window tells rows apart by these strings alone, so they must differ from each other and
    /// from those of the premium row.
    /// </summary>
    public const string SELECT_BASIC_BRAIN = "SelectBasicBrain";
    public const string WATCH_AD_BASIC_BRAIN = "WatchAdBasicBrain";
    public const string UNLOCK_FREE_BASIC_BRAIN = "UnlockFreeBasicBrain";

    [Authored] private Button? _SelectButton;
    [Authored] private VideoButtonWithCurrencySkip? _WatchAdButton;
    [Authored] private Button? _FreeUnlockButton;
    [Authored] private Text? _FreeUnlockCount;

    public void ShowAvailableForAd() => ShowFace(select: false, watchAd: true, freeUnlock: false);
    public void ShowUnlocked() => ShowFace(select: true, watchAd: false, freeUnlock: false);

    public void ShowAvailableForFree(int remainingCount)
    {
        ShowFace(select: false, watchAd: false, freeUnlock: true);
        // A count of 3 reads "3x".
        _FreeUnlockCount?.Value = $"{remainingCount}x";
    }

    /// <summary>
    /// Brain has to be set through DisplayBrain before. The window answers only events that carry a
    /// PlayerBrain, so a null would pass unanswered.
    /// </summary>
    public void OnSelectClicked() => SendGameEvent(SELECT_BASIC_BRAIN, Brain, skipSelfHandle: true);
    public void OnVideoWatched() => SendGameEvent(WATCH_AD_BASIC_BRAIN, Brain, skipSelfHandle: true);
    public void OnUnlockFreeClicked() => SendGameEvent(UNLOCK_FREE_BASIC_BRAIN, Brain, skipSelfHandle: true);

    protected override void OnShow()
    {
        base.OnShow();
        _SelectButton?.Clicked.Add(OnSelectClicked);
        _WatchAdButton?.SignalVideoWatched.AddListener(OnVideoWatched);
        _FreeUnlockButton?.Clicked.Add(OnUnlockFreeClicked);
    }

    /// <summary>
    /// Mirrors OnShow; a listener left behind would send its event twice after the row is shown
    /// again.
    /// </summary>
    protected override void OnHide()
    {
        base.OnHide();
        _SelectButton?.Clicked.Remove(OnSelectClicked);
        _WatchAdButton?.SignalVideoWatched.RemoveListener(OnVideoWatched);
        _FreeUnlockButton?.Clicked.Remove(OnUnlockFreeClicked);
    }

    private void ShowFace(bool select, bool watchAd, bool freeUnlock)
    {
        _SelectButton?.SceneObject.SetActive(select);
        _WatchAdButton?.SceneObject.SetActive(watchAd);
        _FreeUnlockButton?.SceneObject.SetActive(freeUnlock);
    }
}
