using Map.Presentation;
using Tavu.TurnBasedGame.Map.Entities.Structures;
using Tavu.TurnBasedGame.Map.Graphics;
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>A city of this game: it trains land units, and the talents of its player make it richer.</summary>
public class HexCity : BaseCity, ICellMovementCostModifier
{
    public HexCityPersistentData? HexCityData => (HexCityPersistentData?)PersistentData;

    public override IBaseCityGraphic CreateCityGraphic(AWorldGraphics worldGraphics) => new HexCityGraphic((WorldGraphics)worldGraphics);
    public override bool CanSpawnSpecificUnit(BaseUnitPreset unitPreset) => unitPreset is LandHexUnitPreset && base.CanSpawnSpecificUnit(unitPreset);

    public override int GetIncomePerTurn()
    {
        var income = base.GetIncomePerTurn();
        return this.GetOwnerPlayer() is IPlayerWithAttributes player ? MathHelper.AddPercent(income, player.Attributes.WealthyCities) : income;
    }

    public ICollection<IFixed64Modifier>? GetModifiers(ICollection<IFixed64Modifier>? destList)
    {
        if (CityPreset is HexCityPreset { MovementCostModifier: { } modifier })
            (destList ??= []).Add(modifier);
        return destList;
    }
}

public sealed class HexCityPreset : CityPreset
{
    /// <summary>Makes it easier or harder to enter the city.</summary>
    [Authored] public Fixed64Modifier? MovementCostModifier;

    public override CityPersistentData CreatePersistentData(int entityID) => new HexCityPersistentData(entityID) { CityPreset = this };
}

/// <summary>The saved record of a city.</summary>
[JsonTypeName("_Cty")]
public sealed class HexCityPersistentData(int entityID) : CityPersistentData(entityID);
