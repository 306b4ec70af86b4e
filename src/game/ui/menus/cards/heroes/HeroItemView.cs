/*
 * Fills one entry of the hero list, either from an owned card or from the bare definition of a
 * hero who is not owned. SetUnlockedHero and SetLockedHero both call Show for the parts they have
 * in common, then set what differs: level, frame, mark and fragments for the one, the hint for the
 * other. Show also stores the definition that a tap passes to the detail window.
 */
using Engine.Ui;
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using Tavu.View;
using UI.LevelUI;
using Wendamar.Framework.Visuals.DynamicMaterial.Animator.Shiny;

namespace UI.Menu.EquipView;

/// <summary>A hero in the list of all. A tap opens his card.</summary>
public sealed class HeroItemView : ParentViewBehaviour
{
    private const float AlphaWhileLocked = 0.5f;

    [Authored] private Button _button = null!;
    [Authored] private UnitPortrait _heroImage = null!;
    [Authored] private RawImage Picture = null!;
    [Authored] private Text _heroNameText = null!;
    [Authored] private Text _heroRarityText = null!;
    /// <summary>Takes the colour of the rarity.</summary>
    [Authored] private Graphic _backgroundImage = null!;
    [Authored] private SceneObject Level = null!;
    [Authored] private Text _heroLevelText = null!;
    /// <summary>The way to the next rarity.</summary>
    [Authored] private SceneObject Fragments = null!;
    [Authored] private Image _heroCurrencyImage = null!;
    [Authored] private DeltaProgressBarController _progressBar = null!;
    /// <summary>On the full bar of a hero who can be raised.</summary>
    [Authored] private ShinyAnimator _progressbarShine = null!;
    [Authored] private Text _fragmentsText = null!;
    [Authored] private SceneObject Locked = null!;
    [Authored] private LocalizedText lockedInfoLocalize = null!;
    [Authored, Term] private string normalLockedInfo = "";
    [Authored, Term] private string premiumLockedInfo = "";
    /// <summary>He leads the army.</summary>
    [Authored] private SceneObject _selectFrame = null!;
    [Authored] private SceneObject _newNotification = null!;
    [Authored] private WindowDefinition _heroDetailWindow = null!;

    private ItemDefinition? _currentHero;

    private static InventoryManager Inventory => AGame.Service<InventoryManager>();

    public void SetUnlockedHero(ItemInstance heroItem)
    {
        // Show comes first in both paths: it switches Level and Locked to opposite states and
        // remembers the hero for the tap.
        Show(heroItem.Definition!, heroItem.Rarity!, isUnlocked: true);
        _heroLevelText.Value = $"{heroItem.Level}/{heroItem.MaxLevel}";
        _selectFrame.SetActive(heroItem == Inventory.GetEquippedHero());
        _newNotification.SetActive(!heroItem.HaveSeen);
        // False when no fragment count applies to this card; the row is then hidden and the bar
        // set to full.
        var canRise = Inventory.TryGetFragmentsForItem(heroItem, out var owned, out var needed);
        Fragments.SetActive(canRise);
        // The cast keeps the fraction that integer division would drop, and the cap holds a
        // surplus at a full bar: 15 of 20 gives 0.75, 30 of 20 gives 1.
        _progressBar.JumpToProgress(canRise ? Math.Min(1, (float)owned / needed) : 1);
        _progressbarShine.SceneObject.SetActive(heroItem.IsEnchantPurchaseAvailable());
        _fragmentsText.Value = $"{owned}/{needed}";
    }

    public void SetLockedHero(ItemDefinition heroDefinition)
    {
        // A hero who is not owned has no instance and so no rarity of his own; the lowest one he
        // can have stands in for it.
        Show(heroDefinition, heroDefinition.GetLowestAvailableRarity(), isUnlocked: false);
        // These three are switched off explicitly, so that nothing remains from an owned hero
        // shown in this view before.
        _selectFrame.SetActive(false);
        _newNotification.SetActive(false);
        Fragments.SetActive(false);
        lockedInfoLocalize.Term = Inventory.IsPremiumUnit(heroDefinition) ? premiumLockedInfo : normalLockedInfo;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Passes the definition and not an owned instance, so locked heroes open the same window.
        // The field is read at the tap, which lets one handler serve whichever hero is shown then.
        _button.Clicked.Add(() => VevIvaz.WindowManager.OpenWindowOnRoot(_heroDetailWindow, _currentHero));
    }

    private void Show(ItemDefinition hero, ItemRarityDefinition rarity, bool isUnlocked)
    {
        _currentHero = hero;
        _heroImage.Show((hero as UnitItemDefinition)?.UnitPreset, OwnerColor.Player);
        Picture.Alpha = isUnlocked ? 1 : AlphaWhileLocked;
        _heroCurrencyImage.Sprite = hero.Icon;
        _heroNameText.Value = hero.NameLocalized;
        (_heroRarityText.Value, _heroRarityText.Color) = (rarity.NameLocalized, rarity.TextColor);
        _backgroundImage.Color = rarity.Color;
        Level.SetActive(isUnlocked);
        Locked.SetActive(!isUnlocked);
    }
}
