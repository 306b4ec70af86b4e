/*
 * Connects the screen of a match to the events of its map and to the windows that open over it.
 * ListenToMatch subscribes the handlers and LeaveMatch removes them, so whatever is added to one
 * needs its counterpart in the other. Events named by a string come through HandleGameEvent
 * instead, which leads to the end of the match or to a selected object. A change of player or a
 * finished research refills _technologyInfoDictionary, which the detail window is then given. Both
 * kinds of level-up choice pass through ToggleLevelUp and share _levelUpUIActive.
 */
using Engine.Ui;
using Tavu.Adverts;
using Tavu.TurnBasedGame.Research;
using UI.LevelUI.Events;
using UI.Window;
using Tutorials;

namespace UI.LevelUI;

using Tavu.Core.Events;

/// <summary>What the match tells, and what the player asks for: windows, choices after a level-up, the banner of a new turn.</summary>
public sealed partial class LevelUIController
{
    [Authored] private WindowDefinition _researchTreeWindow = null!;
    [Authored] private WindowDefinition _researchWindow = null!;
    [Authored] private WindowDefinition? _selectableMODetailWindow;
    [Authored] private WindowDefinition? _settingsWindow;

    /// <summary>How a match is won, told at its start.</summary>
    [Authored, Term] private string _goalTerm = "";

    /// <summary>
    /// Holds what Listen adds, so that LeaveMatch can end it all with one call.
    /// </summary>
    private readonly EventSubscriptions _subscriptions = new();
    /// <summary>
    /// Counts videos watched to the end during this match; MayBardSing demands zero.
    /// </summary>
    private int _rewardedVideosWatched;
    /// <summary>
    /// The open research window, or null when none is open; its closing callback resets it.
    /// </summary>
    private WindowDetail? _shownResearch;

    public void ShowResearchTreeWindow(ShowResearchTreeUIEvent showEvent) =>
        MatchWindows.Open(_researchTreeWindow, new ResearchTreeWindowController.InputArgs(showEvent.TargetPlayer, showEvent.FocusPreset));

    /// <summary>The window says by its answer whether the player leaves.</summary>
    public void ShowSettings()
    {
        if (_settingsWindow.Exists())
            MatchWindows.Open(_settingsWindow, SettingsContext, OnSettingsWindowClosed);
    }

    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        // Holds for the three events handled here; in the last branch the base class decides anew.
        // A click on a map object also goes there while _gameStateController is still null.
        stopPropagation = true;
        if (eventID == QuitMapEventID)
            QuitGame(finished: true);
        else if (eventID == SaveQuitMapEventID)
            SaveAndQuitGame();
        else if (eventID == CellUIController.SelectableMapObjectClickedEvent && _gameStateController != null)
            ShowSelectable(param);
        else
            base.HandleGameEvent(eventID, out stopPropagation, param);
    }

    private void ListenToMatch()
    {
        if (AGame.TryGetService(out IAds? ads))
            ads.OnRewardedVideoResultSignal.AddListener(OnRewardedVideoResult);
        Listen(AGame.Service<IMapEventAggregator>());
    }

    private void LeaveMatch()
    {
        // On shutdown the game instance may be gone before this screen, and then there are no
        // services to ask.
        if (!AGame.HasInstance)
            return;
        if (AGame.TryGetService(out IAds? ads))
            ads.OnRewardedVideoResultSignal.RemoveListener(OnRewardedVideoResult);
        if (!AGame.TryGetService(out IMapEventAggregator? events))
            return;
        if (_inGameNotificationManager.Exists())
            _inGameNotificationManager.UnRegisterListeners(events);
        _subscriptions.End();
        // AwaitFirstInput registers this handler directly, outside _subscriptions, so it needs its
        // own removal for a player who leaves before his first input.
        events.Unregister<GameStateChangedEvent>(HandleFirstInput);
    }

    private void Listen(IMapEventAggregator events)
    {
        Hear<ShowResearchWindowEvent>(ShowResearchWindow);
        Hear<ShowResearchTreeUIEvent>(ShowResearchTreeWindow);
        Hear<GameStateChangedEvent>(HandleGameStateChanged);
        Hear<ResearchUnlockedEvent>(HandleResearchUnlockedEvent);
        Hear<ToggleCityLvlUpBonusUIEvent>(HandleToggleCityLvlUpBonusUIEvent);
        Hear<ToggleUnitLvlUpBonusUIEvent>(HandleToggleUnitLvlUpBonusUIEvent);
        Hear<ToggleTechnologyHintEvent>(HandleToggleTechnologyHintEvent);
        Hear<ButtonClicked>(HandleButtonClicked);
        Hear<ActorsChangedEvent>(HandleActorsChangedEvent);

        void Hear<T>(EventHandler<T> handler) where T : IEvent => _subscriptions.Add(events, handler);
    }

    /// <summary>
    /// The new state itself is not read: every change redraws the panels through DisplayUI.
    /// </summary>
    private void HandleGameStateChanged(GameStateChangedEvent change) => DisplayUI();

    /// <summary>In the first match the lesson says what a new turn brings.</summary>
    private void HandleNextTurnStarted(int playerNumber)
    {
        if (AGame.IsServiceRegistered<HexInitialTutMatchController>() || World.GetPlayerByItsNumber(playerNumber) is not { IsLocalPlayer: true } player)
            return;
        // Without an enabled limit the popup gets NoLimit, and the same value keeps the goal from
        // being announced on turn 1 below.
        var limit = World.MapData is SinglePlayerMapData { MaxTurnsLimitEnabled: true } match ? match.MaxTurnsLimit : NewTurnPopupController.NoLimit;
        // The player is named only where humans share the screen: with two local players he is
        // passed on, with one the popup gets null.
        _newTurnPopupController.Show(World.TurnNumber, limit, _gameStateController!.GetTotalIncomePerTurn(playerNumber), _gameStateController.IsLastTurn,
            named: World.Players.Count(one => one.IsLocalPlayer) > 1 ? player : null);
        if (World.TurnNumber == 1 && limit != NewTurnPopupController.NoLimit)
            _inGameNotificationManager.ShowObjectiveNotification(_goalTerm);
        if (_gameStateController.IsLastTurn)
            _inGameNotificationManager.TellLastTurn();
        _inGameNotificationManager.WarnOfSieges(player);
    }

    private void HandlePlayerChanged(int playerNumber)
    {
        // A computer's turn, or a number that belongs to nobody, leaves the dictionary empty until
        // a local player's turn fills it again.
        if (World.GetPlayerByItsNumber(playerNumber) is not { IsLocalPlayer: true })
        {
            _technologyInfoDictionary.Clear();
            return;
        }
        UpdateMapObjectInfo();
        // Two humans may share the screen.
        if (_ingameTopUIController.OrNull() is { } topBar && topBar.TargetPlayer != playerNumber)
            SetTopUITargetPlayer(playerNumber, World.MapData.MainCurrency!, World.MapData.MapCurrencies[1]);
    }

    private void HandleResearchUnlockedEvent(ResearchUnlockedEvent unlocked)
    {
        // Judged by whose turn it is, not by who made the research, because the dictionary
        // describes the current player.
        if (World.CurrentPlayer is { IsLocalPlayer: true })
            UpdateMapObjectInfo();
    }

    /// <summary>All researches count, also those that are still closed; but nobody speaks of these in the first match.</summary>
    private void UpdateMapObjectInfo()
    {
        // Emptied first, since the entries of the previous player or of an earlier state would
        // otherwise stay among the new ones. In the first match a technology with IsUnlocked false
        // is passed over; in other matches it is added too.
        _technologyInfoDictionary.Clear();
        foreach (var research in ((ATechPlayer)World.CurrentPlayer!).ResearchTree.ResearchItems)
            foreach (var technology in research.Technologies)
                if (technology.Preset is ITechnologyWithMapObjectInfo info && (technology.IsUnlocked || !AGame.IsServiceRegistered<HexInitialTutMatchController>()))
                    info.GetTechnologyWithInfo(technology, _technologyInfoDictionary);
    }

    /// <summary>One at a time: the next takes the place of the one that is read.</summary>
    private void ShowResearchWindow(ShowResearchWindowEvent show)
    {
        // Closed before the new window is opened, so that a callback run by this closing clears
        // the field before it is set again and not after.
        if (_shownResearch != null)
            VevIvaz.WindowManager.CloseWindowImmediately(_shownResearch);
        _shownResearch = MatchWindows.Open(_researchWindow, new ResearchWindowController.Params(show.TargetPlayer, show.FocusPreset!), _ =>
        {
            _shownResearch = null;
            _mainUI.OrNull()?.ShowTurnButtons(true);
        });
        // Open can return null. The turn buttons are hidden only when a window is really there,
        // because its closing is what brings them back.
        if (_shownResearch != null)
            _mainUI.ShowTurnButtons(false);
    }

    /// <summary>
    /// A living unit is selected on the map and gets no detail window. Null, or an object that is
    /// neither unit nor selectable, does nothing.
    /// </summary>
    private void ShowSelectable(object? selected)
    {
        if (selected is ABaseUnit unit && unit.Exists())
            MapEvents.Raise(new SelectUnitEvent(unit, FromClick: false));
        else if (selected is ISelectableMapObject mapObject && _selectableMODetailWindow.Exists())
            MatchWindows.Open(_selectableMODetailWindow,
                new SelectableMODetailWindowController.Params(mapObject, World, _technologyInfoDictionary, World.CurrentPlayerNumber));
    }

    private void HandleToggleCityLvlUpBonusUIEvent(ToggleCityLvlUpBonusUIEvent toggle) =>
        ToggleLevelUp(_cityLevelUpUI, toggle.Enable, () => _cityLevelUpUI.DisplayUI(_gameStateController!, toggle.City));

    private void HandleToggleUnitLvlUpBonusUIEvent(ToggleUnitLvlUpBonusUIEvent toggle) =>
        ToggleLevelUp(_unitLevelUpUI, toggle.Enable, () => _unitLevelUpUI.DisplayUI(_gameStateController!, toggle.Unit));

    /// <summary>While a computer plays there is nobody to choose; a choice that he interrupts closes all the same.</summary>
    private void ToggleLevelUp(Component choice, bool isOpen, Action display)
    {
        // During AITurnState an opening is ignored, and so is a closing while _levelUpUIActive is
        // false. A closing while it is true goes on, which gives the map back to the player.
        if (_gameStateController is not { } match || match.GameState is AITurnState && (isOpen || !_levelUpUIActive))
            return;
        _levelUpUIActive = isOpen;
        SetMapUIInteractive(!isOpen);
        choice.SceneObject.SetActive(isOpen);
        _levelObjectiveDisplay.OrNull()?.SetObjectiveDisplayVisibility(!isOpen);
        if (!isOpen)
        {
            // DisplayUI restores the panels that opening has hidden, so the steps below belong to
            // opening alone.
            DisplayUI();
            return;
        }
        _mainUI.SetCanvasGroupActivity(false);
        _newTurnPopupController.Hide();
        _currentUI?.HideUI();
        display();
    }

    private void HandleToggleTechnologyHintEvent(ToggleTechnologyHintEvent hint) => _cellUIController.ShowHint(hint.Preset);

    /// <summary>Units are done and come into play while the panel of another one is open.</summary>
    private void HandleActorsChangedEvent(ActorsChangedEvent actors) => _unitUIController.HandleActorsChangedEvent(actors);

    /// <summary>
    /// One effect object serves all buttons: it is moved to the latest click and played there.
    /// </summary>
    private void HandleButtonClicked(ButtonClicked clicked)
    {
        if (!clickFX.Exists())
            return;
        clickFX.Transform.Position = clicked.Pos;
        clickFX.SceneObject.SetActive(true);
        clickFX.Play();
    }

    private void OnRewardedVideoResult(string placementID, bool completed)
    {
        // A video broken off does not count.
        if (completed)
            _rewardedVideosWatched++;
    }
}
