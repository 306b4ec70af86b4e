/*
 * When unlocked, marks each hidden resource of one preset on the map as discovered and redraws it,
 * whoever unlocked it.
 */
using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Uncovers all hidden resources of a kind, for everybody. They keep that in their saved records.</summary>
public sealed class RevealResourceTechnology : TechnologyPreset, IOnUnlockTechnologyListener
{
    [Authored] public HiddenResourcePreset? ResourcePreset;
    [Authored] private CurrencyAmountInt[] _baseCost = [];

    public override CurrencyAmountInt[]? BaseCost => _baseCost;

    public override void RegisterSavedPresets(DataAssetDictionary dictionary) => dictionary.AddEntry(ResourcePreset!);

    public void OnUnlockTechnology(ABasePlayer player, IGameWorld gameWorld)
    {
        // The finds of all cells add up in this one list before any of them is changed.
        using var resources = TempList<HiddenMapResource>.GetList();
        foreach (var cell in gameWorld.Cells)
            cell.GetMapEntitiesOnCell(resources);
        foreach (var resource in resources)
            if (resource.Data.Preset == ResourcePreset)
            {
                resource.Data.Discovered = true;
                resource.UpdateGraphic();
            }
    }

    /// <summary>
    /// Nothing to repeat here, because Discovered comes back with the saved data of each resource.
    /// </summary>
    public void OnLoadUnlockedTechnology(ABasePlayer player, IGameWorld gameWorld) { }
}
