/*
 * Finds and creates the display for a reward definition. A list of presets is searched for the
 * first one whose template accepts the definition, and that preset then supplies a display, from
 * the pool if it uses one, or else as a new copy of its template. The extension methods hold the
 * search, and AvailableRewardDefinitionDisplays offers it for an authored list.
 */
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>One way to show what a reward may give.</summary>
public class RewardDefinitionDisplayPreset : ARewardDisplayPreset
{
    /// <summary>
    /// Read only when DisplayListModification is Replace; the list itself is handed out, not a
    /// copy, so callers must not change it.
    /// </summary>
    [Authored] public List<RewardDefinitionDisplayPreset> ReplaceByDisplayPresets = [];
    [Authored] public List<RewardDefinitionDisplayPreset> AddDisplayPresets = [];
    /// <summary>
    /// Removal comes before adding, and what is present is not added twice: [A, B] with A removed
    /// and B, C added gives [B, C]. The work is done on a copy, so the caller's list stays as it
    /// was.
    /// </summary>
    [Authored] public List<RewardDefinitionDisplayPreset> RemoveDisplayPresets = [];

    /// <summary>
    /// Asks the component on the template, so no copy is made just to find out. Without a template,
    /// or without a display on its root, the answer is false.
    /// </summary>
    public virtual bool CanDisplayRewardDefinition(IRewardDefinition? rewardDefinition) =>
        GetRewardDefinitionDisplayInTemplate()?.CanDisplay(rewardDefinition) == true;

    /// <summary>The presets for the rewards inside the one that it shows.</summary>
    public virtual List<RewardDefinitionDisplayPreset> GetDisplayPresetsForNestedDisplays(List<RewardDefinitionDisplayPreset> displayPresets) =>
        GetNestedPresets(DisplayListModification, displayPresets, ReplaceByDisplayPresets, RemoveDisplayPresets, AddDisplayPresets);

    /// <summary>
    /// Falls through to a new display when the preset is not pooled, the pool service is missing,
    /// or the pool returns null.
    /// </summary>
    public virtual ABaseRewardDefinitionDisplay? GetRewardDefinitionDisplay(Transform? parent, bool worldPositionStays) =>
        FindPool()?.GetDisplay(this, parent, worldPositionStays) ?? GetNewRewardDefinitionDisplay(parent, worldPositionStays);

    public virtual ABaseRewardDefinitionDisplay? GetNewRewardDefinitionDisplay(Transform? parent, bool worldPositionStays)
    {
        var display = GetNewDisplay<ABaseRewardDefinitionDisplay>(parent, worldPositionStays);
        // The display has to know its preset, so this belongs to every creation, also the one for
        // the pool.
        display?.SetDisplayPreset(this);
        return display;
    }

    /// <summary>For questions to the template itself.</summary>
    public virtual ABaseRewardDefinitionDisplay? GetRewardDefinitionDisplayInTemplate() => DisplayTemplate?.Get<ABaseRewardDefinitionDisplay>();

    /// <summary>
    /// Made without a parent, since its place is not known yet.
    /// </summary>
    public override SceneObject? CreateForPool() => GetNewRewardDefinitionDisplay(null, false)?.SceneObject;
}

/// <summary>The presets that a place uses, in the order in which they are tried.</summary>
public sealed class AvailableRewardDefinitionDisplays : DataAsset
{
    [Authored] public List<RewardDefinitionDisplayPreset> Displays = [];

    /// <summary>
    /// A general preset at the front of the list keeps the more special ones behind it from being
    /// used.
    /// </summary>
    public RewardDefinitionDisplayPreset? GetDisplayPresetForDefinition(IRewardDefinition? rewardDefinition) => Displays.GetDisplayPresetForDefinition(rewardDefinition);

    public ABaseRewardDefinitionDisplay? GetDisplayForDefinition(IRewardDefinition? rewardDefinition, Transform? parent, bool worldPositionStays) =>
        Displays.GetDisplayForDefinition(rewardDefinition, parent, worldPositionStays);
}

public static class RewardDefinitionDisplayPresetExtensions
{
    /// <summary>The first that fits.</summary>
    public static RewardDefinitionDisplayPreset? GetDisplayPresetForDefinition(this List<RewardDefinitionDisplayPreset> displayPresets, IRewardDefinition? rewardDefinition) =>
        displayPresets.Find(preset => preset.CanDisplayRewardDefinition(rewardDefinition));

    /// <summary>
    /// Null has two causes: no preset fits, or the one that fits has no usable template. The search
    /// does not go on to the next preset in the second case.
    /// </summary>
    public static ABaseRewardDefinitionDisplay? GetDisplayForDefinition(this List<RewardDefinitionDisplayPreset> displayPresets,
        IRewardDefinition? rewardDefinition, Transform? parent, bool worldPositionStays) =>
        displayPresets.GetDisplayPresetForDefinition(rewardDefinition)?.GetRewardDefinitionDisplay(parent, worldPositionStays);
}
