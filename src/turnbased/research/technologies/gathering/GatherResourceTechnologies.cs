using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Turns a resource into money for the player.</summary>
public abstract class AGatherResourceTechnologyPreset : AHarvestTechnologyPreset, IOneTimeRewardTechnologyPreset
{
    [Authored] public AMapObjectPreset? RemovableObjectPreset;
    /// <summary>What it pays; the texts show the first amount.</summary>
    [Authored] private CurrencyAmountInt[] _resourceCurrencyAmountsInt = [];

    public CurrencyAmountInt[] OneTimeRewards => _resourceCurrencyAmountsInt;

    protected override AMapObjectPreset? HarvestedPreset => RemovableObjectPreset;
    protected override IReadOnlyList<CurrencyAmountInt> ShownRewards => _resourceCurrencyAmountsInt;
}

/// <summary>On the land of the player's cities.</summary>
public sealed class GatherResourceOnCityLandTechnologyPreset : AGatherResourceTechnologyPreset
{
    public override bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber) =>
        cell.IsOnLandOf(playerNumber) && base.IsValidFor(gameWorld, cell, playerNumber);

    protected override void AddRewards(IGameWorld gameWorld, ABaseCell onCell, IMapObject mapObject)
    {
        if (onCell.GetMapEntityOnCell<OwnedLand>().TryGetOwnerPlayer(out var player))
            gameWorld.MapEventAggregator.Trigger(new AddCurrencyToPlayerEvent(OneTimeRewards, player.PlayerNumber, mapObject, mapObject.GetPosition()));
    }

    protected override bool IsWorthTelling(ABaseCell cell, int playerNumber) => cell.IsOnLandOf(playerNumber);
}

/// <summary>By a unit that lives off the land, on the cell where it stands. That costs it an action.</summary>
public sealed class GatherResourceWithUnitTechnologyPreset : AGatherResourceTechnologyPreset, IOnCellUnitTechnology
{
    public override bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber) =>
        cell.TryGetForager(playerNumber, out _) && base.IsValidFor(gameWorld, cell, playerNumber);

    protected override void AddRewards(IGameWorld gameWorld, ABaseCell onCell, IMapObject mapObject) => PayForager(gameWorld, onCell, mapObject, OneTimeRewards);
    protected override bool IsWorthTelling(ABaseCell cell, int playerNumber) => cell.ContainsMapEntity<OwnedLand>();
}

/// <summary>Lets a city grow by a resource of its land.</summary>
public sealed class GatherCityResourceTechnologyPreset : AHarvestTechnologyPreset, ICityDevelopmentGatherResourcePreset
{
    [Authored] public AMapObjectPreset? RemovableObjectPreset;
    /// <summary>Growth of the city.</summary>
    [Authored] public CurrencyAmountInt CityDevelopment = null!;

    public CurrencyAmountInt BaseCityDevelopment => CityDevelopment;
    public CurrencyAmountInt GetTotalCityDevelopment(IGameWorld gameWorld, ABaseCell targetCell) => CityDevelopment;

    protected override AMapObjectPreset? HarvestedPreset => RemovableObjectPreset;
    protected override IReadOnlyList<CurrencyAmountInt> ShownRewards => [CityDevelopment];

    public override bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber) =>
        cell.IsOnLandOf(playerNumber) && base.IsValidFor(gameWorld, cell, playerNumber);

    protected override void AddRewards(IGameWorld gameWorld, ABaseCell onCell, IMapObject mapObject) => TryFeedCity(gameWorld, onCell, mapObject, CityDevelopment);
    protected override bool IsWorthTelling(ABaseCell cell, int playerNumber) => cell.IsOnLandOf(playerNumber);
}

/// <summary>Lets a city grow by something that lies on the map.</summary>
public interface ICityDevelopmentGatherResourcePreset : ICityDevelopmentSourcePreset;
