/*
 * Reflects the state of the turn on one button: a highlight, the income and two bubbles that fade
 * by tween. Initialize ties it to an AGameStateController and its map events, which drive it from
 * then on. ToggleActionAvailableEvent chooses between highlight with hint and neither, or brings
 * the end-of-game bubble once a team has won. The hint has subscriptions of its own, begun and
 * ended with each showing. A click only raises EndTurnClickedEvent.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.Currency;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.I2Utils.UniversalTranslation.CurrencySystem;
using Tavu.StateControls.Toggle;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// The button that ends the turn, with the income that the next one brings. It lights up and invites with a bubble when nothing
/// is left to do, and tells with another one when a team has won.
/// </summary>
public class EndTurnButtonActorController : Component
{
    /// <summary>
    /// The hint takes 0.5 to fade in, waits 2 and takes 0.5 to fade out, 3 in all; the end-of-game
    /// bubble takes 3.5 + 0.5 = 4.
    /// </summary>
    private const float FadeTime = 0.5f;
    private const float HintTime = 2;
    private const float EndGameTime = 3.5f;

    private readonly EventSubscriptions _subscriptions = new();
    /// <summary>While its bubble is there.</summary>
    private readonly EventSubscriptions _hintSubscriptions = new();
    private AGameStateController? _gameStateController;
    private CanvasGroup? _hintNextTurnGroup;
    private CanvasGroup? _hintEndGameGroup;

    /// <summary>On when nothing is left to do.</summary>
    [Authored] public AToggleableBehaviour EndTurnHighlightToggle = null!;
    /// <summary>On when a team has won, though the match may go on.</summary>
    [Authored] public AToggleableBehaviour GameOverStateToggle = null!;
    [Authored] public Button EndTurnButton = null!;
    [Authored] public SceneObject HintNextTurnBubble = null!;
    [Authored] public SceneObject HintEngGameBubble = null!;
    [Authored] public Button HideHintButton = null!;
    /// <summary>Shows the income. Without it none is shown.</summary>
    [Authored] public I2FormatTranslations? IncomeFormatTranslation;
    [Authored] public UTCurrencyAmountParamSOPreset IncomeDisplayPreset = null!;

    /// <summary>
    /// Stores the controller before subscribing, because the handlers read the field. Call it once:
    /// a second call would add the player and turn handlers again, while Leave removes them once.
    /// Without a map event bus the button still follows player and turn changes.
    /// </summary>
    public void Initialize(AGameStateController gameStateController)
    {
        _gameStateController = gameStateController;
        gameStateController.OnPlayerChanged += HandlePlayerChanged;
        gameStateController.OnNextTurnStarted += HandleNextTurnStarted;
        if (gameStateController.MapEventAggregator is not { } events)
            return;
        _subscriptions.Add<ToggleActionAvailableEvent>(events, HandleToggleActionAvailableEvent);
        _subscriptions.Add<EndTurnHintEvent>(events, HandleEndTurnHintEvent);
        _subscriptions.Add<PerTurnIncomeChangedEvent>(events, HandlePerTurnIncomeChangedEvent);
        _subscriptions.Add<WinnerTeamPreSelected>(events, HandleWinnerTeamPreSelected);
    }

    /// <summary>Nobody learns here what a rival earns.</summary>
    public void UpdateIncome()
    {
        if (IncomeFormatTranslation == null || _gameStateController?.World is not { CurrentPlayer: { IsLocalPlayer: true } player } world)
            return;
        // Only the first currency of the map counts: if the list is empty or its first entry is no
        // CurrencyDefinitionInt, this is null, even when a later entry would fit.
        var currency = world.MapData.MapCurrencies is [CurrencyDefinitionInt first, ..] ? first : null;
        var income = new CurrencyAmountInt(currency, _gameStateController.GetTotalIncomePerTurn(player.PlayerNumber));
        IncomeFormatTranslation.SetTranslations(new I2FormatTranslations.FormatParam(new CurrencyAmountLocalizeParam("1", income, IncomeDisplayPreset)));
    }

    public void EnableHintButton()
    {
        // Must come before the bubble is shown: killing an older tween runs DisableHintButton
        // through OnKill, which would hide the new bubble again.
        DisableHintButton();
        HintNextTurnBubble.SetActive(true);
        _hintSubscriptions.Add<GameStateChangedEvent>(_gameStateController?.MapEventAggregator, HandleGameStateChangedEvent);
        // Without a CanvasGroup there is no time limit: the bubble stays until DisableHintButton
        // is called by a click or an event.
        if (_hintNextTurnGroup == null)
            return;
        _hintNextTurnGroup.Alpha = 0;
        new TweenSequence()
            .Append(_hintNextTurnGroup.TweenAlpha(1, FadeTime))
            .Append(_hintNextTurnGroup.TweenAlpha(0, FadeTime).Delay(HintTime))
            .On(_hintNextTurnGroup).OnKill(DisableHintButton);
    }

    /// <summary>
    /// EnableHintButton calls this even with no bubble up, and killing the tween leads back here
    /// through OnKill, so each step has to bear being repeated.
    /// </summary>
    public void DisableHintButton()
    {
        _hintSubscriptions.End();
        if (_hintNextTurnGroup != null)
            Tweens.KillAll(_hintNextTurnGroup);
        HintNextTurnBubble.SetActive(false);
    }

    public void SetGameOverState() => GameOverStateToggle.State = true;

    public void FinishOnGameOverStateChange()
    {
        EndTurnHighlightToggle.State = true;
        // The older tween goes first, since its OnKill hides the very bubble that is shown next.
        if (_hintEndGameGroup != null)
            Tweens.KillAll(_hintEndGameGroup);
        HintEngGameBubble.SetActive(true);
        if (_hintEndGameGroup != null)
        {
            _hintEndGameGroup.Alpha = 1;
            _hintEndGameGroup.TweenAlpha(0, FadeTime).Delay(EndGameTime).OnKill(() => HintEngGameBubble.SetActive(false));
        }
        DisableHintButton();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        EndTurnButton.Clicked.Add(HandleEndTurnClick);
        HideHintButton.Clicked.Add(DisableHintButton);
        _hintNextTurnGroup = HintNextTurnBubble.Get<CanvasGroup>();
        _hintEndGameGroup = HintEngGameBubble.Get<CanvasGroup>();
    }

    /// <summary>
    /// The button handlers date from WhenCreated, the others from Initialize. That one may not have
    /// run, so Leave needs a controller.
    /// </summary>
    protected override void WhenDestroyed()
    {
        EndTurnButton.Clicked.Remove(HandleEndTurnClick);
        HideHintButton.Clicked.Remove(DisableHintButton);
        if (_gameStateController is not null)
            Leave(_gameStateController);
        base.WhenDestroyed();
    }

    private void Leave(AGameStateController gameStateController)
    {
        gameStateController.OnPlayerChanged -= HandlePlayerChanged;
        gameStateController.OnNextTurnStarted -= HandleNextTurnStarted;
        _hintSubscriptions.End();
        _subscriptions.End();
    }

    private void HandleEndTurnClick() => MapEvents.Raise(new EndTurnClickedEvent());

    private void HandleToggleActionAvailableEvent(ToggleActionAvailableEvent toggle)
    {
        // A winner outranks the toggle: the highlight goes on even if something can still act.
        if (_gameStateController!.IsThereAWinnerTeam)
        {
            FinishOnGameOverStateChange();
            return;
        }
        EndTurnHighlightToggle.State = !toggle.ActionAvailable;
        if (toggle.ActionAvailable)
            DisableHintButton();
        else
            EnableHintButton();
    }

    /// <summary>The hint stays only while the player looks around.</summary>
    private void HandleGameStateChangedEvent(GameStateChangedEvent stateChanged)
    {
        // Selecting a unit hides the hint, and so does a null state, as neither matches the
        // pattern.
        if (stateChanged.CurrentState is not (WaitingForInputState or CellSelectedState))
            DisableHintButton();
    }

    private void HandleEndTurnHintEvent(EndTurnHintEvent endTurnHint) => EnableHintButton();
    private void HandlePerTurnIncomeChangedEvent(PerTurnIncomeChangedEvent incomeChanged) => UpdateIncome();
    private void HandleWinnerTeamPreSelected(WinnerTeamPreSelected winner) => SetGameOverState();

    /// <summary>A second click was meant for the turn before.</summary>
    private void HandleNextTurnStarted(int playerNumber) => EndTurnButton.Deafen();

    private void HandlePlayerChanged(int playerNumber)
    {
        // The controller stores the next player in the world before it raises this, so
        // UpdateIncome already sees the new one. In a rival's turn the last income shown stays.
        if (_gameStateController!.World.GetPlayerByItsNumber(playerNumber) is { IsLocalPlayer: true })
            UpdateIncome();
    }
}
