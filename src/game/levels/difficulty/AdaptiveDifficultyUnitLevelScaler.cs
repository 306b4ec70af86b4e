using InventorySystem;
using Newtonsoft.Json;

namespace Levels;

/// <summary>Makes the levels of cards comparable: some types are worth more at the same level than others.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class AdaptiveDifficultyUnitLevelScaler
{
    /// <summary>Levels of the type for each level of an ordinary card, by the id of the type.</summary>
    [Authored, JsonProperty("scalings")] private Dictionary<string, float> _unitScalings = [];

    public float GetScaling(ItemTypeDefinition? itemType)
    {
        if (itemType != null && _unitScalings.TryGetValue(itemType.SaveID, out var scale))
            return scale;
        Debug.LogWarning($"[{GetType().Name}] Trying to get scaling for unit without defined scale value: {itemType}");
        return 1;
    }

    public int GetScaledLevelFromBaseLevel(int baseLevel, ItemTypeDefinition? itemType) => Scale(baseLevel, GetScaling(itemType));
    public int GetBaseLevel(int currentLevel, ItemTypeDefinition? itemType) => Scale(currentLevel, 1 / GetScaling(itemType));

    private static int Scale(int level, float scale) => scale > 0 && float.IsFinite(scale) ? Maths.Round(scale * level) : 0;
}
