using Engine.Rendering;
using Engine.Ui;
using Tavu.Render;

namespace InventorySystem.ZN_Loot.Equipment;

/// <summary>How rare a card is: its colour, and how far it can grow.</summary>
public sealed class ItemRarityDefinition : SavedDefinition
{
    [Authored] public LocalizedString NameLocalized;
    /// <summary>Of frames and effects.</summary>
    [Authored] public Color Color;
    /// <summary>Of its name in texts.</summary>
    [Authored] public Color TextColor;
    [Authored] public Sprite? FrameImage;
    /// <summary>The rarer, the more a portrait shines that is shown large.</summary>
    [Authored] public UnitMaterial Light = new();
    /// <summary>The higher, the rarer; the common one has 1.</summary>
    [Authored] public int CompareValue;

    public string RichColorNameLocalized => $"<color={TextColor.ToHex()}>{NameLocalized}</color>";
}
