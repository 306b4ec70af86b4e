using Map.Presentation;
using UI.LevelUI.Events;

namespace Larkmere.Tests.Rules;

/// <summary>Opens a match without an interface, and answers at once where a player would have to see or choose something.</summary>
public sealed class PlayedMatchController : AGameController
{
    /// <summary>What the player takes when a city has grown.</summary>
    public ABaseIngameReward? CityReward { get; set; }

    /// <summary>How often it could choose.</summary>
    public int CityChoices { get; private set; }

    public override bool OnBackKeyPressed() => GameStateController.OnBackKeyPressed();

    protected override void RegisterEvents()
    {
        base.RegisterEvents();
        var events = GameStateController.MapEventAggregator!;
        events.Register<ShowCurrencyAddedPopupEvent>(popup => events.Trigger(new AddCurrencyToPlayerEvent(popup.CurrencyToShow, popup.SourcePlayerNumber, null, null)));
        events.Register<ToggleCityLvlUpBonusUIEvent>(choice =>
        {
            if (!choice.Enable)
                return;
            CityChoices++;
            CityReward?.ApplyReward(choice.City.GetOwnerPlayer()!, choice.City, null);
            choice.City.LvlUpBonusAvailable = false;
        });
        events.Register<ToggleUnitLvlUpBonusUIEvent>(choice =>
        {
            if (choice.Enable)
                events.Trigger(choice with { Enable = false });
        });
    }
}
