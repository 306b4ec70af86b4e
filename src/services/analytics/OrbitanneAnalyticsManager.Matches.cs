/*
 * Logs how runs and events went. OnRunStarted describes the cards and talents taken along,
 * OnRunFinished sends up to three events about the end, and OnEventFinished tells the result and
 * rewards of an event. The run events all carry ParamRunNumber, by which they can be joined.
 * Heroes are told apart from other units, and long lists are spread over numbered parameters. A
 * null in a parameter list is left out of the event, which is how optional values are skipped.
 */
using InventorySystem;
using Tavu.Analytics;

namespace Analytics;

public sealed partial class OrbitanneAnalyticsManager
{
    private const string EventRunStarted = "runStarted";
    private const string EventRunFinished = "runFinished";
    private const string EventRunGameplayPlacementInteraction = "gameplayPlacements";
    private const string EventRunLuckyWheelInteractions = "luckyWheelInteractions";
    private const string EventEventFinished = "eventFinished";

    /// <summary>A text holds only so many cards or talents; the rest goes into a second one.</summary>
    private const int UnitsPerText = 4, TalentsPerText = 6;

    /// <summary>
    /// OnRunFinished knows heroes among the recruited units by these IDs, while OnRunStarted asks
    /// the card's type. A hero whose ID is missing here is told among the other units.
    /// </summary>
    [Authored] private string[] HeroUnitsAnalyticsIDs = [];

    /// <summary>
    /// Read from the save at each event, so the events of a run share a number only as long as
    /// RunStartCount isn't raised between them.
    /// </summary>
    private AnalyticsParameter ParamRunNumber => Param("runNumber", SaveData.PlayerProfileData.RunStartCount);

    private void OnRunStarted(EventRunStarted e)
    {
        // Comparing with true puts a card without a definition or type among the non-heroes
        // instead of failing. A lookup gives an empty sequence for a missing key, so neither side
        // needs a check.
        var cards = e.EquippedUnits.ToLookup(card => card.Definition?.Type?.IsAllowedInSlot(ItemSlotType.Hero) == true);
        // With ten non-heroes the first text holds four, the second the next four, and the last
        // two aren't told. Talents go six and six in the same way.
        LogEvent(EventRunStarted, [
            ParamRunNumber,
            Param("unitsCheck_heroes", CreateUnitsList(cards[true])),
            Param("unitsCheck_1", CreateUnitsList(cards[false].Take(UnitsPerText))),
            Param("unitsCheck_2", CreateUnitsList(cards[false].Skip(UnitsPerText).Take(UnitsPerText))),
            Param("talentCheck_1", CreateTalentList(e.LeveledTalents.Take(TalentsPerText))),
            Param("talentCheck_2", CreateTalentList(e.LeveledTalents.Skip(TalentsPerText).Take(TalentsPerText))),
            ParamTimeInGame,
            Param("stageWorld", e.WorldDefinition.WorldNumber),
            Param("level", e.WorldLevelIndex),
            Param("gameMode", (int)e.WorldModeDiffType),
        ]);
    }

    private void OnRunFinished(EventRunFinished e)
    {
        // All three events draw on these numbers, so without them nothing is sent.
        if (e.LevelRunAggregativeStats is not { } run)
        {
            Debug.LogError($"[{this}] LevelRunAggregationStats is null", this);
            return;
        }
        // Each placement record adds a parameter of its own behind the run number.
        LogEvent(EventRunGameplayPlacementInteraction, [ParamRunNumber, .. run.PlacementRecords.Select(ParamPlacement)]);
        LogEvent(EventRunLuckyWheelInteractions, [ParamRunNumber, Param("baseWheel", run.BaseLuckyWheelResult), Param("bonusWheel", run.BonusLuckyWheelResult)]);

        // Checked only now because the two events above need nothing but the run: when the world
        // or the final numbers are missing, those have still been sent and only runFinished is
        // lost.
        if (e is not { WorldDefinition: { } world, OnEndGameCalculatedStats: { } counted })
        {
            Debug.LogError("Caught null reference in run finished analytics: \n The world or the numbers of its end are missing", this);
            return;
        }
        var recruited = run.RecruitedUnits.ToLookup(pair => HeroUnitsAnalyticsIDs.Contains(pair.AnalyticsID));
        // Soft currency is told from the first matching direct reward and left out when there is
        // none. The enemy texts start at rivals 0, 2 and 4, so they cover six, and a seventh isn't
        // told.
        LogEvent(EventRunFinished, [
            ParamRunNumber,
            Param("runResult", (int)e.WorldLevelResult),
            ParamItemReward(null),
            e.DirectIntCurrRewards.FirstOrDefault(IsSoftCurrency) is { } paid ? Param(SoftCurrency.UniqueID + Gained, paid.Value) : null,
            ParamRewardMultiplication(e.DoubledForAd, 2),
            ParamTimeInGame,
            Param("turnsNumber", counted.TotalTurns),
            Param("levelPlayTime", counted.TotalWorldPlayTime),
            Param("ownedTownsNumber", counted.OwnedTownsNumber),
            Param("maxTownsNumber", (long)counted.TotalTownsNumber),
            Param("researchTreeState", string.Join(',', counted.ResearchesStates.Select(isKnown => isKnown ? 1 : 0))),
            Param("localPlayerAggStats", run.LocalPlayerAggStats is { } player ? PlayerAggregativeStatsSerialization(player) : null),
            ParamCompositeAdsDataDuringRun(run),
            ParamEnemies("enemiesStats_1", run, 0),
            ParamEnemies("enemiesStats_2", run, 2),
            ParamEnemies("enemiesStats_3", run, 4),
            Param("unitsRecruited_heroes", Json(recruited[true])),
            Param("unitsRecruited_1", Json(recruited[false].Take(UnitsPerText))),
            Param("unitsRecruited_2", Json(recruited[false].Skip(UnitsPerText).Take(UnitsPerText))),
            ParamCompositeAutoplay(run, counted.TotalTurns),
            Param("stageWorld", world.WorldNumber),
            Param("level", e.WorldLevelIndex),
            Param("gameMode", (int)e.WorldModeDiffType),
        ]);
    }

    /// <summary>
    /// An event without a price has no eventPrice parameter, rather than an empty one.
    /// </summary>
    private void OnEventFinished(EventEventFinished e) => LogEvent(EventEventFinished, [
        Param("eventName", e.EventDefinition.UniqueID),
        Param("eventResult", e.WorldLevelResult.ToString()),
        e.EventPrice == null ? null : Param("eventPrice", e.EventPrice.GetTypeString()),
        ParamCurrencySingleReward(SoftCurrency, e.RunRewards),
        ParamCurrencySingleReward(PremiumCurrency, e.RunRewards),
        .. ParamsGroupsGained(e.RunRewards),
        ParamItemReward(e.RunRewards),
    ]);

    /// <summary>
    /// The placement's ID is the parameter's name, and its counts are packed into one text, as in
    /// "plo:3|gem:1|ad:0|tgem:50".
    /// </summary>
    private AnalyticsParameter ParamPlacement(GameplayPlacementRecord record) =>
        Param(record.PlacementId, $"plo:{record.PlacementsOffered}|gem:{record.PurchasesWithGems}|ad:{record.PurchasesWithAds}|tgem:{record.TotalGemsSpend}");

    private AnalyticsParameter ParamCompositeAdsDataDuringRun(LevelRunAggregativeStats run) =>
        Param("compositeAdDataPerRun", $"ad:{run.AdsShownAmount}|sad:{run.SkippedAdsShownAmount}|arpg:{run.AdRewardGemPurchaseShownAmount}|apj:{run.PlacementsRejectedAmount}");

    /// <summary>Two rivals at a time.</summary>
    private AnalyticsParameter ParamEnemies(string name, LevelRunAggregativeStats run, int first) =>
        Param(name, string.Concat(run.EnemyPlayersAggregativeStats.Skip(first).Take(2).Select(PlayerAggregativeStatsSerialization)));

    /// <summary>
    /// Without a full turn the text is empty, which avoids dividing by zero. The percent is a
    /// fraction: 5 of 20 turns gives 0.25. Without the cast to float, whole-number division would
    /// make that 0.
    /// </summary>
    private AnalyticsParameter ParamCompositeAutoplay(LevelRunAggregativeStats run, int totalTurns) => Param("autoplayComp", totalTurns < 1 ? ""
        : $"enabled:{run.AmountOfTurnsAutoplayEnabled > 0}|percent:{(float)run.AmountOfTurnsAutoplayEnabled / totalTurns}|br:{run.LastAutoplayBrainUsed}");

    /// <summary>
    /// The bar after the bracket keeps players apart when ParamEnemies joins two of these texts
    /// without a separator.
    /// </summary>
    private static string PlayerAggregativeStatsSerialization(PlayerAggregativeStats player) =>
        $"[pn:{player.PlayerNumber}|bid:{player.BrainId}|sc:{player.Score}|k:{player.Kills}|d:{player.Deaths}|ua:{player.Units}|bui:{player.Buildings}]|";

    private bool IsSoftCurrency(CurrencyAmountInt amount) => EngineObject.Same(amount.CurrencyDefinition, SoftCurrency);
}
