using Map.Rules;
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>Stands for the human before the screen. The first turn opens with the map that appears around the city.</summary>
public class HexHumanAIBrain : HumanAIBrain
{
    private bool _revealAnimationPlayed;

    protected override void StartPlaying(AGameStateController gameStateController, int playerNumber, IRandom? customRandom)
    {
        var isFirstTurn = !_revealAnimationPlayed;
        _revealAnimationPlayed = true;
        if (isFirstTurn && gameStateController.World.GetPlayerByItsNumber(playerNumber)?.GetFirstOwnedEntityOfType<BaseCity>() is { } city)
            gameStateController.MapEventAggregator!.Trigger(new DoSpiralRevealEvent((AHexagonCell)city.BaseCell, playerNumber));
        else
            base.StartPlaying(gameStateController, playerNumber, customRandom);
    }
}

/// <summary>The cities of this game's simple computer players.</summary>
public class HexCitySubBrain : BasicCitySubBrain;
