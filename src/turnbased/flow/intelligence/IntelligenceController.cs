/*
 * Supplies the brains that the base class plays. One controller takes a brain from each player on
 * construction and switches the active one by player number; the other is given a single brain and
 * ignores player changes.
 */
using Tavu.TurnBasedGame.AI;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>Every player has a brain of its own.</summary>
public class IntelligenceController : AIntelligenceController
{
    public IntelligenceController(IReadOnlyList<ABasePlayer> players)
    {
        foreach (var player in players)
            Brains[player.PlayerNumber] = player.GetBrainInstance();
    }

    protected Dictionary<int, PlayerBrain> Brains { get; } = [];

    /// <summary>
    /// Throws for a number that no player had at construction.
    /// </summary>
    public override void OnPlayerChanged(int playerNumber) => ActiveBrain = Brains[playerNumber];

    public override bool TryGetBrainForPlayer(int playerNumber, [NotNullWhen(true)] out PlayerBrain? brain) => Brains.TryGetValue(playerNumber, out brain);

    public override void Dispose()
    {
        base.Dispose();
        // The controller owns these instances, so nobody may use them after this.
        foreach (var brain in Brains.Values)
            EngineObject.Destroy(brain);
        Brains.Clear();
    }
}

/// <summary>One brain plays for everybody.</summary>
public sealed class ManualIntelligenceController : AIntelligenceController
{
    public ManualIntelligenceController(PlayerBrain manualBrain) => ActiveBrain = manualBrain;

    public override void OnPlayerChanged(int playerNumber) { }

    /// <summary>
    /// Assigns null and returns false in one expression.
    /// </summary>
    public override bool TryGetBrainForPlayer(int playerNumber, [NotNullWhen(true)] out PlayerBrain? brain) => (brain = null) != null;
}
