namespace Tavu.TurnBasedGame.Flow;

public interface IGameMode
{
    /// <summary>Units may set out for cells that their player has not seen yet.</summary>
    bool AllowMovementToHiddenCells { get; }
}

/// <summary>The rules by which a match is played.</summary>
public class GameMode : SavedDefinition, IGameMode
{
    private const int LocalPlayerNumber = 1;

    /// <summary>The scene in which it is played.</summary>
    [Authored] public string GameModeSceneName = "";
    /// <summary>How attacks become damage.</summary>
    [Authored] public ACombatSystem? CombatSystem;
    /// <summary>Units may set out for cells that their player has not seen yet.</summary>
    [Authored] private bool _allowMovementToHiddenCells;

    public virtual bool AllowMovementToHiddenCells => _allowMovementToHiddenCells;

    /// <param name="localSurrender">The local player has left a match that was not over.</param>
    public virtual bool IsLocalPlayerWinner(AGameStateController gameStateController, bool localSurrender)
    {
        var world = gameStateController.World;
        if (localSurrender || world.MapData is AMapData { MaxTurnsLimitEnabled: true } data && world.TurnNumber > data.MaxTurnsLimit)
            return false;
        return !world.GetPlayerByItsNumber(LocalPlayerNumber)!.BaseData.IsDefeated;
    }
}

/// <summary>Finds the mode that a saved match names.</summary>
public sealed class GameModeDefinitions : ADefinitionsTranslator<GameMode>;
