using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

using UnitTask = AIMapEntityTask<BaseCity, ABuildUnitTechnologyPreset>;

/// <summary>What all tasks to train a unit have in common: their parameter is the number of the player.</summary>
public static class TrainUnitTasks
{
    public static IEnumerator TrainUnit(UnitTask task, AGameStateController gameStateController) =>
        TrainUnit(task.MapEntity2, task.MapEntity1, (int)task.Params!, gameStateController);

    /// <summary>Waits for all that the match shows, not only for what the rules have queued.</summary>
    public static IEnumerator TrainUnit(ABuildUnitTechnologyPreset technology, BaseCity city, int playerNumber, AGameStateController gameStateController)
    {
        AGame.Service<IMapEventAggregator>().Trigger(new UseTechnologyOnCellPAEvent(technology, city.BaseCell, city, playerNumber));
        while (gameStateController.MapSequencer is { IsPlaying: true })
            yield return null;
    }

    public static bool CanCurrentPlayerPay(UnitTask task, AGameStateController gameStateController) =>
        gameStateController.World.CurrentPlayer!.Wallet.HasEnoughCurrency(task.Cost);
}

/// <summary>What using a technology on a cell lets its city grow.</summary>
internal readonly record struct CityGain(int Population, string? Source)
{
    /// <summary>By the technology itself, or else by the building that it puts up.</summary>
    public static CityGain Of(TechnologyPreset preset, IGameWorld world, ABaseCell cell)
    {
        var source = preset as ICityDevelopmentSourcePreset ?? (preset as ABuildStructureTechnologyPreset)?.BuildablePreset as ICityDevelopmentSourcePreset;
        return source == null ? default : new(source.GetTotalCityDevelopment(world, cell)?.Value ?? 0, source.GetType().Name);
    }
}
