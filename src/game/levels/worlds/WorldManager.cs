using InventorySystem;
using Tavu.TurnBasedGame.AI;

namespace Levels;

/// <summary>Knows the worlds of both campaigns and how far the player has come.</summary>
public sealed class WorldManager : AServiceManager<WorldManager>
{
    public const string FirstWorldId = "World01";
    private const int Nowhere = -1;

    /// <summary>Opens the first world of the hard campaign.</summary>
    [Authored] private ICondition? _hardModeUnlockCondition;
    [Authored] private WorldDefinition[] normalModeWorlds = [];
    [Authored] private WorldDefinition[] hardModeWorlds = [];
    /// <summary>The match in which the player learns the game.</summary>
    [Authored] private PredefinedLevelDefinition tutorialLevel;
    /// <summary>Lists of worlds show at least those up to this index.</summary>
    [Authored] private int alwaysShowFirstNumberOfWorlds = 8;
    /// <summary>For rivals without a brain of their own, in the first world and in all others.</summary>
    [Authored] private PlayerBrain defaultFirstWorldFallbackPlayerBrain = null!;
    [Authored] private PlayerBrain defaultFallbackPlayerBrain = null!;

    public Signal<WorldModeDiffType> GameModeChanged { get; } = new();

    /// <summary>At the end of a frame in which the player got further in any world.</summary>
    public Signal WorldDataChanged { get; } = new();

    public PredefinedLevelDefinition TutorialLevel => tutorialLevel;

    public WorldModeDiffType CurrentModeDiff
    {
        get => SaveData.WorldData.CurrentModeDiff;
        set
        {
            if (CurrentModeDiff == value)
                return;
            SaveData.WorldData.CurrentModeDiff = value;
            GameModeChanged.Dispatch(value);
        }
    }

    /// <summary>The one that the player has chosen in the current campaign; its first one when there was no choice, or that world is gone.</summary>
    public WorldDefinition CurrentWorld =>
        SaveData.WorldData.TryGetCurrentWorld(CurrentModeDiff, out var id) && Array.Find(CurrentModeWorlds, world => world.UniqueID == id) is { } chosen
            ? chosen : DefaultWorld(CurrentModeDiff);

    public WorldDefinition[] CurrentModeWorlds => GetWorlds(CurrentModeDiff);

    public WorldDefinition[] GetWorlds(WorldModeDiffType worldModeDiff) => worldModeDiff switch
    {
        WorldModeDiffType.Normal => normalModeWorlds,
        WorldModeDiffType.Hard => hardModeWorlds,
        _ => throw new ArgumentOutOfRangeException(nameof(worldModeDiff), worldModeDiff, null),
    };

    public WorldDefinition DefaultWorld(WorldModeDiffType worldModeDiff) => GetWorlds(worldModeDiff)[0];
    public bool ModeUnlocked(WorldModeDiffType worldModeDiff) => DefaultWorld(worldModeDiff).WorldData.Unlocked;

    public void SwitchMode() => CurrentModeDiff = CurrentModeDiff == WorldModeDiffType.Normal ? WorldModeDiffType.Hard : WorldModeDiffType.Normal;

    /// <summary>Chooses it for the current campaign.</summary>
    public void SetWorld(WorldDefinition world) => SaveData.WorldData.SetCurrentWorld(CurrentModeDiff, world.UniqueID);

    public WorldDefinition GetWorldById(string id) => GlobalData.Get<WorldDefinitions>().GetDefinition(id);

    public WorldDefinition? GetNextWorldInOrder(WorldDefinition world) => FindNeighbour(world, 1);
    public WorldDefinition? GetPreviousWorldInOrder(WorldDefinition world) => FindNeighbour(world, -1);

    public WorldDefinition? GetHighestReachedWorld(WorldModeDiffType worldModeDiff) =>
        GetWorlds(worldModeDiff).Where(world => world.WorldData.Unlocked).MaxBy(world => world.WorldNumber);

    /// <summary>0 when not even the first one is open.</summary>
    public int GetHighestReachedWorldNumber(WorldModeDiffType worldModeDiff) => GetHighestReachedWorld(worldModeDiff)?.WorldNumber ?? 0;

    /// <summary>In both campaigns.</summary>
    public int GetCompletedWorldsNumber() =>
        Math.Max(0, GetHighestReachedWorldNumber(WorldModeDiffType.Normal) - 1) + Math.Max(0, GetHighestReachedWorldNumber(WorldModeDiffType.Hard) - 1);

    /// <summary>Appends the cards that the open worlds have brought.</summary>
    public List<UnitItemDefinition> GetAvailableUnits(List<UnitItemDefinition>? destination = null)
    {
        destination ??= [];
        foreach (var world in normalModeWorlds)
            if (world.WorldData.Unlocked)
                destination.AddRange(world.UnlockedUnits);
        return destination;
    }

    public int GetWorldIndexFromWhichToHideWorldsInView() => GetWorldIndexFromWhichToHideWorldsInView(CurrentModeDiff);

    /// <summary>Lists show one locked world beyond those that the player may see anyway; -1 when they show all.</summary>
    public int GetWorldIndexFromWhichToHideWorldsInView(WorldModeDiffType worldModeDiff)
    {
        var worlds = GetWorlds(worldModeDiff);
        for (var i = alwaysShowFirstNumberOfWorlds + 1; i < worlds.Length; i++)
            if (!worlds[i].WorldData.Unlocked)
                return i + 1;
        return Nowhere;
    }

    public PlayerBrain GetFallbackDefaultPlayerBrain(string worldId) => worldId == FirstWorldId ? defaultFirstWorldFallbackPlayerBrain : defaultFallbackPlayerBrain;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        WorldDataChanged.AddListener(TryUnlockHardMode);
        TryUnlockHardMode();
    }

    private WorldDefinition? FindNeighbour(WorldDefinition world, int step) =>
        Array.Find(GetWorlds(world.WorldModeDiff), other => other.WorldNumber == world.WorldNumber + step);

    private void TryUnlockHardMode()
    {
        if (hardModeWorlds.Length > 0 && !ModeUnlocked(WorldModeDiffType.Hard) && _hardModeUnlockCondition?.Evaluate() == true)
            DefaultWorld(WorldModeDiffType.Hard).WorldData.Unlocked = true;
    }
}
