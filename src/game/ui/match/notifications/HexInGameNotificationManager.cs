using Engine.Rendering;
using Engine.Ui;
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
    [Authored, Term] private string ResearchUnlockedTerm = "";
    [Authored] private Color ResearchUnlockedColor = Color.White;
    [Authored, Term] private string EnemyDefeatedTerm = "";
    [Authored] private Sprite? EnemyDefeatedIcon;
    [Authored] private Sprite? ObjectiveIcon;
    /// <summary>While it holds, there are no notices.</summary>
    [Authored] private ICondition? TutorialCondition;

    public override void RegisterListeners(IEventAggregator? eventAggregator)
    {
        base.RegisterListeners(eventAggregator);
        Subscriptions.Add<CityWillCaptureNotificationEvent>(eventAggregator, HandleCityWillCaptureEvent);
        Subscriptions.Add<CityCapturedNotificationEvent>(eventAggregator, HandleCityCapturedEvent);
        Subscriptions.Add<EnemyDefeatedNotificationEvent>(eventAggregator, HandleEnemyDefeatedEvent);
        Subscriptions.Add<ResearchUnlockedEvent>(eventAggregator, HandleResearchUnlockedEvent);
    }

    public bool CanShowNotification() => TutorialCondition?.Evaluate() != true;

    public void ShowObjectiveNotification(string objectiveTerm) => Tell(objectiveTerm, ObjectiveIcon);

    private void HandleCityWillCaptureEvent(CityWillCaptureNotificationEvent siege) => Tell(CityWillCaptureTerm, CityWillCaptureIcon);
    private void HandleCityCapturedEvent(CityCapturedNotificationEvent capture) => Tell(CityCapturedTerm, CityCapturedIcon);

    private void HandleEnemyDefeatedEvent(EnemyDefeatedNotificationEvent defeat) =>
        Tell(EnemyDefeatedTerm, EnemyDefeatedIcon, new StringLocalizeParam("enemy", defeat.Player.PlayerName ?? ""));

    private void HandleResearchUnlockedEvent(ResearchUnlockedEvent unlocked)
    {
        if (unlocked.Player.IsLocalPlayer && CanShowNotification())
            ShowNotification(new LocalizedInGameNotification(ResearchUnlockedTerm, unlocked.Research.Preset!.TitleTerm, ResearchUnlockedColor, unlocked.Research.Preset.Icon, ResearchSound));
    }

    private void Tell(string term, Sprite? icon, params ILocalizeParam[] parameters)
    {
        if (CanShowNotification())
            ShowNotification(new LocalizedInGameInfoNotification(term, icon, parameters));
    }
}
