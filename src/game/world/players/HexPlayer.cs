using Map.Rules;
using Tavu.TurnBasedGame.Research;
using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace Map.World;

/// <summary>A kingdom of a match, with its talents, its score and what its technologies allow it.</summary>
public sealed class HexPlayer : ATechPlayer, IPlayerWithAttributes
{
    /// <summary>Technologies grant these two, and grant them again at every load.</summary>
    public bool CanDisbandUnits { get; set; }
    public bool CanDestroyBuildings { get; set; }

    /// <summary>Turns in which a unit was healed by hand; -1 for never. Once a turn for free, once for a look at the bard's songs.</summary>
    public int LastFreeSelfHealTurn { get; set; } = -1;
    public int LastAdSelfHealTurn { get; set; } = -1;

    /// <summary>Terrain that its boats or land units may enter though their kind may not.</summary>
    public TerrainTag ShipUnitAllowMovementMask { get; private set; }
    public TerrainTag LandUnitAllowMovementMask { get; private set; }

    public HexPlayerPersistentData Data { get; private set; } = null!;
    public override ITechPlayerPersistentData TechPersistentData => Data;
    public CityPreset? CityPreset => Data.PlayerPreset?.CityPreset;
    public PlayerScoreData Score => Data.Score;
    public HexPlayerAttributesCollection Attributes => Data.Attributes;

    public void Initialize(HexPlayerPersistentData playerPersistentData, ISaveObjectDirty saveObjectDirty, ABaseCurrencyDefinition[] currencyDefinitions,
        TeamRelationsManager relationsManager)
    {
        Data = playerPersistentData;
        Initialize(saveObjectDirty, currencyDefinitions, relationsManager);
        if (AGame.TryGetService(out ScoreManager? scores) && scores.ScoreCurrency.Exists())
            Wallet.SetCurrency(scores.ScoreCurrency, GetTotalScore(), DirtyFlag.Manual);
    }

    public int GetTotalScore() => Score.GetTotalScore();
    public int GetScore(ScoreAction action) => Score.GetScore(action.ActionId);
    public void AddScore(ScoreAction action, int number) => Score.AddScore(action.ActionId, action.Value * number);

    /// <summary>For all its units, from now on.</summary>
    public void AddEffect(IEffect effect) => Data.GetEffectContainer.AddEffect(effect);

    public override TerrainTag GetAllowUnitMovementMaskFor(BaseUnitPreset? unitPreset) => base.GetAllowUnitMovementMaskFor(unitPreset) | unitPreset switch
    {
        ShipHexUnitPreset => ShipUnitAllowMovementMask,
        LandHexUnitPreset => LandUnitAllowMovementMask,
        _ => default,
    };

    public void AllowLandUnitMovementOn(TerrainTag terrainTag) => LandUnitAllowMovementMask |= terrainTag;
    public void AllowShipUnitMovementOn(TerrainTag terrainTag) => ShipUnitAllowMovementMask |= terrainTag;

    /// <summary>After the loss of its capital the city that it got last takes over. A player without a city keeps the old one in its record.</summary>
    public void MoveCapital()
    {
        var cities = this.GetOwnedEntitiesOfType<BaseCity>() ?? [];
        if (cities.Count == 0)
            return;
        cities[^1].SetAsCapital();
        // All that show a crown or an income look again.
        cities.ForEach(city => city.ForceUpdateData());
    }

    public override bool CanSpawnUnit() => true;

    public override CurrencyAmountInt[]? GetTechnologyUseCost(TechnologyPreset technologyPreset) => technologyPreset switch
    {
        ABuildStructureTechnologyPreset or UpgradeStructureTechnologyPreset => Discounted(technologyPreset, Attributes.GreatArchitects),
        ABuildUnitTechnologyPreset => Discounted(technologyPreset, Attributes.EffectiveArmy),
        _ => base.GetTechnologyUseCost(technologyPreset),
    };

    public override ICurrencyAmount GetResearchCost(int globalIncrement, Research research) =>
        base.GetResearchCost(globalIncrement, research).Multiply(1 - Attributes.AmazingScientists / 100);

    private static CurrencyAmountInt[]? Discounted(TechnologyPreset technologyPreset, float percent) =>
        technologyPreset.BaseCost?.Select(cost => cost.CopyWithValue(MathHelper.AddPercent(cost.Value, -percent))).ToArray();
}
