using Engine.Animation;
using Engine.Ui;
using Tavu.StateControls.Toggle;
using Tavu.TurnBasedGame.Research;

namespace UI.LevelUI;

/// <summary>The buttons around the map: research, the next unit, the end of the turn.</summary>
public sealed class MainUIController : ParentViewBehaviour
{
    private const float FadeSeconds = 0.15f;

    [Authored] private Button _researchTreeButton = null!;
    /// <summary>On in the scripted first match, which has fewer buttons.</summary>
    [Authored] private ToggleState? _btnLayoutSeparatorsTypeToggle;
    [Authored] private NextActorButtonController _nextActorButtonController = null!;
    [Authored] private EndTurnButtonActorController _endTurnButtonActorController = null!;
    [Authored] private ResearchButtonController _researchButtonController = null!;
    [Authored] private HintsButtonController _hintsButtonController = null!;
    [Authored] private CanvasGroup _mainUIControllerCG = null!;
    /// <summary>The next unit and the end of the turn.</summary>
    [Authored] private CanvasGroup _turnButtons = null!;

    /// <summary>They appear with the player's first turn.</summary>
    public void Initialize(AGameStateController gameStateController)
    {
        _mainUIControllerCG.Alpha = 0;
        SetPressable(false);
        _nextActorButtonController.Initialize(gameStateController);
        _endTurnButtonActorController.Initialize(gameStateController);
        _researchButtonController.Initialize(gameStateController);
        _hintsButtonController.Initialize(gameStateController);
        SetTutorialSetup(false);
    }

    public void ActivateTutorialSetup() => SetTutorialSetup(true);

    /// <summary>What is needed again in a moment does not flicker. Buttons can be pressed for as long as they are seen.</summary>
    public void SetCanvasGroupActivity(bool active)
    {
        Tweens.KillAll(_mainUIControllerCG);
        if (active)
            SetPressable(true);
        _mainUIControllerCG.TweenAlpha(active ? 1 : 0, FadeSeconds).Delay(active ? 0 : FadeSeconds).OnComplete(() => SetPressable(active));
    }

    /// <summary>They leave their corner to what is read there.</summary>
    public void ShowTurnButtons(bool shown)
    {
        Tweens.KillAll(_turnButtons);
        _turnButtons.BlocksPointer = shown;
        _turnButtons.TweenAlpha(shown ? 1 : 0, FadeSeconds);
    }

    /// <summary>What cannot be pressed for long is not there.</summary>
    public void SetInteractablityNextActorButton(bool interactable) => _nextActorButtonController.Button.SceneObject.SetActive(interactable);
    public void SetInteractablityEndTurnButton(bool interactable) => _endTurnButtonActorController.EndTurnButton.Interactable = interactable;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _researchTreeButton.Clicked.Add(HandleResearchTreeClicked);
    }

    protected override void WhenDestroyed()
    {
        _researchTreeButton.Clicked.Remove(HandleResearchTreeClicked);
        base.WhenDestroyed();
    }

    private void SetPressable(bool state) => (_mainUIControllerCG.Interactable, _mainUIControllerCG.BlocksPointer) = (state, state);

    private void SetTutorialSetup(bool isFirstMatch)
    {
        _btnLayoutSeparatorsTypeToggle.OrNull()?.State = isFirstMatch;
        _researchButtonController.SceneObject.SetActive(!isFirstMatch);
        _hintsButtonController.SceneObject.SetActive(!isFirstMatch);
    }

    private static void HandleResearchTreeClicked() => MapEvents.Raise(UIEvent.ResearchTreeBtnClickedEvent);
}
