/*
 * Presents chests and other rewards in lists of possible rewards, in the shop and as reward
 * instances. The definition displays tell through CanDisplay whether a reward fits, and check its
 * kind again when displaying because it arrives as a general interface. The shop display sorts its
 * offer by the kind of reward and hands a chest on to a display controller. For a reward instance,
 * ZNRewardInstanceDisplay passes the chest to ChestRewardDisplay and leaves other rewards to its
 * base class.
 */
using ChestRewards;
using Currency;
using Engine.Ui;
using Offers;
using Shop;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace Rewards;

/// <summary>What a chest may hold, each thing in a display of its own.</summary>
public sealed class ChestRewardDefinitionDisplay : MultiRewardDefinitionDisplay
{
    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is ChestRewardDefinition;

    public override void DisplayDefinition(IRewardDefinition rewardDefinition, Transform? parentContainer, List<RewardDefinitionDisplayPreset> availableDisplays, float totalWeight)
    {
        // The base class receives the chest's drop definition in place of the chest, so it lists
        // the contents. A chest without a definition or without drops adds nothing.
        if (rewardDefinition is ChestRewardDefinition { ChestDefinition.ChestDropDefinition: { } drop })
            base.DisplayDefinition(drop, parentContainer, availableDisplays, totalWeight);
    }
}

/// <summary>A closed chest, which opens a window about itself.</summary>
public sealed class ChestRewardDefinitionButtonDisplay : RandomAmountRewardDefinitionDisplay
{
    [Authored] private Button? Button;
    /// <summary>Gets the reward.</summary>
    [Authored] private WindowDefinition? WindowDefinition;
    [Authored] private Image? Icon;
    [Authored] private Text? Name;

    /// <summary>The one that it shows.</summary>
    public ChestRewardDefinition? TargetDefinition { get; private set; }

    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is ChestRewardDefinition;

    public override void DisplayRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight)
    {
        base.DisplayRewardDefinition(rewardDefinition, totalWeight);
        if (rewardDefinition is not ChestRewardDefinition chest)
            return;
        // OpenWindow later passes this on as the context of the window; until a chest has been
        // displayed it is null.
        TargetDefinition = chest;
        if (Icon.Exists())
            Icon.Sprite = chest.ChestDefinition?.ChestSpriteClosed;
        if (Name.Exists())
            Name.Value = chest.ChestDefinition?.ChestNameLocalized ?? "";
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Button?.Clicked.Add(OpenWindow);
    }

    protected override void WhenDestroyed()
    {
        Button?.Clicked.Remove(OpenWindow);
        base.WhenDestroyed();
    }

    private void OpenWindow()
    {
        // Without a window definition or a window manager the press does nothing.
        if (WindowDefinition.Exists() && AGame.TryGetService(out IWindowManager? windows))
            windows.OpenWindowOnRoot(WindowDefinition, TargetDefinition);
    }
}

/// <summary>An amount of one of several materials.</summary>
public sealed class MultiMaterialsDefinitionDisplay : RandomRewardDefinitionDisplay
{
    [Authored] private DoubleMinMaxDisplay Display = new();

    /// <summary>
    /// Each currency in the list has to be a material; a single other one makes the display refuse
    /// the reward. An empty list is accepted, since TrueForAll holds when there is nothing to test.
    /// </summary>
    public override bool CanDisplay(IRewardDefinition? rewardDefinition) =>
        rewardDefinition is RandomMultiCurrencyRewardDefinition reward && reward.CurrencyDefinitions.TrueForAll(entry => entry.CurrencyDefinition is MaterialCurrencyDefinitionInt);

    public override void DisplayRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight)
    {
        base.DisplayRewardDefinition(rewardDefinition, totalWeight);
        if (rewardDefinition is RandomMultiCurrencyRewardDefinition reward)
            Display.UpdateDisplay(reward.Min, reward.Max);
    }
}

/// <summary>What an offer of the shop may bring.</summary>
public abstract class AShopRewardsDefinitionDisplay : Component
{
    [Authored] private protected ARewardDefinitionDisplayController? displayController;

    public abstract void Initialize(OrbitanneVCOfferDefinition definition);
}

/// <summary>A chest of the shop with its name, a line about it and all that it may hold.</summary>
public sealed class ShopChestRewardsDefinitionDisplay : AShopRewardsDefinitionDisplay
{
    [Authored] private Text? Name;
    [Authored] private Image? Icon;
    [Authored] private LocalizedText? Description;

    public override void Initialize(OrbitanneVCOfferDefinition definition)
    {
        // No reward logs an error and writes placeholders, and a chest with a definition is shown.
        // Anything else, including a chest reward whose ChestDefinition is null, logs an error and
        // leaves the display as it was.
        switch (definition.RewardDefinition)
        {
            case null:
                Debug.LogError($"[{GetType().Name}]: Reward not found", this);
                Show("Not Found", "Not Found", null);
                break;
            case ChestRewardDefinition { ChestDefinition: { } chest } reward:
                // The offer's own picture goes before that of the closed chest.
                Show(chest.ChestNameLocalized, definition.DescriptionTerm, definition.OfferSprite ?? chest.ChestSpriteClosed);
                displayController.OrNull()?.SetRewardDefinition(reward);
                break;
            default:
                Debug.LogError($"[{GetType().Name}]: Bad Reward Type", this);
                break;
        }
    }

    /// <summary>
    /// A null picture is assigned too, so the icon loses its former sprite when the reward is
    /// missing.
    /// </summary>
    private void Show(string name, string term, Engine.Rendering.Sprite? picture)
    {
        if (Name.Exists())
            Name.Value = name;
        if (Description.Exists())
            Description.Term = term;
        if (Icon.Exists())
            Icon.Sprite = picture;
    }
}

/// <summary>A chest with its name.</summary>
public class ChestRewardDisplay : Component
{
    [Authored] private AChest? _chest;
    [Authored] private Text? Name;
    [Authored] private Image? Icon;

    public AChest? Chest
    {
        get => _chest;
        set
        {
            _chest = value;
            // On an inactive object the chest is just stored; its name and picture change at the
            // next call of UpdateGraphic.
            if (SceneObject.Active)
                UpdateGraphic();
        }
    }

    public virtual void UpdateGraphic()
    {
        // The error does not end the method: a missing chest goes on to be shown as Not Found with
        // no sprite.
        if (_chest == null)
            Debug.LogError($"[{GetType().Name}]: Chest not found", this);
        if (Name.Exists())
            Name.Value = _chest?.ChestNameLocalized ?? "Not Found";
        if (Icon.Exists())
            Icon.Sprite = _chest?.ChestSpriteOpened;
    }
}

/// <summary>Fills its places with currencies, and shows a chest as a chest.</summary>
public sealed class ZNRewardInstanceDisplay : CurrencyRIDisplayController
{
    [Authored] private ChestRewardDisplay ChestRewardDisplay = null!;

    public override bool TryDisplayReward(IRewardInstance? rewardInstance)
    {
        if (rewardInstance is not ChestRewardInstance chest)
            return base.TryDisplayReward(rewardInstance);
        // Setting the property redraws the chest display if it is active. The true that follows
        // reports the reward as handled, and the base class is not asked.
        ChestRewardDisplay.Chest = chest.ChestDefinition;
        return true;
    }
}
