/*
 * Lets a computer player use a technology on one cell: IsValid asks the technology about the world
 * as it is now, and Execute raises the event, then holds the routine while the map plays what
 * follows.
 */
using System.Text;
using Tavu.Currency;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

/// <summary>Builds, gathers or hunts on a cell of a city's land.</summary>
public sealed record UseTechnologyAITask(BaseCity City, IOnCellTechnology OnCellTechnology, ABaseCell OnCell, CurrencyAmountInt[]? Cost, int PlayerNumber,
    int Importance, bool HasPriority, object? Params) : IMapEntityPurchaseAITask<BaseCity>
{
    public BaseCity MapEntity => City;

    public bool IsValid(AGameStateController gameStateController) => OnCellTechnology.IsValidFor(gameStateController.World, OnCell, PlayerNumber);

    public IEnumerator Execute(AGameStateController gameStateController)
    {
        gameStateController.MapEventAggregator!.Trigger(new UseTechnologyOnCellPAEvent((TechnologyPreset)OnCellTechnology, OnCell, null, PlayerNumber));
        // Looked at once a frame; without a sequencer the pattern does not match and the routine
        // ends at once.
        while (gameStateController.MapSequencer is { IsMapEventPlaying: true })
            yield return null;
    }

    public void PrintInfo(StringBuilder stringBuilder)
    {
        stringBuilder.Append($"City{City.BaseCell.OffsetCoord}:Land{OnCell.OffsetCoord}");
        if (OnCell is AHexagonCell cell)
            stringBuilder.Append($"[{City.PrintDirectionsTo(cell)}]");
        // The outer braces are printed: an importance of 5 ends the text with Importance{5}.
        stringBuilder.Append($":{(OnCellTechnology as TechnologyPreset)?.AssetName}:Importance{{{Importance}}}");
    }
}
