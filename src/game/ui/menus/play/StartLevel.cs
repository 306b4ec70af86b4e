/*
 * Leads from the start button into a running match. SetLevel has to come first, since it supplies
 * the world and index that StartMap uses. A click goes through the question about a saved match to
 * TryToStart; TryToPlay takes the energy, and its callback starts StartMatch, which clears the
 * screen, lets MatchEntrance fade and then calls StartMap. StartTheLevel skips both the question
 * and the payment.
 */
using Analytics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using InventorySystem;
using TalentSystem;
using Tavu.Purchasing;
using Wendamar.Framework.Animation.TransformAnimator;

namespace UI.Menu;

/// <summary>The button that starts the chosen level. It asks about a match that waits, takes the energy and leads into the match.</summary>
public sealed class StartLevel : Component
{
    private const float ScaleSeconds = 0.25f;
    private static readonly int StartGame = NameId.Of("StartGame"), EndGame = NameId.Of("EndGame");

    [Authored] private Button? startButton;
    /// <summary>Clears the screen for the match.</summary>
    [Authored] private Animator? startMatchAnimator;
    /// <summary>Draws the eye to the button while it is there.</summary>
    [Authored] private TransformAnimatorUltimate? scaler;
    [Authored] private CurrencyAmountInt energyCostNormalMode = null!;
    [Authored] private CurrencyAmountInt energyCostHardMode = null!;
    [Authored] private CurrencyDisplay? energyCostDisplay;
    /// <summary>Offers energy to players who lack it, and is told how much.</summary>
    [Authored] private WindowDefinition? EnergyWindow;
    [Authored] private WindowDefinition ResumeProgressWindow = null!;

    /// <summary>
    /// The state last set. It begins as false, which fits the zero scale from WhenCreated, so a
    /// first call with false changes nothing.
    /// </summary>
    private bool _currentState;
    private WorldDefinition? _currentWorld;
    private int _currentLevelIndex;

    private static LevelManager Matches => AGame.Service<LevelManager>();

    /// <param name="levelIndex">From 0.</param>
    public void SetLevel(WorldDefinition world, int levelIndex)
    {
        (_currentWorld, _currentLevelIndex) = (world, levelIndex);
        energyCostDisplay.OrNull()?.SetAmount(GetCurrentCost());
    }

    public void SetStartButtonState(bool state, bool animate)
    {
        if (state == _currentState)
            return;
        _currentState = state;
        startButton.OrNull()?.Interactable = state;
        // Stops a scale tween still under way, whose completion would otherwise set the scaler to
        // the older state.
        Tweens.KillAll(Transform);
        // The scaler stays off while the tween moves the same transform; the tween's completion
        // then sets it.
        scaler.OrNull()?.IsEnabled = state && !animate;
        if (animate)
            Transform.TweenScale(new Vector3(state ? 1 : 0), ScaleSeconds).Eased(state ? Ease.OutBack : Ease.InBack).Completed += () => scaler.OrNull()?.IsEnabled = state;
        else
            Transform.LocalScale = new Vector3(state ? 1 : 0);
    }

    public CurrencyAmountInt GetCurrentCost()
    {
        var mode = AGame.Service<WorldManager>().CurrentModeDiff;
        if (mode == WorldModeDiffType.Hard)
            return energyCostHardMode;
        // Only logs: an unknown mode goes on to the normal cost, so callers still get an amount.
        if (mode != WorldModeDiffType.Normal)
            Debug.LogError($"Invalid mode {mode}", this);
        return energyCostNormalMode;
    }

    public void StartTheLevel() => StartRoutine(StartMatch());

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Transform.LocalScale = Vector3.Zero;
        startButton?.Clicked.Add(() => MatchEntrance.AskAboutSavedMatch(ResumeProgressWindow, TryToStart));
    }

    private void TryToStart()
    {
        if (TryToPlay())
            return;
        // When the window closes, the purchase is tried just once more, and a second refusal opens
        // nothing further. Without a window, a hint message tells of the lack.
        if (EnergyWindow.Exists())
            VevIvaz.WindowManager.OpenWindowOnRoot(EnergyWindow, GetMissingEnergy(), _ =>
            {
                // The window also closes when the player goes elsewhere.
                if (VevIvaz.ScreenManager.NextScreenName == null)
                    TryToPlay();
            });
        else if (AGame.TryGetService(out MessagesManager? messages))
            messages.SpawnHintMessage(messages.TermNotEnoughEnergy, messages.ColorNegative, Transform.Position, MessageLayerType.UI);
    }

    private bool TryToPlay()
    {
        var cost = GetCurrentCost();
        // The callback notes the same cost that was charged, and does so before the match routine
        // begins.
        return Trade.TryBuy(cost, () =>
        {
            Matches.NotePaidStart(cost);
            StartTheLevel();
        });
    }

    private int GetMissingEnergy()
    {
        var cost = GetCurrentCost();
        // A cost of 5 with 3 in hand gives 2. It is read after TryToPlay has failed; with enough
        // in hand it would be zero or less.
        return cost.Value - AGame.Service<ICurrencyManager>().GetAmount(cost.CurrencyDefinition!);
    }

    private IEnumerator StartMatch()
    {
        try
        {
            yield return MatchEntrance.Enter(() => StartMap(_currentWorld!), ClearScreen());
        }
        finally
        {
            // Makes the button clickable again, but leaves its scale and _currentState as
            // ClearScreen set them. It stays shrunk until SetStartButtonState is called with true.
            startButton.OrNull()?.Interactable = true;
            startMatchAnimator.OrNull()?.SetTrigger(EndGame);
        }
    }

    private IEnumerator ClearScreen()
    {
        SetStartButtonState(false, animate: true);
        startMatchAnimator?.SetTrigger(StartGame);
        // Gives the trigger a frame to take effect, so that the length read below is that of the
        // state it leads to.
        yield return null;
        if (startMatchAnimator.Exists())
            yield return Wait.RealSeconds(startMatchAnimator.StateLength(0));
    }

    private void StartMap(WorldDefinition world)
    {
        // Comes before StartClassicMap, so that the difficulty is worked out anew before the map
        // starts.
        if (AGame.TryGetService(out AdaptiveDifficultyManager? difficulty))
            difficulty.TryToRecalculateOnWorldLevelOpening(world.UniqueID, world.WorldModeDiff);
        SaveData.PlayerProfileData.RunStartCount++;
        Matches.StartClassicMap(world, _currentLevelIndex);
        // Sorted by slot, so the event lists the cards in a fixed order. Without an inventory the
        // list is empty, and the event is still sent.
        ItemInstance[] cards = AGame.TryGetService(out InventoryManager? inventory) ? [.. inventory.GetAllEquipped().OrderBy(pair => pair.Slot).Select(pair => pair.Item)] : [];
        VevIvaz.Tell(new EventRunStarted(world, _currentLevelIndex, world.WorldModeDiff, cards, AGame.TryGetService(out TalentManager? talents) ? talents.AllTalents : []));
    }
}
