using Map.Presentation;
using Questboard.Events;
using Tavu.TurnBasedGame.Map.GameActions;
using UI.LevelUI.Events;

namespace Map.Rules;

/// <summary>
/// A soldier who has stood in a foreign city since an earlier turn may take it. A village, which belongs to nature, makes room for a new
/// city of the conqueror's people.
/// </summary>
public sealed class CityCaptureRules(ClassicGameStateController controller)
{
    private GameWorld World => controller.GameWorld;

    /// <summary>A siege outlasts a soldier who falls in the city, and whoever comes after him may be a scout.</summary>
    public bool CanCaptureCity(ABaseUnit unit) =>
        unit is HumanoidHexUnit { UnitData.CapableOfCityCapture: true } && unit.TryGetMapEntityIfOnCell(out BaseCity? city) && city.SiegeTurn >= 0 && city.SiegeTurn < World.TurnNumber
        && !ReferenceEquals(city.GetOwnerPlayer(), unit.GetOwnerPlayer());

    /// <summary>Whether the unit can capture the city now: it also needs an action.</summary>
    public bool CanTakeCity(ABaseUnit unit) =>
        unit is HumanoidHexUnit { UnitData.CapableOfCityCapture: true } soldier && soldier.CanCaptureCityThisTurn(World.TurnNumber);

    /// <summary>It is the city in which the unit stands, whatever the event names.</summary>
    public void HandleCaptureCityByUnitEvent(CaptureCityByUnitPAEvent evt)
    {
        var unit = (HumanoidHexUnit)evt.Unit;
        unit.UnitData.CanCaptureCity = false;
        unit.BaseData.ActionPoints = 0;
        unit.BaseData.MovementPoints = Fixed64.Zero;
        unit.BaseData.MovementActionPoints = 0;
        if (unit.TryGetMapEntityIfOnCell(out BaseCity? city) && unit.GetOwnerPlayer() is HexPlayer player)
            CreateCaptureCityAction(city, player, unit);
    }

    public void CreateCaptureCityAction(BaseCity city, HexPlayer player, ABaseUnit? capturingUnit)
    {
        var events = World.MapEventAggregator;
        var capture = new CityCaptureAction(controller, city, player, capturingUnit, 0, Direction.N);
        // The capture has already queued the city's new model: the camera must be there first.
        World.MapSequencer.PrependMapEvent(MoveCameraSAction.Show(city), afterCurrentlyPlayingAction: true);
        World.MapSequencer.AppendMapEvent(capture);

        if (city.HasPlayerOwner)
        {
            controller.AddScore(player, scores => scores.CityCaptured, city.ContainerLocation, 1);
            VevIvaz.Tell(new EventQuestboardCityCaptured());
        }
        else
        {
            controller.AddScore(player, scores => scores.VillageCaptured, city.ContainerLocation, 1);
            VevIvaz.Tell(new EventQuestboardVillageCaptured());
        }
        if (controller.GameState is AITurnState or WaitingForActionToEndState)
            return;
        events.Trigger(new CityCapturedNotificationEvent());
        controller.WaitForActions();
    }

    public void HandleCityCapturedEvent(CityCapturedEvent evt)
    {
        controller.CheckPlayerDefeat(evt.PreviousOwner!, evt.NewOwner);
        ((ATechPlayer)evt.PreviousOwner!).UpdateResearchCostIncrement();
        ((ATechPlayer)evt.NewOwner!).UpdateResearchCostIncrement();
        World.MapEventAggregator.Trigger(new PerTurnIncomeChangedEvent());
    }

    /// <summary>Without any show, and for one action.</summary>
    public void CaptureCity(ABaseUnit unit)
    {
        if (!unit.TryGetMapEntityIfOnCell(out BaseCity? city) || unit.GetOwnerPlayer() is not { } player)
            return;
        CaptureCity(city, player.PlayerNumber);
        unit.BaseData.ActionPoints -= 1;
    }

    public void CaptureCity(BaseCity? city, int newOwnerNumber)
    {
        if (!city.Exists() || city.GetOwnerPlayer() is not HexPlayer || World.GetPlayerByItsNumber(newOwnerNumber) is not HexPlayer newOwner)
            return;
        if (city.HasPlayerOwner)
        {
            CityConquest.TakeOver(city, newOwner, World);
        }
        else
        {
            var (cell, direction) = (city.BaseCell, city.PersistentData.Direction);
            city.RemoveFromGameWorld();
            city = World.CreateNewCity(newOwner.CityPreset!, cell, 0, newOwner, direction);
        }
        World.MapEventAggregator.Trigger(new RevealCellsEvent(city.GetCityLandCells<ABaseCell>(), newOwnerNumber, IncludingShadows: true, Immediate: false));
        controller.CityGrowth.UpdateCityLand(city);
    }
}
