using InventorySystem.ZN_Loot.Equipment;
using Newtonsoft.Json;

namespace InventorySystem;

/// <summary>One card that the player owns. It grows by levels, paid with material and gold, by grades, paid with tokens, and by its rarity.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ItemInstance
{
    [JsonProperty] private ItemDefinition? definition;
    [JsonProperty] private ItemRarityDefinition? baseRarity;
    [JsonProperty] private ItemRarityDefinition? rarity;
    [JsonProperty] private int level;
    [JsonProperty] private int grade;
    [JsonProperty] private int extraExpTokenValue;
    [JsonProperty] private bool haveSeen = true;

    /// <summary>Save files are read through it as well: a card without its caps would never grow.</summary>
    [JsonConstructor]
    public ItemInstance(ItemDefinition? definition, ItemRarityDefinition? rarity, int level, int grade)
    {
        this.definition = definition;
        this.rarity = baseRarity = rarity;
        this.level = level;
        this.grade = grade;
        FixAttributes();
    }

    public ItemDefinition? Definition => definition;

    /// <summary>The one that it came with.</summary>
    public ItemRarityDefinition? BaseRarity => baseRarity;

    /// <summary>False when the game no longer has such a card or rarity.</summary>
    public bool IsValid => definition is { IsValid: true } && rarity is { IsValid: true };

    public ItemRarityDefinition? Rarity
    {
        get => rarity;
        set
        {
            rarity = value;
            FixAttributes();
        }
    }

    public int Level
    {
        get => level;
        set
        {
            level = value;
            InvokeItemChanged();
        }
    }

    public int Grade
    {
        get => grade;
        set
        {
            grade = value;
            InvokeItemChanged();
        }
    }

    /// <summary>Tokens that wait for the next grade.</summary>
    public int ExtraExpTokens
    {
        get => extraExpTokenValue;
        set
        {
            extraExpTokenValue = value;
            InvokeItemChanged();
        }
    }

    /// <summary>Whether the player has looked at it.</summary>
    public bool HaveSeen
    {
        get => haveSeen;
        set
        {
            if (haveSeen == value)
                return;
            haveSeen = value;
            InvokeItemChanged();
        }
    }

    /// <summary>Of its rarity.</summary>
    public int MaxLevel { get; set; }
    public RarityMaxGrade? GradeDefinition { get; set; }
    public int MaxGrade => GradeDefinition?.MaxGrade ?? 0;

    public bool CanUpgrade => level < MaxLevel;
    public bool CanEnchantGrade => grade < MaxGrade;
    public bool IsMaxGrade => grade == MaxGrade;
    public bool HasNextRarity => GetNextRarity != null;
    public bool CanEnchantRarity => IsMaxGrade && HasNextRarity;
    public bool CanEnchant => CanEnchantGrade || CanEnchantRarity;

    public ItemRarityDefinition? GetNextRarity =>
        IsValid && CardRegistries.Rarities.FindNext(rarity!) is { } next && definition!.IsRarityAvailable(next) ? next : null;

    /// <summary>What it is worth when it is given away for tokens.</summary>
    public int GetTotalExpTokenValue() => Grades.GetExpTokenValue(grade) + extraExpTokenValue;
    public int GetNeededTokensForMaxUpgrade() => Grades.GetTotalExpTokenValue() - GetTotalExpTokenValue();

    /// <summary>The material that its levels have cost.</summary>
    public CurrencyAmountInt GetInvestedMaterials()
    {
        var type = definition!.Type!;
        return new CurrencyAmountInt(type.UpgradeMaterial, type.PricingDefinition.OrNull()?.GetSumMaterials(level) ?? 0);
    }

    /// <summary>Adapts the card to its rarity: caps, and grades for which it has tokens enough.</summary>
    public void FixAttributes()
    {
        baseRarity ??= rarity;
        if (!IsValid)
            return;
        MaxLevel = definition!.GetMaxLevelForRarity(rarity);
        GradeDefinition = definition.Grades.OrNull()?.TryGetGradeInfoForRarity(rarity, out var grades) == true ? grades : null;
        grade = Math.Clamp(grade, 0, MaxGrade);
        while (CanEnchantGrade && GradeDefinition!.GetExpTokenPrice(grade + 1) is var price && extraExpTokenValue >= price)
            Enchant(grade + 1, extraExpTokenValue - price);
    }

    /// <summary>One level more. The caller pays.</summary>
    public void Upgrade()
    {
        if (CanUpgrade)
            Level++;
    }

    public void Enchant(int newGrade, int newExtraExpTokens)
    {
        if (!CanEnchantGrade)
            return;
        grade = newGrade;
        extraExpTokenValue = newExtraExpTokens;
        InvokeItemChanged();
    }

    /// <summary>The next rarity, from its lowest grade on. The caller pays.</summary>
    public void EnchantRarity()
    {
        if (!IsMaxGrade || GetNextRarity is not { } next)
            return;
        grade = 0;
        Rarity = next;
        InvokeItemChanged();
    }

    public bool IsUpgradePurchaseAvailable()
    {
        if (!CanUpgrade || !AGame.TryGetService(out ICurrencyManager? currencies))
            return false;
        definition!.Type!.GetPriceForUpgrade(level + 1, out var materialPrice, out var coinPrice);
        return currencies.HasEnoughCurrency(materialPrice) && currencies.HasEnoughCurrency(coinPrice);
    }

    public bool IsEnchantPurchaseAvailable() =>
        CanEnchant && AGame.TryGetService(out InventoryManager? inventory) && (CanPayRarity(inventory) || CanPayGrade(inventory));

    /// <summary>A card of its own, for previews and matches; it is not in the inventory.</summary>
    public ItemInstance GetCopy() => new(definition, rarity, 1, 0) { level = level, grade = grade, extraExpTokenValue = extraExpTokenValue };

    /// <summary>Lets it change the player's attributes from its slot.</summary>
    public void ApplyAttributes(ItemSlotType slot) => definition!.ApplyAttributes(slot, this);

    /// <summary>Tells the inventory, which saves it.</summary>
    public void InvokeItemChanged()
    {
        if (AGame.HasInstance && AGame.TryGetService(out InventoryManager? inventory))
            inventory.ItemChanged.Dispatch(this);
    }

    public override string ToString() =>
        IsValid ? $"{definition!.AssetName} ({rarity!.AssetName}, lv.{level}, gd.{grade})" : "Invalid item";

    private RarityMaxGrade Grades => GradeDefinition ?? throw new InvalidOperationException($"{this} has no grades for its rarity");

    private bool CanPayRarity(InventoryManager inventory) =>
        IsMaxGrade && GetNextRarity is { } next && definition!.RarityUpCost.OrNull()?.TryGetCostForRarityUp(next, out var cost) == true && CanPay(cost, inventory);

    private bool CanPay(in RarityUpCost cost, InventoryManager inventory) => cost.Type switch
    {
        RarityUpType.fragments => AGame.TryGetService(out ICurrencyManager? currencies)
            && currencies.HasEnoughCurrency(new CurrencyAmountInt("Gold", cost.AdditionalGoldCost))
            && inventory.GetItemFragments(this) >= cost.NumberOfFragmentsNeeded,
        RarityUpType.itemsOfSameRarity => CanGive(inventory.RarityItemCounts.GetValueOrDefault(rarity!), cost, inventory),
        RarityUpType.sameItems => CanGive(inventory.GetSameItemsOfSameRarity(this), cost, inventory),
        _ => throw new ArgumentOutOfRangeException(nameof(cost), cost.Type, null),
    };

    /// <summary>It is not given for itself, though it is counted with the unused cards if it is one.</summary>
    private bool CanGive(int unusedCards, in RarityUpCost cost, InventoryManager inventory) =>
        unusedCards - (inventory.GetInventory().Contains(this) ? 1 : 0) >= cost.NumberOfItemsNeeded;

    /// <summary>Its own tokens can't pay for it.</summary>
    private bool CanPayGrade(InventoryManager inventory)
    {
        if (!CanEnchantGrade)
            return false;
        var missing = Grades.GetExpTokenPrice(grade + 1) - extraExpTokenValue;
        return missing <= inventory.TotalOwnedTokenValue - extraExpTokenValue - GetTotalExpTokenValue() && inventory.HasEnoughCurrencyForEnchant(missing);
    }
}
