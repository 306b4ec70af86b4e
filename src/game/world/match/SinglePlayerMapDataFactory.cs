/*
 * Extends the common player record with units, talents and bonus coins from the player's
 * definition. The base class calls CreatePlayer before it makes any units, so the units data set
 * here is already there when unit stats are looked up.
 */
using TalentSystem;
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>Makes the matches of the player before the screen: players bring their units, talents and coins.</summary>
/// <param name="playerDefinitions">The player of each number.</param>
public sealed class SinglePlayerMapDataFactory(List<PlayerDefinition> playerDefinitions) : AMapDataFactory
{
    public List<PlayerDefinition> PlayerDefinitions => playerDefinitions;

    protected override IPlayerPersistentData CreatePlayer(MapGeneratedPlayer mapGeneratedPlayer, string name, Color color, IEntityIDProvider entityIDProvider)
    {
        var record = base.CreatePlayer(mapGeneratedPlayer, name, color, entityIDProvider);
        if (record is not HexPlayerPersistentData player)
            return record;
        // The index is the player number, not the position among the generated players: number 2
        // reads the third entry. A number beyond the list throws.
        var definition = playerDefinitions[player.PlayerNumber];
        player.UnitsData = GetUnits(definition.overriddenUnits);
        // Needs UnitsData from the line above, because a rival's talents depend on its highest
        // unit level.
        player.Attributes = GetTalents(player);
        player.BonusStartingCoins = definition.startingCoinsBonus;
        return player;
    }

    private static HexPlayerUnitsData GetUnits(IHexPlayerUnitInitializer? initializer) =>
        initializer == null ? new HexPlayerUnitsData()
        : initializer.TryGetPlayerHeroUnit(out var hero) ? new HexPlayerUnitsData(initializer.GetPlayerUnits(), hero)
        : new HexPlayerUnitsData(initializer.GetPlayerUnits());

    /// <summary>
    /// Local players get their own attributes and rivals generated ones. If the service is not
    /// registered, the default value is used.
    /// </summary>
    private static HexPlayerAttributesCollection GetTalents(HexPlayerPersistentData player) =>
        player.Brain!.IsLocalPlayer
            ? AGame.TryGetService(out PlayerAttributesManager? attributes) ? attributes.GetAttributeCollectionForLocalPlayer() : default
            : AGame.TryGetService(out TalentManager? talents) ? talents.GenerateTalentValuePairForAI(player.UnitsData!.GetHighestUnitLevel()) : default;
}
