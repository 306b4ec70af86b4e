using Questboard.Events;
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>Hunts an animal that lives on the map.</summary>
public abstract class AHuntAnimalTechnologyPreset : AHarvestTechnologyPreset
{
    [Authored] public HuntedAnimalPreset? HuntedAnimalPreset;

    public abstract CurrencyAmountInt BaseReward { get; }

    protected override AMapObjectPreset? HarvestedPreset => HuntedAnimalPreset;
    protected override IReadOnlyList<CurrencyAmountInt> ShownRewards => [BaseReward];
}

/// <summary>Feeds the city on whose land the animal lives.</summary>
public sealed class HuntAnimalCityTechnologyPreset : AHuntAnimalTechnologyPreset, ICityDevelopmentGatherResourcePreset
{
    public override CurrencyAmountInt BaseReward => HuntedAnimalPreset!.Population;
    public CurrencyAmountInt BaseCityDevelopment => BaseReward;
    public CurrencyAmountInt GetTotalCityDevelopment(IGameWorld gameWorld, ABaseCell targetCell) => BaseReward;

    public override bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber) =>
        cell.IsOnLandOf(playerNumber) && base.IsValidFor(gameWorld, cell, playerNumber);

    protected override void AddRewards(IGameWorld gameWorld, ABaseCell onCell, IMapObject mapObject)
    {
        if (TryFeedCity(gameWorld, onCell, mapObject, BaseReward))
            VevIvaz.Tell(new EventQuestboardAnimalKilled());
    }

    protected override bool IsWorthTelling(ABaseCell cell, int playerNumber) => cell.IsOnLandOf(playerNumber);
}

/// <summary>Pays the player of a unit that lives off the land and stands where the animal is. That costs the unit an action.</summary>
public sealed class HuntAnimalUnitTechnologyPreset : AHuntAnimalTechnologyPreset, IOnCellUnitTechnology, IOneTimeRewardTechnologyPreset
{
    public override CurrencyAmountInt BaseReward => OneTimeRewards[0];
    public CurrencyAmountInt[] OneTimeRewards => HuntedAnimalPreset!.CurrencyReward;

    /// <summary>It must still have a way of its own to go.</summary>
    public override bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber) =>
        cell.TryGetForager(playerNumber, out var unit) && unit.BaseData.MovementActionPoints > 0 && base.IsValidFor(gameWorld, cell, playerNumber);

    /// <summary>The first amount is all that is paid.</summary>
    protected override void AddRewards(IGameWorld gameWorld, ABaseCell onCell, IMapObject mapObject) => PayForager(gameWorld, onCell, mapObject, [BaseReward]);
    protected override bool IsWorthTelling(ABaseCell cell, int playerNumber) => cell.ContainsMapEntity<OwnedLand>();
}
