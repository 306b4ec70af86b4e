using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

/// <summary>A research that would let the player do something on the land of its cities.</summary>
public readonly record struct TechnologyPriority(AvailableTechnology AvailableTechnology, float Priority) : IFloatPriorityItem<TechnologyPriority>
{
    public float ItemPriority => Priority;
    public int CompareTo(TechnologyPriority other) => Priority.CompareTo(other.Priority);
    public int CompareTo(object? obj) => CompareTo((TechnologyPriority)obj!);
}

/// <summary>Looks at every cell of the player's cities: what could be done there now, and what after another research?</summary>
public abstract class AStrategyCityTaskSubBrain : ABaseSubBrain
{
    /// <summary>Adds to both lists and answers the number of tasks.</summary>
    /// <param name="aiTasks">Kept by importance.</param>
    /// <param name="technologyPriorities">In no order. Without a list nobody thinks of research.</param>
    public virtual int GetCityTasks(AGameStateController gameStateController, int playerNumber, IReadOnlyList<BaseCity> cities,
        List<IMapEntityPurchaseAITask<BaseCity>> aiTasks, List<TechnologyPriority>? technologyPriorities, IRandom rng)
    {
        Log("┌ GetCityTasks started");
        var (world, tasks) = (gameStateController.World, 0);
        var player = (ATechPlayer)world.GetPlayerByItsNumber(playerNumber)!;
        using var unlocked = TempList<AvailableTechnology>.GetList(16);
        using var available = TempList<AvailableTechnology>.GetList(16);
        player.ResearchTree.SplitTechnologiesOfPresetType<OnCellTechnologyPreset>(player, unlocked, available);
        if (technologyPriorities == null)
            LogWarning("├ technologyPriorities list is null - skipping research search");
        Log($"├ Player owns {cities.Count} cities and has {unlocked.Count} 'OnCell' technologies available");
        var looksForResearch = technologyPriorities != null && available.Count > 0;
        if (unlocked.Count == 0 && !looksForResearch)
            Log("├ No 'OnCell' technologies available - skipping task and research logic");
        else
            foreach (var city in cities)
                tasks += LookAtLand(city);
        Log($"└ GetCityTasks ended with {tasks} tasks generated and {technologyPriorities?.Count ?? 0} unlockable research found");
        return tasks;

        int LookAtLand(BaseCity city)
        {
            using var land = TempList<AHexagonCell>.GetList();
            city.GetCityLandCells(land);
            Log($"├┬ City at {city.BaseCell.OffsetCoord} owns {land.Count} tiles and needs {city.GetPopulationNeededToLevelUp()} pop. to level up");
            var found = 0;
            foreach (var cell in land)
            {
                Log($"┊{(cell == land[^1] ? "└" : "├")}┬ Owned Land at {cell.OffsetCoord} \t[{city.PrintDirectionsTo(cell)}]");
                if (unlocked.Count > 0)
                    found += CheckUnlockedTechnologiesForCell(world, city, cell, player, unlocked, aiTasks, rng);
                if (looksForResearch)
                    CheckAvailableTechnologiesForCell(world, city, cell, player, available, technologyPriorities!, rng);
            }
            return found;
        }
    }

    /// <summary>Adds a task for each that can be used there, and answers their number.</summary>
    public abstract int CheckUnlockedTechnologiesForCell(IGameWorld gameWorld, BaseCity city, ABaseCell onCell, ATechPlayer techPlayer,
        IReadOnlyList<AvailableTechnology> unlockedTechnologies, List<IMapEntityPurchaseAITask<BaseCity>> aiTasks, IRandom rng);

    /// <summary>Adds a research for each that could be used there, or weighs it more. Answers the number of technologies.</summary>
    public abstract int CheckAvailableTechnologiesForCell(IGameWorld gameWorld, BaseCity city, ABaseCell onCell, ATechPlayer techPlayer,
        IReadOnlyList<AvailableTechnology> availableTechnologies, List<TechnologyPriority> technologyPriorities, IRandom rng);
}
