using Shop;
using Tavu.TurnBasedGame.Research;

namespace UI.LevelUI;

/// <summary>What a match begins with: a few words for who skipped the first lesson, a turn of the lucky wheel and a research for players with these talents.</summary>
public sealed partial class LevelUIController
{
    [Authored] private WindowDefinition _luckyWheel = null!;
    [Authored] private WindowDefinition _introWindow = null!;

    private bool _isMatchNew;
    private bool _isIntroDue;

    /// <summary>The research, for players with that talent.</summary>
    private static ABaseIngameReward? StepAhead =>
        AGame.TryGetService(out PlayerAttributesManager? attributes) && attributes.LocalStepAhead.CurrentValue ? attributes.FreeRandomResearchReward : null;

    private void AwaitFirstInput()
    {
        if (!AGame.TryGetService(out LevelManager? levels))
            return;
        _isMatchNew = World.TurnNumber == 1 && levels.AttemptToDequeuePendingLuckyWheel();
        _isIntroDue = World.TurnNumber == 1 && SaveData.PlayerProfileData.InitialLevelTutorialSkipped && levels.CurrentLevelContext is WorldLevelContext
        {
            LevelNumber: 1, World: { WorldNumber: 1, WorldModeDiff: WorldModeDiffType.Normal, WorldData.LevelsCompleted: 0 },
        };
        // Who leaves before it comes gets it when he plays on. The wheel does not wait for him.
        if (_isMatchNew && StepAhead is { } research)
            TurnLedger.Current.AddGift(research.AssetName);
        _gameStateController!.MapEventAggregator!.Register<GameStateChangedEvent>(HandleFirstInput);
    }

    private void HandleFirstInput(GameStateChangedEvent change)
    {
        if (change.CurrentState is not WaitingForInputState)
            return;
        _gameStateController!.MapEventAggregator!.Unregister<GameStateChangedEvent>(HandleFirstInput);
        if (!_isIntroDue || MatchWindows.Open(_introWindow, null, _ => GiveFirst()) == null)
            GiveFirst();
    }

    private void GiveFirst()
    {
        if (!_isMatchNew)
            GiveAgain();
        else if (AGame.TryGetService(out PlayerAttributesManager? attributes) && attributes.LocalLuckyWheel.CurrentValue)
            OpenLuckyWheel();
        else
            GiveStepAhead();
    }

    /// <summary>Who cannot be shown a wheel goes on without one.</summary>
    private void OpenLuckyWheel()
    {
        DisableTopUI();
        // What is won flies to a counter in its place.
        _newTurnPopupController.Hide();
        if (MatchWindows.Open(_luckyWheel, new LuckyWheelContext((ABasePlayer)World.CurrentPlayer!), _ => GoOn()) == null)
            GoOn();

        void GoOn()
        {
            _ingameTopUIController.OrNull()?.SceneObject.SetActive(true);
            GiveStepAhead();
        }
    }

    private void GiveStepAhead()
    {
        if (_gameStateController is { GameEnded: false })
            StepAhead?.GiveFromCapital(World.CurrentPlayer!);
    }

    /// <summary>The player has left in this turn, of which the map knows nothing.</summary>
    private void GiveAgain()
    {
        foreach (var gift in LevelManager.TurnGifts)
            gift.GiveFromCapital(World.CurrentPlayer!);
    }
}
