using ChestRewards;
using Engine.Rendering;
using Engine.Ui;
using InventorySystem.ZN_Loot.Equipment;

namespace Shop;

/// <summary>A chest: its looks, and what windows say about what it holds.</summary>
public abstract class AChest : ASavedDefinition, IRemoteConfigUpdatable
{
    /// <summary>Stands in save files and never changes.</summary>
    [Authored] public string UniqueID = "";
    [Authored] public Sprite? ChestSpriteClosed;
    [Authored] public Sprite? ChestSpriteOpened;
    /// <summary>The wall of the open chest, which hides what still lies in it.</summary>
    [Authored] public Sprite? ChestSpriteFront;
    /// <summary>As one of several rewards.</summary>
    [Authored] public Sprite? ChestSpriteItemReward;
    [Authored] public LocalizedString ChestNameLocalized;
    /// <summary>How many cards it holds.</summary>
    [Authored] public int LocalizationItemCount;
    /// <summary>Which rarities they may have.</summary>
    [Authored] public List<ItemRarityDefinition> LocalizationRarities = [];

    public override string SaveID { get => UniqueID; set => UniqueID = value; }

    /// <summary>Tells of its cards: their number is "{[PARAM1]}", their rarities are "{[PARAM2]}".</summary>
    public string Describe(string term) => Localization.TranslateWith(term, ("PARAM1", $"{LocalizationItemCount}"),
        ("PARAM2", string.Join(", ", LocalizationRarities.Select(rarity => rarity.RichColorNameLocalized))));

    public virtual void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public virtual void RemoteUpdate() { }
}

/// <summary>A chest of the shop.</summary>
public sealed class ChestDefinition : AChest
{
    [Authored] public IRewardDefinition? ChestDropDefinition;
    [Authored] public RemoteConfigValueUpdater RemoteDropDefinition = new();

    /// <summary>What it holds this time.</summary>
    public ChestRewardInstance GetChestRewardInstance() => new(this, ChestDropDefinition?.CreateReward());

    public override void RemoteUpdate() => RemoteDropDefinition.ReplaceValue<IRewardDefinition>(drop => ChestDropDefinition = drop);
}
