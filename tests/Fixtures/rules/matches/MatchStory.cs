/*
 * Writes a running account of a match by listening to its events. The constructor subscribes to
 * everything; player actions go through Tell, which turns them into a phrase, while the other
 * events are written directly. Indentation shows the rank of a line: none for a turn, two spaces
 * for an action, four for what comes of it.
 */
namespace Larkmere.Tests.Rules;

/// <summary>Tells a match in plain words: who went where, fought whom, took and built what.</summary>
public sealed class MatchStory
{
    private readonly GameWorld _world;
    private readonly Action<string> _write;

    public MatchStory(GameWorld world, Action<string> write)
    {
        (_world, _write) = (world, write);
        // What was triggered before this point is not told, so the story has to be created before
        // the match starts to be complete.
        var events = world.MapEventAggregator;
        events.Register<TurnNumberChangeEvent>(turn => write($"Turn {turn.TurnNumber}"));
        events.Register<IPlayerActionEvent>(action => Tell(action));
        events.Register<UnitDiedEvent>(death => write($"    {Name(death.Unit)} is sent home{(death.Attacker == null ? "" : $" by {Name(death.Attacker)}")}"));
        events.Register<CityCapturedEvent>(capture => write($"    {Name(capture.NewOwner)} now rules the city at {capture.City.BaseCell.OffsetCoord}"));
        events.Register<PlayerDefeatedEvent>(defeat => write($"    {Name(defeat.Player)} is out of the match"));
    }

    private void Tell(IPlayerActionEvent action)
    {
        // Null means that nothing is written: the end of a turn stays silent. Actions without a
        // phrase of their own fall back on PAEvent.GetInfo.
        var deed = action switch
        {
            UnitCompoundMovePAEvent move => $"sends {Name(move.Unit)} to {move.Path.GetDestinationCell()?.OffsetCoord}",
            UnitAttackPAEvent attack => $"lets {Name(attack.Attacker)} strike {Name(attack.Target)}",
            CaptureCityByUnitPAEvent capture => $"takes a city with {Name(capture.Unit)}",
            UseTechnologyOnCellPAEvent use => $"uses {use.TechnologyPreset.AssetName} at {use.OnCell.OffsetCoord}",
            UnlockResearchPAEvent research => $"learns {research.ResearchPreset.AssetName}",
            EndTurnPAEvent => null,
            _ => PAEvent.GetInfo(action),
        };
        if (deed != null)
            _write($"  {Name(_world.GetPlayerByItsNumber(action.SourcePlayerNumber))} {deed}");
    }

    /// <summary>
    /// A unit without an owner reads like "Scout of nobody", since a missing player or player name
    /// becomes "nobody".
    /// </summary>
    private static string Name(ABaseUnit unit) => $"{unit.PresetName} of {Name(unit.GetOwnerPlayer())}";
    private static string Name(IPlayer? player) => player?.PlayerName ?? "nobody";
}
