using Questboard;

namespace Levels;

/// <summary>A match goes on at the start of its turn. What left it during that turn is kept in the <see cref="TurnLedger"/> and settled here.</summary>
public sealed partial class LevelManager
{
    /// <summary>Help for the match that the player has got in the running turn. Who leaves in that turn gets it again.</summary>
    public static IEnumerable<ABaseIngameReward> TurnGifts => TurnLedger.Current.Gifts.Select(Assets.Load<ABaseIngameReward>).OfType<ABaseIngameReward>();

    /// <summary>The match is in its files, as this turn begins.</summary>
    public static void KeepTurn(int turn)
    {
        TurnLedger.Current.TurnTo(turn);
        if (!IsOwnMatch && SaveData.ApplicationData.PaidStart is { HasBegun: true })
            SaveData.ApplicationData.PaidStart = null;
    }

    /// <summary>The match is played on from its files. What was paid for help that is gone comes back, and what was counted is still to come.</summary>
    public static void RepeatTurn(int turn)
    {
        var ledger = TurnLedger.Current;
        // The game may have been killed between the save of the match and that of the rest.
        ledger.TurnTo(turn);
        if (!IsOwnMatch)
            TakeFirstGifts(ledger, turn);
        foreach (var price in ledger.TakePrices())
            AGame.Service<ICurrencyManager>().AddCurrency((ICurrencyAmount)price, DirtyFlag.OnEndOfFrame);
        if (AGame.TryGetService(out QuestboardManager? quests))
            quests.TakeBack(ledger);
        if (AGame.TryGetService(out BattlePassManager? season))
            season.TakeBackKills(ledger.TakeKills());
    }

    /// <summary>From the save of an older game.</summary>
    private static void TakeFirstGifts(TurnLedger ledger, int turn)
    {
        if (SaveData.ApplicationData.SavedProgress is not { FirstGifts: { } gifts } progress)
            return;
        if (turn == 1)
            Array.ForEach(gifts, ledger.AddGift);
        SaveData.ApplicationData.SavedProgress = progress with { FirstGifts = null };
    }
}
