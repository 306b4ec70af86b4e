using Engine.Rendering;
using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem;

public enum UnlockType { Grade, Level, Rarity }

/// <summary>An ability that only some cards of a unit have, and what they need for it.</summary>
public sealed class UnitUnlockableAbilities : DataAsset
{
    /// <summary>Which of the three below counts.</summary>
    [Authored] public UnlockType Type;
    [Authored] public int RequiredLevel;
    [Authored] public int RequiredGrade;
    /// <summary>Rarer ones have it too.</summary>
    [Authored] public ItemRarityDefinition? RequiredRarity;
    [Authored] public ABaseHexUnitAbilityPreset? AbilityPreset;

    public bool IsUnlockedFor(ItemInstance item) => IsUnlockedFor(item.Rarity, item.Level, item.Grade);

    public bool IsUnlockedFor(ItemRarityDefinition? rarity, int level, int grade) => Type switch
    {
        UnlockType.Grade => grade >= RequiredGrade,
        UnlockType.Level => level >= RequiredLevel,
        UnlockType.Rarity => rarity?.CompareValue >= RequiredRarity!.CompareValue,
        _ => WarnOfType(false),
    };

    /// <summary>What a locked ability says about its key.</summary>
    public void GetTextToUnlock(out string text, out Color color) => (text, color) = Type switch
    {
        UnlockType.Rarity => (RequiredRarity!.NameLocalized.ToString(), RequiredRarity.TextColor),
        UnlockType.Level => ($"Lv.{RequiredLevel}", Color.White),
        UnlockType.Grade => ($"{RequiredGrade}", Color.White),
        _ => WarnOfType(("", Color.White)),
    };

    public bool TryGetImage([NotNullWhen(true)] out Sprite? imageToShow)
    {
        imageToShow = Type == UnlockType.Rarity ? RequiredRarity!.FrameImage : null;
        return imageToShow != null;
    }

    private T WarnOfType<T>(T answer)
    {
        Debug.LogError($"Invalid unlock type {Type}", this);
        return answer;
    }
}
