/*
 * Turns events of the match into notices on the screen. RegisterListeners subscribes the handlers,
 * which pick a term, an icon and often a player's name and pass them to Tell; the public methods
 * for objectives, sieges and the last turn lead there too. Tell shows nothing while the tutorial
 * condition holds. Unlocked research needs a colour and a sound, so its handler builds its own
 * kind of notice and asks the same condition itself.
 */
using Engine.Rendering;
using Engine.Ui;
using Map.Rules;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.TurnBasedGame.Research;
using Tavu.View.Notifications;
using UI.LevelUI.Events;

namespace UI.LevelUI;

/// <summary>The notices of a match: sieges, captured cities, beaten rivals, and what was learned.</summary>
public sealed class HexInGameNotificationManager : InGameNotificationManager
{
    private const string ResearchSound = "ResearchUnlocked";

    [Authored, Term] private string CityWillCaptureTerm = "";
    [Authored] private Sprite? CityWillCaptureIcon;
    [Authored, Term] private string CityCapturedTerm = "";
    [Authored] private Sprite? CityCapturedIcon;
    /// <summary>These three tell what happens to the player himself.</summary>
    [Authored, Term] private string _cityBesiegedTerm = "";
    [Authored, Term] private string _cityLostTerm = "";
    [Authored, Term] private string _playerDefeatedTerm = "";
    /// <summary>A rival without cities plays on while he has units.</summary>
    [Authored, Term] private string _unitsLeftTerm = "";
    [Authored, Term] private string ResearchUnlockedTerm = "";
    [Authored] private Color ResearchUnlockedColor = Color.White;
    [Authored, Term] private string EnemyDefeatedTerm = "";
    [Authored] private Sprite? EnemyDefeatedIcon;
    [Authored] private Sprite? ObjectiveIcon;
    [Authored, Term] private string _lastTurnTerm = "";
    [Authored] private Sprite? _lastTurnIcon;
    /// <summary>While it holds, there are no notices.</summary>
    [Authored] private ICondition? TutorialCondition;

    public override void RegisterListeners(IEventAggregator? eventAggregator)
    {
        base.RegisterListeners(eventAggregator);
        Subscriptions.Add<CityWillCaptureNotificationEvent>(eventAggregator, HandleCityWillCaptureEvent);
        Subscriptions.Add<CityCapturedNotificationEvent>(eventAggregator, HandleCityCapturedEvent);
        // This event carries both owners, which the handler needs to tell a loss of the player's
        // own from a rival's.
        Subscriptions.Add<CityCapturedEvent>(eventAggregator, HandleCityLost);
        Subscriptions.Add<EnemyDefeatedNotificationEvent>(eventAggregator, HandleEnemyDefeatedEvent);
        Subscriptions.Add<ResearchUnlockedEvent>(eventAggregator, HandleResearchUnlockedEvent);
    }

    /// <summary>
    /// Without a condition the comparison is null against true, so notices are allowed.
    /// </summary>
    public bool CanShowNotification() => TutorialCondition?.Evaluate() != true;

    public void ShowObjectiveNotification(string objectiveTerm) => Tell(objectiveTerm, ObjectiveIcon);

    /// <summary>The band has counted down to it, and stays away now.</summary>
    public void TellLastTurn() => Tell(_lastTurnTerm, _lastTurnIcon);

    /// <summary>At the beginning of a turn, while there is still time.</summary>
    public void WarnOfSieges(IPlayer player)
    {
        if (player.HasBesiegedCity())
            Tell(_cityBesiegedTerm, CityWillCaptureIcon);
    }

    private void HandleCityWillCaptureEvent(CityWillCaptureNotificationEvent siege) => Tell(CityWillCaptureTerm, CityWillCaptureIcon);
    private void HandleCityCapturedEvent(CityCapturedNotificationEvent capture) => Tell(CityCapturedTerm, CityCapturedIcon);

    /// <summary>Whoever is beaten with his last one hears that instead, a moment later. Two humans before one screen see for themselves.</summary>
    private void HandleCityLost(CityCapturedEvent capture)
    {
        // The pattern fails if either owner is null, so a city that belonged to nobody is passed
        // over. Past this line exactly one of the two is local: a rival taking a city from another
        // rival compares false with false and returns.
        if (capture is not { PreviousOwner: { } loser, NewOwner: { } winner } || loser.IsLocalPlayer == winner.IsLocalPlayer || !DefeatRules.OwnsAnything(loser))
            return;
        // A local loser reads the winner's name at each city lost. A rival is named only when his
        // last city is gone: with one left the count is 1 and nothing is said. Player number 0 is
        // nature and is left out.
        if (loser.IsLocalPlayer)
            Tell(_cityLostTerm, CityWillCaptureIcon, Name(winner));
        else if (loser.PlayerNumber > 0 && loser.GetCountOfOwnedEntitiesOfType<BaseCity>(recursive: true) == 0)
            Tell(_unitsLeftTerm, CityWillCaptureIcon, Name(loser));
    }

    private void HandleEnemyDefeatedEvent(EnemyDefeatedNotificationEvent defeat)
    {
        // With two humans at one screen the count is 2, so the beaten one is named to both, just
        // as a rival would be. Without a world the count is null, which is not 1 and leads to the
        // same term.
        var isOnlyHuman = defeat.Player.IsLocalPlayer && VevIvaz.Map.GameWorld?.Players.Count(player => player.IsLocalPlayer) == 1;
        Tell(isOnlyHuman ? _playerDefeatedTerm : EnemyDefeatedTerm, EnemyDefeatedIcon, Name(defeat.Player));
    }

    private void HandleResearchUnlockedEvent(ResearchUnlockedEvent unlocked)
    {
        if (unlocked.Player.IsLocalPlayer && CanShowNotification())
            ShowNotification(new LocalizedInGameNotification(ResearchUnlockedTerm, unlocked.Research.Preset!.TitleTerm, ResearchUnlockedColor,
                unlocked.Research.Preset.Icon, ResearchSound));
    }

    /// <summary>
    /// The key is "enemy" for winner and loser alike, so terms that name a player have to use that
    /// placeholder. A missing name becomes empty text.
    /// </summary>
    private static StringLocalizeParam Name(IPlayer player) => new("enemy", player.PlayerName ?? "");

    private void Tell(string term, Sprite? icon, params ILocalizeParam[] parameters)
    {
        if (CanShowNotification())
            ShowNotification(new LocalizedInGameInfoNotification(term, icon, parameters));
    }
}
