/*
 * Turns pressed offers into map events, windows or refusals. HandleGameEvent picks out the two
 * offer events and passes them to Use or Research with the current player. Holding an offer
 * explains it; a tap carries it out, opens the research window or raises a message at
 * MessagePoint. All this needs the _gameStateController that DisplayUI sets and HideUI clears, and
 * using an offer needs _targetCell too.
 */
using Tavu.TurnBasedGame.Research;
using UI.Menu;
using UI.Window;

namespace UI.LevelUI;

/// <summary>This side answers the offers that the player presses; the other one shows them.</summary>
public sealed partial class CellUIController
{
    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        // The use event is stopped here in any case, the research event only while there is a game
        // state controller. Otherwise the base class decides and overwrites stopPropagation.
        stopPropagation = eventID == UseTechnologyOnCellEvent || eventID == ShowResearchWithTechnologyEvent && _gameStateController != null;
        if (!stopPropagation)
            base.HandleGameEvent(eventID, out stopPropagation, param);
        else if (param is not UseTechnologyUIGameEvent { Technology: not null } use || _gameStateController?.World.CurrentPlayer is not ATechPlayer player)
            return;
        else if (eventID == UseTechnologyOnCellEvent)
            Use(use, player);
        else
            Research(use, player);
    }

    private void Use(UseTechnologyUIGameEvent use, ATechPlayer player)
    {
        if (_targetCell == null || use.Technology.Preset is not { } preset)
            return;
        // An obstacle outranks the coins: with too few coins and a full city, the message is about
        // the city. Holding explains the offer in either case.
        var obstacle = FindObstacle(preset, (use.EventArgs as BuildUnitUIEventArgs)?.UnitOwner as BaseCity);
        var canAfford = player.HasEnoughCurrencyForTechUse(preset);
        if (use.LongPress)
            Explain(use, new UseTechnologyPopupWindow.UseTechnologyParams(preset, _targetCell, canAfford, player, obstacle));
        else if (obstacle != null)
            Tell(AGame.Service<MessagesManager>(), obstacle);
        else if (canAfford)
            TriggerUse(use);
        else
            TellNotEnoughCoins();
    }

    /// <summary>A city trains nobody while a unit stands in it or while it is full, and some only once it has grown. Answers in a term.</summary>
    private string? FindObstacle(TechnologyPreset preset, BaseCity? city)
    {
        if (city == null)
            return null;
        if (!city.BaseCell.Exists())
        {
            Debug.LogError($"[{this}] City has no base cell");
            return null;
        }
        if (!AGame.TryGetService(out MessagesManager? messages))
            return null;
        if (preset is ABuildUnitTechnologyPreset { UnlockedUnitPreset: { } unit } && !city.CanSpawnSpecificUnit(unit))
            return messages.TermCityTooSmall;
        // The first reason wins. A city that has 0 places left and also a unit standing in it
        // answers TermPopFull.
        return city.RemainingUnitCap() < 1 ? messages.TermPopFull : city.BaseCell.IsTaken ? messages.TermOccupied : null;
    }

    /// <summary>The window may ask to go on with it.</summary>
    private void Explain(UseTechnologyUIGameEvent use, UseTechnologyPopupWindow.UseTechnologyParams context)
    {
        var window = context.Preset.Type == TechnologyType.Unit && _technologyUnitPopupWindow.Exists() ? _technologyUnitPopupWindow : _technologyPopupWindow;
        if (window.Exists())
            MatchWindows.Open(window, context, closed =>
            {
                // Runs once the window has closed; only a result of true goes on to use the offer.
                if (closed.TryCastResult<bool>(out var isWanted) && isWanted)
                    TriggerUse(use);
            });
    }

    /// <summary>The rules judge it. Nothing happens if the panel was closed meanwhile.</summary>
    private void TriggerUse(UseTechnologyUIGameEvent use)
    {
        if (_targetCell != null && _gameStateController is { } controller)
            controller.MapEventAggregator?.Trigger(new UseTechnologyOnCellPAEvent(use.Technology.Preset!, _targetCell,
                (use.EventArgs as BuildUnitUIEventArgs)?.UnitOwner, controller.World.CurrentPlayerNumber));
    }

    /// <summary>A tap buys what can be bought. Everything else is shown, with what must come first.</summary>
    private void Research(UseTechnologyUIGameEvent use, ATechPlayer player)
    {
        if (use.Technology.ParentResearch is not { Preset: { } preset } research)
            return;
        // Holding opens the research window even if the research could be bought. For a tap,
        // availability is checked before the coins, and the price comes from the player's own
        // research tree.
        if (use.LongPress || !research.IsAvailable)
            MapEvents.Raise(new ShowResearchWindowEvent(player, preset));
        else if (player.Wallet.HasEnoughCurrency(player.ResearchTree.GetResearchCost(research, player)))
            MapEvents.Raise(new UnlockResearchPAEvent(player, preset));
        else
            TellNotEnoughCoins();
    }

    private void TellNotEnoughCoins()
    {
        var messages = AGame.Service<MessagesManager>();
        Tell(messages, messages.TermNotEnoughCoins);
    }

    private void Tell(MessagesManager messages, string term) =>
        messages.SpawnHintMessage(term, messages.ColorNegative, MessagePoint.Position, MessageLayerType.UI);
}
