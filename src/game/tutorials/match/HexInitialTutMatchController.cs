using Analytics;
using Tavu.Analytics;
using Engine.Animation;
using Engine.Ui;
using Map.Rules;
using Tavu.Tutorials;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.GameActions;
using UI.LevelUI;

namespace Tutorials;

/// <summary>
/// Leads the first match: a ship sails in, somebody says welcome, and a lesson begins. Here stands how it begins and ends; another side
/// tells the lesson what the player does, and the player what to tap. Others know by its presence that this is the first match.
/// </summary>
public sealed partial class HexInitialTutMatchController : AServiceManager<HexInitialTutMatchController>
{
    private const int PlayerNumber = 1, EnemyNumber = 2;

    [Authored] private LevelObjectiveData levelObjective = null!;
    [Authored] private WindowDefinition TutorialWelcomeWindow = null!;
    /// <summary>Where the ship comes from, and where it drops anchor.</summary>
    [Authored] private Position2D animStartPos = new(0, 1);
    [Authored] private Position2D animEndPos = new(1, 1);
    /// <summary>The ship takes its time.</summary>
    [Authored] private float initialIntroAnimationSpeed = 0.35f;
    /// <summary>Seconds between the camera's way back and the first words.</summary>
    [Authored] private float openWelcomeWindowDelay = 1;
    [Authored] private float cameraAnimStartScale = 5;
    [Authored] private float cameraAnimDuration = 1;
    /// <summary>Burns in the rival's town when it has fallen.</summary>
    [Authored] private SceneObject Beacon = null!;
    /// <summary>From the upper left corner, between coins and goal. In the lower right one, where other lessons have it, the turn ends.</summary>
    [Authored] private Vector2 SkipButtonPlace = new(280, -20);
    /// <summary>What the lark says and wants lies along the upper edge: on the map, the camera looks so much further.</summary>
    [Authored] private Vector3 LookBeyond = new(0, 0, 3);

    private readonly EventSubscriptions _subscriptions = new();
    private ClassicGameStateController _cgsc = null!;
    private LevelUIController? _levelUIController;
    private CameraController? _cameraController;
    private HexPlayer _player = null!;
    private ABaseUnit _playerInitialUnit = null!;
    private HexCity? _playerCity;
    private HexCity _enemyCity = null!;
    private FirstMatchSigns _signs = null!;
    private float? _animationSpeedBeforeIntroTweak;

    private LevelObjectiveDisplay? ObjectiveDisplay => _levelUIController.OrNull()?.LevelObjectiveDisplay;
    private static Button? SkipButton => SceneManager.FindFirst<HexTutorialController>()?._SkipTutorialsBtn;
    private GameWorld World => _cgsc.GameWorld;

    public void CameraFocusInitialUnit() => CameraFocus(_playerInitialUnit);
    public void CameraFocusInitialCity() => CameraFocus(_playerCity);

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Report("Initial_Match_Started");
        // The scene is gone when the result closes.
        AGame.Service<LevelManager>().OnLevelFinished.AddOnce(MarkFirstMatchAsPlayed);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        var match = AGame.Service<AGameController>();
        _cgsc = (ClassicGameStateController)match.GameStateController;
        _cgsc.Taps.CanHurryActions = false;
        _cgsc.Taps.Refused += SpeakAgain;
        _levelUIController = (match as GameController)?.LevelUIController;
        FindPieces();
        PrepareInterface();
        PrepareCamera();
        ListenToCommands();
        ListenToMatch();
        BeginLesson();
    }

    protected override void WhenDisabled()
    {
        StopListeningToCommands();
        _cgsc.Taps.Refused -= SpeakAgain;
        _subscriptions.End();
        _signs.StopListening();
        RestoreSpeed();
        _cameraController.OrNull()?.RegisterControls();
        base.WhenDisabled();
    }

    private static void Report(string step)
    {
        if (AGame.TryGetService(out IAnalytics? analytics) && analytics is OrbitanneAnalyticsManager statistics)
            statistics.LogFinishedTutorialStep(step);
    }

    private static void MarkFirstMatchAsPlayed(ILevelContext? level) => SaveData.PlayerProfileData.InitialLevelTutorialFinished = true;

    private void FindPieces()
    {
        if (!World.TryGetAnyPlayerCity(EnemyNumber, out HexCity? enemyCity))
            throw new InvalidOperationException("Enemy city not found");
        _enemyCity = enemyCity;
        _playerCity = null;
        _player = (HexPlayer)World.Players[PlayerNumber];
        // Not who waits aboard the ship.
        _playerInitialUnit = UnitsOf(PlayerNumber).First(unit => unit is not ShipHexUnit && unit.ContainerLocation is ABaseCell);
        _signs = new FirstMatchSigns(_cgsc, _levelUIController, _player, _enemyCity, UnitsOf(EnemyNumber).FirstOrDefault());
    }

    private List<ABaseUnit> UnitsOf(int player)
    {
        List<ABaseUnit> units = [];
        World.GetOwnedUnits(player, units);
        return units;
    }

    private void PrepareInterface()
    {
        if (!_levelUIController.Exists())
            return;
        _levelUIController.MainUI.ActivateTutorialSetup();
        _levelUIController.DisableTopUI();
        _levelUIController.SettingsButton.SceneObject.SetActive(false);
        _signs.ShowEnemyCityTag(showBorder: true);
    }

    /// <summary>The player moves no camera in this match: the lesson shows what matters.</summary>
    private void PrepareCamera()
    {
        _cameraController = SceneManager.FindFirst<CameraController>();
        var scale = _cameraController?.CameraScale ?? 1;
        if (_cameraController != null)
        {
            _cameraController.CameraScale = cameraAnimStartScale;
            if (World.TryGetCell(animEndPos, out ABaseCell? anchorage))
                _cameraController.LookAtPosition = anchorage.Transform.Position;
            _cameraController.UnregisterControls();
        }
        if (World.TurnNumber <= 1)
            World.MapSequencer.AppendMapEvent(new CallbackSequenceAction(() => PlayIntro(scale)));
    }

    private void BeginLesson()
    {
        ObjectiveDisplay.OrNull()?.DisplayNewObjective(levelObjective, 0);
        _subscriptions.Add<EventTutorialStepStarted>(VevIvaz.EventAggregator, OnNewStepEntered);
        AGame.Service<ITutorialsManager>().TryStartTutorialIfReady(levelObjective.TutSubSteps, HandleTutorialEnd);
    }

    private void OnNewStepEntered(EventTutorialStepStarted evt)
    {
        ObjectiveDisplay.OrNull()?.DisplayNewObjective(levelObjective, evt.StepIndex);
        ClosePanels();
    }

    private void PlayIntro(float cameraScale)
    {
        if (UnitsOf(PlayerNumber).OfType<ShipHexUnit>().FirstOrDefault() is { } ship && World.TryGetCell(animStartPos, out ABaseCell? start)
            && World.TryGetCell(animEndPos, out ABaseCell? end))
            SailIn(ship, start, end);
        World.MapSequencer.AppendMapEvent(new CallbackSequenceAction(() =>
        {
            RestoreSpeed();
            // At anchor: nobody asks what it should do next.
            UnitsOf(PlayerNumber).OfType<ShipHexUnit>().ToList().ForEach(ship => ship.DefensiveStanceActive = true);
            if (!_cameraController.Exists())
                return;
            var camera = _cameraController;
            Tweens.To(() => camera.LookAtPosition, value => camera.LookAtPosition = value, GetPlaceToShow(_playerInitialUnit), cameraAnimDuration).Eased(Ease.InOutQuad).On(camera);
            Tweens.To(() => camera.CameraScale, value => camera.CameraScale = value, cameraScale, cameraAnimDuration).Eased(Ease.InOutQuad).On(camera)
                .OnComplete(() => StartRoutine(WelcomeAfterPause()));
        }));
    }

    /// <summary>The wild begins, and until the player's own turn the map lies under clouds. He sees his ship all the same.</summary>
    private void SailIn(ShipHexUnit ship, ABaseCell start, ABaseCell end)
    {
        World.SetObserver(PlayerNumber);
        _animationSpeedBeforeIntroTweak = VevIvaz.Instance!.AnimationSpeedFactor;
        VevIvaz.Instance.AnimationSpeedFactor = initialIntroAnimationSpeed;
        ship.ResetMovementPoints();
        if (HexPathfinding.TryFindPath(ship, end, World, maxTurns: 1, useVisibilityCheck: false, out var path))
        {
            Report("Loading_Finished");
            World.MapEventAggregator.Trigger(new UnitCompoundMovePAEvent(ship, path, _player, DirectMoveByPlayer: false, Rotate: true));
        }
        else
        {
            Debug.LogError("Cannot find path!");
        }
        TryToRestrictMovement(ship, start);
    }

    /// <summary>Whatever ends the ship's way: no later match may be as slow.</summary>
    private void RestoreSpeed()
    {
        if (_animationSpeedBeforeIntroTweak is { } speed && VevIvaz.Instance is { } game)
            game.AnimationSpeedFactor = speed;
        _animationSpeedBeforeIntroTweak = null;
    }

    private IEnumerator WelcomeAfterPause()
    {
        yield return Wait.Seconds(openWelcomeWindowDelay);
        if (World.TurnNumber <= 1)
            VevIvaz.WindowManager.OpenWindowOnRoot(TutorialWelcomeWindow, null, _ => HandleWelcomeClosed());
    }

    private void HandleWelcomeClosed()
    {
        if (!this.Exists())
            return;
        CameraFocusInitialUnit();
        HandleSkipButtonActivation();
    }

    private void HandleSkipButtonActivation()
    {
        if (SkipButton is not { } button)
            return;
        var place = (RectTransform)button.Transform;
        place.AnchorMin = place.AnchorMax = place.Pivot = Vector2.UnitY;
        place.AnchoredPosition = SkipButtonPlace;
        button.SceneObject.SetActive(true);
        button.Clicked.Remove(HandleSkipButtonClick);
        button.Clicked.Add(HandleSkipButtonClick);
    }

    /// <summary>Who skips the lesson has won.</summary>
    private void HandleSkipButtonClick()
    {
        SaveData.PlayerProfileData.InitialLevelTutorialSkipped = !_cgsc.IsThereAWinnerTeam;
        SceneManager.FindFirst<HexTutorialController>()?.SkipTutorial();
        World.MapEventAggregator.Trigger(new ForceWinGameEvent(PlayerNumber));
    }

    private void HandleTutorialEnd()
    {
        if (!this.Exists())
            return;
        _signs.HideHand();
        ObjectiveDisplay.OrNull()?.SetObjectiveListAsCompleted();
        SkipButton.OrNull()?.SceneObject.SetActive(false);
        SkipButton.OrNull()?.Clicked.Remove(HandleSkipButtonClick);
    }

    private void LightBeacon()
    {
        var beacon = EngineObject.Copy(Beacon, _enemyCity.BaseCell.Transform).Transform;
        beacon.LocalScale = Vector3.Zero;
        beacon.TweenScale(1, 0.5f).Eased(Ease.OutBack).Delay(0.5f);
    }

    private void CameraFocus(IMapEntity? entity)
    {
        if (entity is Component { } thing && thing.Exists())
            World.MapSequencer.AppendMapEvent(new MoveCameraSAction(GetPlaceToShow(entity) + LookBeyond, 0.3f, 10, Ease.InOutQuad));
    }

    /// <summary>Between somebody and the cell for which the lesson sends him, so that both are seen: the player cannot look around.</summary>
    private Vector3 GetPlaceToShow(IMapEntity entity)
    {
        entity.TryGetParentContainerPosition(out var place);
        return FindGoal() is { } goal ? (place + goal.Transform.Position) / 2 : place;
    }

    /// <summary>The cell that the present goal of the match is about, if it is about one.</summary>
    private ABaseCell? FindGoal()
    {
        var lesson = SceneManager.FindFirst<HexTutorialController>();
        for (var i = lesson?.CurrentStepIndex ?? 0; lesson?.GetStep(i) is { } step; i++)
        {
            if (FindAwaitedCell(step) is { } cell)
                return cell;
            if (step.IsKeyObjective)
                return null;
        }
        return null;
    }

    private ABaseCell? FindAwaitedCell(HexTutorialStep? step) =>
        step?.WaitUntil is TutorialWaitUntilLevelContextActivatedPositionRelated wait && World.TryGetCell(wait.RelatedCellPosition, out ABaseCell? cell) ? cell : null;
}
