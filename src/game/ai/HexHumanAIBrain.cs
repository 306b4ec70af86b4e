using Map.Rules;
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>Stands for the human before the screen. The first turn opens with the map that appears around the city.</summary>
public class HexHumanAIBrain : HumanAIBrain
{
    private OpeningWave _wave;

    protected override void StartPlaying(AGameStateController gameStateController, int playerNumber, IRandom? customRandom)
    {
        if (!_wave.TryBegin(gameStateController, playerNumber))
            base.StartPlaying(gameStateController, playerNumber, customRandom);
    }
}

/// <summary>Stands for a human who has helpers.</summary>
public class HexHumanWithAutoplayBrain : HumanWithAutoplayBrain
{
    private OpeningWave _wave;

    protected override void BeginByHand(AGameStateController gameStateController, int playerNumber)
    {
        if (!_wave.TryBegin(gameStateController, playerNumber))
            base.BeginByHand(gameStateController, playerNumber);
    }
}

/// <summary>The known map rises cell by cell around the player's city, once; then taps play the turn.</summary>
internal struct OpeningWave
{
    private bool _hasBegun;

    /// <summary>False from the second turn on, and for a player without a city.</summary>
    public bool TryBegin(AGameStateController gameStateController, int playerNumber)
    {
        var isFirstTurn = !_hasBegun;
        _hasBegun = true;
        if (!isFirstTurn || gameStateController.World.GetPlayerByItsNumber(playerNumber)?.GetFirstOwnedEntityOfType<BaseCity>() is not { } city)
            return false;
        gameStateController.MapEventAggregator!.Trigger(new DoSpiralRevealEvent((AHexagonCell)city.BaseCell, playerNumber));
        return true;
    }
}

/// <summary>The cities of this game's simple computer players.</summary>
public class HexCitySubBrain : BasicCitySubBrain;
