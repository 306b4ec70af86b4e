using Shop;
using Tavu.Adverts;
using Tavu.StateControls.Toggle;
using UI.Menu;

namespace UI.LevelUI;

/// <summary>The last window of a match. The bard may sing when it closes.</summary>
public abstract class AResultWindowController : WindowControllerExtended
{
    /// <summary>On after a victory.</summary>
    [Authored] private AToggleableBehaviour toggleWon = null!;
    /// <summary>Whether the bard may sing unasked.</summary>
    [Authored] private AdvertisingSystemsLogicConditionsHandler? _adSysLogicConditionHandler;
    /// <summary>What the player comes back to.</summary>
    [Authored] private string _nextScreen = ScreenIDs.PLAY_SCREEN;

    private static LevelManager Matches => AGame.Service<LevelManager>();

    /// <summary>The menu comes behind it.</summary>
    public override bool OutlivesScreen => true;

    /// <summary>Names the place for the bard.</summary>
    protected abstract string AdPlacement { get; }
    protected EndGameContext? EndGame { get; private set; }

    /// <summary>Pays. Who leaves the game from now on is neither paid again nor asked to play on.</summary>
    public override void PrepareToOpenWindow(object? context)
    {
        if (context is EndGameContext endGame)
        {
            EndGame = endGame;
            try
            {
                Pay(endGame);
            }
            finally
            {
                Matches.SettleLevel(endGame);
            }
            toggleWon.State = endGame.LocalPlayerResult == WorldLevelResultType.Won;
            Show(endGame);
        }
        base.PrepareToOpenWindow(context);
    }

    public override void OnWindowOpened()
    {
        base.OnWindowOpened();
        if (EndGame != null)
            VevIvaz.ScreenManager.ChangeScreen(_nextScreen);
    }

    public override void OnWindowClosing()
    {
        base.OnWindowClosing();
        if (EndGame is not { } endGame)
            return;
        EndGame = null;
        Matches.DeleteSavedLevel(endGame);
        if (endGame is { ShowInterstitial: true, DoubledForAd: false } && _adSysLogicConditionHandler?.CanInterstisialsBeShown() != false && AGame.TryGetService(out IAds? ads))
            ads.ShowInterstitialIfReady(AdPlacement);
    }

    protected abstract void Pay(EndGameContext endGame);
    /// <summary>It is paid.</summary>
    protected abstract void Show(EndGameContext endGame);

    /// <summary>Whoever has won finds it on the isles.</summary>
    protected static void BringChest(EndGameContext endGame)
    {
        if (endGame.LocalPlayerResult != WorldLevelResultType.Won)
            return;
        var chests = AGame.Service<TimedChestsManager>();
        chests.EnqueueChestReward(chests.GetChestIDByCondition());
    }
}
