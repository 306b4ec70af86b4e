namespace Tavu.TurnBasedGame.AI;

/// <summary>Plays the turns of one player.</summary>
public class PlayerBrain : SavedDefinition
{
    [Authored] private string _AnalyticsId = "";

    public string AnalyticsId => _AnalyticsId;

    /// <summary>Whether the human before the screen plays.</summary>
    public virtual bool IsLocalPlayer => false;

    protected PlayerBrainParams? BrainParams { get; private set; }

    /// <summary>Called once on the copy that each player gets.</summary>
    public virtual void Initialize(PlayerBrainParams? brainParams) => BrainParams = brainParams;
}

/// <summary>What differs from one player to the next with the same brain. Saved with the player.</summary>
public sealed class PlayerBrainParams;

/// <summary>Finds the brain that a saved match names.</summary>
public sealed class PlayerBrainDefinitions : ADefinitionsTranslator<PlayerBrain>;
