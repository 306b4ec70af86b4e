using Map.Presentation;
using Tavu.TurnBasedGame.Map.GameActions;
using UI.LevelUI.Events;

namespace Map.Rules;

/// <summary>How cities grow: inhabitants one by one, then a level, and with it land. Also their sieges and what roads bring them.</summary>
public sealed class CityGrowthRules(ClassicGameStateController controller)
{
    private const float FlightTime = 0.3f, OwnFlightTime = 0.18f;
    private const float ComputerTurnShare = 0.33f;
    private const float ModelChangeTime = 0.5f;

    private GameWorld World => controller.GameWorld;

    /// <summary>The city has grown only when the inhabitants have come, each faster than the one before.</summary>
    public void HandleAddPopulationEvent(AddPopulationToCityEvent evt)
    {
        var city = (HexCity)evt.TargetCity;
        controller.AddScore(city.GetOwnerPlayer(), scores => scores.CityPopulationAdded, city.ContainerLocation, evt.Amount);
        var time = ReferenceEquals(evt.SourceEntity, city) ? OwnFlightTime : FlightTime;
        if (controller.GameState is AITurnState)
            time *= ComputerTurnShare;
        for (var i = 1; i <= evt.Amount; i++)
            World.MapSequencer.AppendMapEvent(new AddCityPopulationSAction(World.WorldGraphics, city, time / i, evt.SourceEntity));
    }

    public void HandleCityConnectedToOtherCitiesEvent(CityConnectedToOtherCitiesEvent evt) =>
        HandleAddPopulationEvent(new AddPopulationToCityEvent(evt.City, 1, evt.City, null));

    public void HandleCapitalCityConnectedToCityEvent(CapitalCityConnectedToCityEvent evt) =>
        HandleAddPopulationEvent(new AddPopulationToCityEvent(evt.CapitalCity, 1, evt.CapitalCity, null));

    /// <summary>What was still to be shown waits until the new level has been, and until the player has chosen what it brings.</summary>
    public void HandleCityLevelledUpEvent(CityLevelledUpEvent evt)
    {
        var city = (HexCity)evt.City;
        controller.AddScore(city.GetOwnerPlayer(), scores => scores.CityLevelUp, city.BaseCell, 1);
        var postponed = TakeWaitingActions();
        World.MapSequencer.PrependMapEvent(() => RaiseLevel(city, postponed), afterPlayingAction: true);
    }

    public void HandleCityUpdateBorderEvent(CityUpdateBorderEvent evt)
    {
        if (evt.BorderIncreased && evt.City.IsGraphicVisible())
            World.WorldGraphics.PlayExpandTerritoryParticles(evt.City.BaseCell.Transform.Position);
        UpdateCityLand(evt.City);
    }

    public void HandleCitySiegeStartedEvent(CitySiegeStartedEvent evt)
    {
        evt.City.SetSiegeTurn(World.TurnNumber, notify: true);
        if (evt.ByPlayer.IsLocalPlayer)
            World.MapEventAggregator.Trigger(new CityWillCaptureNotificationEvent());
    }

    public void HandleCitySiegeEndedEvent(CitySiegeEndedEvent evt) => evt.City.SetSiegeTurn(-1, notify: true);

    /// <summary>A computer player in the human's place may not have taken all gifts. He chooses them himself when he is back at the helm.</summary>
    public void OfferGiftsLeftOpen(int playerNumber)
    {
        if (World.GetPlayerByItsNumber(playerNumber) is not { IsLocalPlayer: true } player)
            return;
        foreach (var city in player.OwnedEntities?.OfType<HexCity>().Where(city => city.LvlUpBonusAvailable) ?? [])
            World.MapSequencer.AppendMapEvent(() =>
            {
                if (controller.GameState is AITurnState || !city.Exists())
                    return;
                controller.WaitForActions();
                World.MapSequencer.PrependMapEvent([MoveCameraSAction.Show(city), MakeChoice(city)], afterCurrentlyPlayingAction: true);
            });
    }

    /// <summary>Takes the land around a new city, or the next ring of one whose land has grown, as far as it is nobody's.</summary>
    public void UpdateCityLand(BaseCity city)
    {
        using var newLand = TempList<ABaseCell>.GetList();
        foreach (var position in GetWantedLand(city))
            if (World.TryGetCell(position.ToOffsetCoord(World.MapData.HexGridType), out HexCell? cell) && World.CreateCityLand(cell, city, overrideExisting: false))
                newLand.Add(cell);
        World.UpdateCityBoarder((HexCity)city);
        if (city.TryGetOwnerPlayer(out var owner))
            World.MapEventAggregator.Trigger(new RevealCellsEvent(newLand, owner.PlayerNumber, IncludingShadows: true, Immediate: false));
    }

    private static IEnumerable<CubeCoordinates> GetWantedLand(BaseCity city)
    {
        var center = ((HexCell)city.BaseCell).CubeCoord;
        return city.BonusLand < 1
            ? city.CityPreset.BaseLand.Select(offset => center + offset)
            : CubeCoordinates.GetCircularCubeCoords(center, city.BonusLand + 1);
    }

    /// <summary>All but the first action on the track: that one is at work, whether it says so or not.</summary>
    private List<ASequenceAction> TakeWaitingActions()
    {
        if (World.MapSequencer.GetMapEventTrack() is not { } track)
            return [];
        var waiting = track.Actions.Skip(1).ToList();
        waiting.ForEach(action => track.RemoveAction(action));
        return waiting;
    }

    private void GiveBack(List<ASequenceAction> actions)
    {
        if (actions.Count > 0)
            World.MapSequencer.AppendMapEvent(actions);
    }

    private void RaiseLevel(HexCity city, List<ASequenceAction> postponed)
    {
        if (!city.Exists())
        {
            GiveBack(postponed);
            return;
        }
        List<ASequenceAction> show = [];
        if (city.IsGraphicVisible())
        {
            World.WorldGraphics.ShowCityLevelUpParticles(city.BaseCell.Transform.Position);
            show.Add(new CallbackSequenceAction(World.WorldGraphics.HideCityLevelUpParticles));
        }
        show.Add(MoveCameraSAction.Show(city));
        show.Add(new CityModelChangeAction(city, ModelChangeTime));
        if (controller.GameState is AITurnState || city.GetOwnerPlayer() is not { IsLocalPlayer: true })
        {
            GiveBack(postponed);
        }
        else
        {
            var choice = MakeChoice(city);
            choice.OnComplete += _ => GiveBack(postponed);
            show.Add(choice);
        }
        World.MapSequencer.PrependMapEvent(show, afterCurrentlyPlayingAction: true);

        city.SetLevel(city.Level + 1, notify: true);
        city.LvlUpBonusAvailable = true;
        UpdateCityLand(city);
        World.MapEventAggregator.Trigger(new PerTurnIncomeChangedEvent());
    }

    /// <summary>The city is selected afterwards.</summary>
    private CityLevelUpSelectBonusAction MakeChoice(HexCity city)
    {
        (controller.GameState as WaitingForActionToEndState)?.SelectCellOnComplete(city.BaseCell.OffsetCoord);
        return new CityLevelUpSelectBonusAction(city, controller);
    }
}
