using InventorySystem;

namespace UI.Menu;

/// <summary>How a reward on the way over an isle looks; its looks bear these names.</summary>
public enum StageRewardState
{
    /// <summary>Out of reach, or behind one that must be taken first.</summary>
    Unclaimed,
    /// <summary>What comes after the one that waits, or what the player works towards.</summary>
    NextClaimable,
    ReadyToClaim,
    Claimed,
}

/// <summary>A piece of the way over all isles.</summary>
public abstract record StageRewardsItemData;

/// <summary>The gap below an isle.</summary>
public sealed record StageRewardsWorldSeparatorData : StageRewardsItemData;

/// <summary>The cards that an isle adds to chests.</summary>
public sealed record StageRewardsUnlockedUnitsData(IReadOnlyList<UnitItemDefinition> Units) : StageRewardsItemData;

/// <summary>The foot of the way over an isle.</summary>
public sealed record StageRewardsWorldDisplayData(WorldDefinition World, bool Unlocked) : StageRewardsItemData;

/// <param name="Fill">How far the player came from the reward before to this one: 1 is all the way; beyond 0 to 1 where he is not between them.</param>
/// <param name="IsPlayerHere">The banner of the player stands on the way to it.</param>
public sealed record StageRewardsPartItemData(WorldDefinition World, StageRewardDefinition Definition, StageRewardState State, float Fill, bool IsPlayerHere) : StageRewardsItemData;

/// <summary>The rewards of all isles of a campaign, as one way with the first isle at its lower end.</summary>
public sealed class StageRewardsWay
{
    private readonly List<StageRewardsItemData> _items = [];
    private readonly int _highestReached;
    private bool _isCurrentFound;
    private bool _isNextMarked;

    public StageRewardsWay(WorldModeDiffType mode)
    {
        var worlds = AGame.Service<WorldManager>();
        _highestReached = worlds.GetHighestReachedWorldNumber(mode);
        var firstHidden = worlds.GetWorldIndexFromWhichToHideWorldsInView(mode);
        foreach (var world in firstHidden < 0 ? worlds.GetWorlds(mode) : worlds.GetWorlds(mode).Take(firstHidden))
            Add(world);
        _items.Reverse();
        CurrentIndex = _items.Count - 1 - CurrentIndex;
    }

    /// <summary>From the top down.</summary>
    public IReadOnlyList<StageRewardsItemData> Items => _items;

    /// <summary>From the first isle on.</summary>
    public List<WorldDefinition> Worlds { get; } = [];

    /// <summary>The reward that can be taken, else the one that the player works towards.</summary>
    public int CurrentIndex { get; private set; }

    /// <summary>How far the player is: isle and level.</summary>
    public string Progress { get; private set; } = "";

    /// <summary>Where the way over an isle begins.</summary>
    public int IndexOf(WorldDefinition world) => _items.FindIndex(item => item is StageRewardsWorldDisplayData foot && foot.World == world);

    /// <summary>The isle to which an item belongs.</summary>
    public WorldDefinition GetWorldAt(int item) => Worlds[^(1 + Math.Min(Worlds.Count - 1, _items.Take(item).Count(above => above is StageRewardsWorldSeparatorData)))];

    private void Add(WorldDefinition world)
    {
        Worlds.Add(world);
        _items.Add(new StageRewardsWorldSeparatorData());
        if (world.UnlockedUnits.Count > 0)
            _items.Add(new StageRewardsUnlockedUnitsData(world.UnlockedUnits));
        _items.Add(new StageRewardsWorldDisplayData(world, world.WorldData.Unlocked));
        var (ladder, progress, before) = (world.Rewards.Definitions, world.WorldData.GetProgress(), 0);
        foreach (var rung in ladder)
        {
            _items.Add(world.WorldNumber > _highestReached
                ? new StageRewardsPartItemData(world, rung, GetStateAhead(), 0, false)
                : MakeReached(world, progress, rung, before, isLast: rung == ladder[^1]));
            before = rung.LevelsCompletedNeeded;
        }
    }

    private StageRewardsPartItemData MakeReached(WorldDefinition world, WorldProgressData progress, StageRewardDefinition rung, int before, bool isLast)
    {
        var (needed, won) = (rung.LevelsCompletedNeeded, progress.LevelsCompleted);
        var state = StageRewardState.Unclaimed;
        if (needed <= progress.MaxLevelRewardClaimed)
            state = StageRewardState.Claimed;
        else if (_isCurrentFound)
            state = GetStateAhead();
        else if (needed <= won)
        {
            state = StageRewardState.ReadyToClaim;
            SetCurrent();
        }
        if (world.WorldNumber < _highestReached)
            return new(world, rung, state, 1, false);

        var fill = (won - before) / (float)(needed - before);
        var isPlayerHere = Progress == "" && (fill is >= 0 and < 1 || isLast);
        if (!isPlayerHere)
            return new(world, rung, state, fill, false);
        Progress = $"{world.WorldNumber}-{Math.Clamp(won, 0, world.Levels.Length)}";
        if (!_isCurrentFound)
        {
            SetCurrent();
            if (state == StageRewardState.Unclaimed)
                state = GetStateAhead();
        }
        return new(world, rung, state, fill, true);
    }

    /// <summary>Of a reward that cannot be taken yet: the first one after the current one stands out.</summary>
    private StageRewardState GetStateAhead()
    {
        if (!_isCurrentFound || _isNextMarked)
            return StageRewardState.Unclaimed;
        _isNextMarked = true;
        return StageRewardState.NextClaimable;
    }

    private void SetCurrent()
    {
        _isCurrentFound = true;
        CurrentIndex = _items.Count;
    }
}
