/*
 * Answers two events of a match at once, where a player would otherwise act in the interface: a
 * city's level-up offer gets the reward set by the test, and a currency popup becomes the payment
 * event. WhenCreated registers the pools and hooks up both handlers, so the map's event aggregator
 * has to be a registered service by then.
 */
using Map.Presentation;
using Tavu.Utils.Pools;
using UI.LevelUI.Events;

namespace Larkmere.Tests.Rules;

/// <summary>A match without an interface: it answers for the player at once.</summary>
public sealed class PlayedMatch : AGameController
{
    private readonly SceneObjectPools _pools = new();

    /// <summary>What the player takes when a city has grown; nothing by itself.</summary>
    public ABaseIngameReward? CityReward { get; set; }

    /// <summary>How often it was asked.</summary>
    public int CityChoices { get; private set; }

    public override bool OnBackKeyPressed() => GameStateController.OnBackKeyPressed();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.RegisterService(_pools);
        var events = AGame.Service<IMapEventAggregator>();
        events.Register<ToggleCityLvlUpBonusUIEvent>(Choose);
        events.Register<ShowCurrencyAddedPopupEvent>(Pay);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
            AGame.UnregisterService(_pools);
        base.WhenDestroyed();
    }

    private void Choose(ToggleCityLvlUpBonusUIEvent choice)
    {
        // Events that close the offer and those raised during an AI turn are neither counted nor
        // answered.
        if (!choice.Enable || GameStateController.GameState is AITurnState)
            return;
        CityChoices++;
        CityReward?.ApplyReward(choice.City.GetOwnerPlayer()!, choice.City, null);
        // Cleared even when CityReward is null, so the offer counts as answered either way.
        choice.City.LvlUpBonusAvailable = false;
    }

    private static void Pay(ShowCurrencyAddedPopupEvent popup) =>
        MapEvents.Raise(new AddCurrencyToPlayerEvent(popup.CurrencyToShow, popup.SourcePlayerNumber, null, popup.ContainerLocation));
}
