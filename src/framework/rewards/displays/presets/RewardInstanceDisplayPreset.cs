/*
 * Does for rewards that were already created what the definition presets do for possible ones. The
 * first preset in a list whose template can display the reward is chosen, and it takes a display
 * from the pool or copies its template. Each new display is told which preset it came from.
 * Callers use the extension methods on any list, or AvailableRewardInstanceDisplays for an
 * authored one.
 */
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>One way to show rewards that a player gets.</summary>
public class RewardInstanceDisplayPreset : ARewardDisplayPreset
{
    [Authored] public List<RewardInstanceDisplayPreset> ReplaceByDisplayPresets = [];
    /// <summary>
    /// Used together with RemoveDisplayPresets, and only under AddAndRemove. A preset in both lists
    /// moves to the end: [A, B] with A removed and added gives [B, A], so it is tried last.
    /// </summary>
    [Authored] public List<RewardInstanceDisplayPreset> AddDisplayPresets = [];
    [Authored] public List<RewardInstanceDisplayPreset> RemoveDisplayPresets = [];

    /// <summary>
    /// Only the template is asked and nothing is created. A preset without a template fits no
    /// reward, so a search passes over it.
    /// </summary>
    public bool CanDisplayRewardInstance(IRewardInstance? rewardInstance) => GetRewardInstanceDisplayInTemplate()?.CanDisplay(rewardInstance) == true;

    /// <summary>The presets for the rewards inside the one that it shows.</summary>
    public virtual List<RewardInstanceDisplayPreset> GetDisplayPresetsForNestedDisplays(List<RewardInstanceDisplayPreset> displayPresets) =>
        GetNestedPresets(DisplayListModification, displayPresets, ReplaceByDisplayPresets, RemoveDisplayPresets, AddDisplayPresets);

    /// <summary>
    /// The pool is tried first; each null on that path, from an unpooled preset to a pool without a
    /// result, leads to a fresh copy.
    /// </summary>
    public virtual ABaseRewardInstanceDisplay? GetRewardInstanceDisplay(Transform? parent, bool worldPositionStays) =>
        FindPool()?.GetDisplay(this, parent, worldPositionStays) ?? GetNewRewardInstanceDisplay(parent, worldPositionStays);

    public virtual ABaseRewardInstanceDisplay? GetNewRewardInstanceDisplay(Transform? parent, bool worldPositionStays)
    {
        var display = GetNewDisplay<ABaseRewardInstanceDisplay>(parent, worldPositionStays);
        // Null when there is no template or its root lacks the display component; callers have to
        // expect that.
        if (display != null)
            display.Preset = this;
        return display;
    }

    /// <summary>For questions to the template itself.</summary>
    public virtual ABaseRewardInstanceDisplay? GetRewardInstanceDisplayInTemplate() => DisplayTemplate?.Get<ABaseRewardInstanceDisplay>();

    /// <summary>
    /// Goes through the same creation as an unpooled display, so Preset is set here too. It has no
    /// parent until it is used.
    /// </summary>
    public override SceneObject? CreateForPool() => GetNewRewardInstanceDisplay(null, false)?.SceneObject;
}

/// <summary>The presets that a place uses, in the order in which they are tried.</summary>
public sealed class AvailableRewardInstanceDisplays : DataAsset
{
    [Authored] public List<RewardInstanceDisplayPreset> Displays = [];

    public RewardInstanceDisplayPreset? GetDisplayPresetForInstance(IRewardInstance? rewardInstance) => Displays.GetDisplayPresetForInstance(rewardInstance);
    /// <summary>
    /// Gives the display no parent; the caller has to place it. The extension method takes a parent
    /// directly.
    /// </summary>
    public ABaseRewardInstanceDisplay? GetDisplayForInstance(IRewardInstance? rewardInstance) => Displays.GetDisplayForInstance(rewardInstance, null, false);
}

public static class RewardInstanceDisplayPresetExtensions
{
    /// <summary>The first that fits.</summary>
    public static RewardInstanceDisplayPreset? GetDisplayPresetForInstance(this List<RewardInstanceDisplayPreset> displayPresets, IRewardInstance? rewardInstance) =>
        displayPresets.Find(preset => preset.CanDisplayRewardInstance(rewardInstance));

    /// <summary>
    /// Stops at the first preset that fits, even if that one then yields no display.
    /// </summary>
    public static ABaseRewardInstanceDisplay? GetDisplayForInstance(this List<RewardInstanceDisplayPreset> displayPresets,
        IRewardInstance? rewardInstance, Transform? parent, bool worldPositionStays) =>
        displayPresets.GetDisplayPresetForInstance(rewardInstance)?.GetRewardInstanceDisplay(parent, worldPositionStays);
}
