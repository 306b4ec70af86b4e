using Map.Presentation;
using UI.LevelUI;

namespace Map.Rules;

/// <summary>What players get: coins and score, and what the display shows of them.</summary>
public sealed class IncomeRules(ClassicGameStateController controller)
{
    private const int CurrentPlayer = -1;

    private GameWorld World => controller.GameWorld;

    /// <summary>The coins fly to the display from where they were earned, if that is known.</summary>
    public void HandleAddCurrencyToPlayerEvent(AddCurrencyToPlayerEvent evt)
    {
        var location = (evt.SourceEntity as IMapObject)?.ContainerLocation;
        if (location == null && evt.Param is Vector3 windowPosition)
            AddCurrencyToPlayer(evt.CurrencyAmountsInt, evt.ToPlayerNumber, windowPosition);
        else if ((location ?? evt.Param as IMapEntityContainerLocation)?.TryGetWorldPosition(out var place) == true
            && AGame.TryGetService(out LevelPositionTranslator? map) && AGame.IsServiceRegistered<WindowManager>())
            AddCurrencyToPlayer(evt.CurrencyAmountsInt, evt.ToPlayerNumber, change => change.AnimateFromWorldPos(place, map.Camera, clampToZPlane: false));
        else
            AddCurrencyToPlayer(evt.CurrencyAmountsInt, evt.ToPlayerNumber);
    }

    /// <param name="toPlayerNumber">-1 is the player whose turn it is; numbers that nobody has get nothing.</param>
    public void AddCurrencyToPlayer(CurrencyAmountInt[] amounts, int toPlayerNumber) => Find(toPlayerNumber)?.Wallet.AddCurrency(amounts, DirtyFlag.Manual);

    /// <inheritdoc cref="AddCurrencyToPlayer(CurrencyAmountInt[], int)"/>
    public void AddCurrencyToPlayer(CurrencyAmountInt[] amounts, int toPlayerNumber, Vector3 fromWindowPosition) =>
        AddCurrencyToPlayer(amounts, toPlayerNumber, change => change.Animate(fromWindowPosition, delay: 0));

    private void AddCurrencyToPlayer(CurrencyAmountInt[] amounts, int toPlayerNumber, Action<IUpdateCurrencyDisplayValue> animate) =>
        Find(toPlayerNumber)?.Wallet.AddCurrencySilent(amounts, change =>
        {
            // A display that nobody animates would stay behind for the whole match.
            if (change.IsValid && change.CurrencyPocket.SignalOnAnimateDifference.listener == null)
                change.ApplyToDisplayValue();
            else
                animate(change);
        }, DirtyFlag.Manual);

    /// <summary>Score is also a currency, so that it can be shown like one. It comes with the popup, and counts at once.</summary>
    public void HandleAddScoreToPlayer(AddPlayerScoreEvent evt)
    {
        if (World.GetPlayerByItsNumber(evt.SourcePlayerNumber) is not HexPlayer player || controller.ScoreManager is not { } scores)
            return;
        var amount = scores.GetAmountForAction(evt.Action, evt.Number);
        if (player.IsLocalPlayer && evt.SourceContainerLocation != null && evt.SourcePlayerNumber == World.CurrentPlayerNumber)
            World.MapEventAggregator.Trigger(new ShowCurrencyAddedPopupEvent(evt.SourcePlayerNumber, [amount], evt.SourceContainerLocation, evt.Animate));
        else
            World.MapEventAggregator.Trigger(new AddCurrencyToPlayerEvent(amount, evt.SourcePlayerNumber, null, evt.SourceContainerLocation));
        player.AddScore(evt.Action, evt.Number);
    }

    public int GetTotalIncomePerTurn(int playerNumber)
    {
        var income = 0;
        World.GetPlayerByItsNumber(playerNumber)!.ExecuteOnOwnedEntitiesOfType<IIncomePerTurnProvider>(provider => income += provider.GetIncomePerTurn());
        return income;
    }

    public bool CanShowIngameAdPopupOffer(string placementID)
    {
        if (controller.IngameAdOfferTable?.Config?.Placements?.GetValueOrDefault(placementID) is not { } placement || World.MapData is not SinglePlayerMapData match)
            return false;
        return (match.AlreadyShowedAdPopupOffer(placementID) ? placement.SecondaryShowChance : placement.FirstShowChance) >= GlobalRandom.Value;
    }

    private ABasePlayer? Find(int playerNumber) => World.GetPlayerByItsNumber(playerNumber == CurrentPlayer ? World.CurrentPlayerNumber : playerNumber);
}
