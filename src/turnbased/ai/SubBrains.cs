namespace Tavu.TurnBasedGame.AI;

/// <summary>A part of a brain that takes care of one concern. Brains and their parts make copies of the parts that they are authored with.</summary>
public abstract class ABaseSubBrain : DataAsset
{
    private readonly OwnedSubBrains _subBrains = new();
    private string? _name;

    protected PlayerBrainParams? BrainParams { get; private set; }
    protected bool Initialized { get; private set; }

    /// <summary>Indented by how deep the brain is in its thoughts.</summary>
    protected string BrainLogHeader => AIDebug.DynamicOffset + (_name ??= $"[{GetType().Name}] ");

    /// <summary>A part made of others first takes copies of them.</summary>
    public virtual void Initialize(PlayerBrainParams? brainParams)
    {
        BrainParams = brainParams;
        Initialized = true;
    }

    protected void Log(string text) => AIDebug.Log(BrainLogHeader + text);
    protected void LogWarning(string text) => AIDebug.LogWarning(BrainLogHeader + text);
    protected void LogError(string text) => AIDebug.LogError(BrainLogHeader + text);

    /// <summary>A copy that belongs to this part alone and ends with it.</summary>
    [return: NotNullIfNotNull(nameof(subBrain))]
    protected T? Own<T>(T? subBrain, PlayerBrainParams? brainParams) where T : ABaseSubBrain => _subBrains.Own(subBrain, brainParams);

    /// <summary>Until the map has shown all that was done.</summary>
    protected static IEnumerator AwaitMap(AGameStateController gameStateController)
    {
        var sequencer = gameStateController.MapSequencer;
        while (sequencer is { IsMapEventPlaying: true })
            yield return null;
    }

    /// <summary>Whoever plays a part of the turn waits for the map before it ends.</summary>
    protected void ReportUnfinishedMap(AGameStateController gameStateController, string routine)
    {
        if (gameStateController.MapSequencer is { IsMapEventPlaying: true })
            LogError($"returned from {routine} and MapEvent is playing. This should not happen");
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        _subBrains.Destroy();
    }
}

/// <summary>Plays a part of the turn by itself.</summary>
public abstract class ASubBrain : ABaseSubBrain
{
    /// <summary>The routine may yield others: see <see cref="BrainRoutine"/>.</summary>
    public abstract IEnumerator PlayCoroutine(AGameStateController gameStateController, int playerNumber, IRandom rng);
}

/// <summary>Commands all units of its player, one after the other.</summary>
public abstract class AUnitSubBrain : ASubBrain
{
    /// <summary>How many turns of walking a unit looks ahead.</summary>
    [Authored] private int _UnitDecisionRadius = 4;

    public override IEnumerator PlayCoroutine(AGameStateController gameStateController, int playerNumber, IRandom rng)
    {
        using var units = TempList<ABaseUnit>.GetList();
        gameStateController.World.GetOwnedUnits(playerNumber, units);
        Log($"Commanding {units.Count} units");
        foreach (var unit in units)
        {
            if (unit.Exists())
                yield return CommandUnit(unit, gameStateController, playerNumber, _UnitDecisionRadius, rng);
            yield return BrainRoutine.Rest;
        }
    }

    public abstract IEnumerator CommandUnit(ABaseUnit unit, AGameStateController gameStateController, int playerNumber, int unitDecisionRadius, IRandom customRandom);
}

/// <summary>Lets a unit rise to its next rank when it can.</summary>
public abstract class AUnitLevelUpSubBrain : ABaseSubBrain
{
    public abstract IEnumerator TryLevelUp(ABaseUnit unit, AGameStateController gameStateController, IRandom customRandom);
}

/// <summary>The copies that belong to one brain or to one part of it.</summary>
internal sealed class OwnedSubBrains
{
    private readonly List<ABaseSubBrain> _copies = [];

    [return: NotNullIfNotNull(nameof(subBrain))]
    public T? Own<T>(T? subBrain, PlayerBrainParams? brainParams) where T : ABaseSubBrain
    {
        if (subBrain == null)
            return null;
        var copy = EngineObject.Copy(subBrain);
        copy.Initialize(brainParams);
        _copies.Add(copy);
        return copy;
    }

    public void Destroy()
    {
        foreach (var copy in _copies)
            EngineObject.Destroy(copy);
        _copies.Clear();
    }
}
