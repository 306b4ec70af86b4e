using Engine.Animation;
using Engine.Audio;
using Engine.Ui;
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using UI.LevelUI;

namespace UI.Menu.EquipView;

/// <summary>Draws a card wherever cards appear, and plays what happens when it grows. What a template leaves out is not shown.</summary>
public class EquipItemDisplay : ParentViewBehaviour
{
    private const float UpgradeSeconds = 0.33f, RaritySeconds = 0.66f, BreathSeconds = 0.5f, MomentSeconds = 1;

    [Authored] private UnitPortrait? itemImage;
    /// <summary>Takes the colour of the rarity.</summary>
    [Authored] private Graphic? frameImage;
    [Authored] private Image? slotIcon;
    [Authored] private UpgradeStarsDisplay? upgradeStarsDisplay;
    [Authored] private SceneObject? newNotification;
    [Authored] private Button? button;
    [Authored] private SceneObject? selectedSign;
    [Authored] private CanvasGroup? canvasGroup;
    [Authored] private Text? nameText;
    [Authored] private Text? rarityText;
    [Authored] private Text? levelText;
    [Authored] private Text? maxLevelText;
    [Authored] private Graphic? glowImage;
    /// <summary>Heroes have no stars: their name stands there.</summary>
    [Authored] private bool ShowsHeroName;
    /// <summary>Rays and sparks behind a card that has just become rarer.</summary>
    [Authored] private SceneObject? Moment;
    /// <summary>Light that runs over a card which has just risen by a level.</summary>
    [Authored] private SceneObject? Risen;

    public ItemInstance? ItemReference { get; private set; }
    public Button? Button => button;
    public CanvasGroup? CanvasGroup => canvasGroup;
    /// <summary>The card still grows before the player's eyes.</summary>
    public bool DoingEffect { get; private set; }

    /// <param name="upgrade">It has just risen by a level.</param>
    /// <param name="rarityUp">It has just become rarer, which outshines a new level.</param>
    public virtual void SetItem(ItemInstance item, bool upgrade, bool rarityUp)
    {
        ItemReference = item;
        ShowDefinition(item.Definition);
        if (!rarityUp)
            ShowGrowth(item, upgrade);
        SetRarity(item.Rarity!, rarityUp);
        SetNewNotificationActive(!item.HaveSeen);
        SetSelectionActive(false, playSound: false);
    }

    /// <summary>A card that nobody owns yet.</summary>
    public void SetItemDefinition(ItemDefinition definition)
    {
        ItemReference = null;
        ShowDefinition(definition);
        var rarity = definition.GetLowestAvailableRarity();
        upgradeStarsDisplay?.SetStars(definition.GetMaxGradeForRarity(rarity), 0, 0);
        SetLevel(1, definition.GetMaxLevelForRarity(rarity), upgrade: false);
        SetRarity(rarity, rarityUp: false);
        SetNewNotificationActive(false);
        SetSelectionActive(false, playSound: false);
    }

    /// <summary>Takes the picture of a card that its copies will soon show.</summary>
    public void PreparePicture(ItemDefinition? definition) => itemImage.OrNull()?.Prepare((definition as UnitItemDefinition)?.UnitPreset, OwnerColor.Player);

    public void SetUpgradeStars(int grade, int maxGrade) => upgradeStarsDisplay?.SetStars(maxGrade, grade, grade);

    public void SetLevel(int level, int maxLevel, bool upgrade)
    {
        if (upgrade)
            StartRoutine(UpgradeFx(level, maxLevel));
        else
            ShowLevel(level, maxLevel);
    }

    public void SetRarity(ItemRarityDefinition rarity, bool rarityUp)
    {
        if (rarityUp)
            StartRoutine(RarityFx(rarity));
        else
            ShowRarity(rarity);
    }

    public void SetNewNotificationActive(bool active) => newNotification?.SetActive(active);
    public bool IsSelectionActive() => selectedSign is { ActiveSelf: true };

    public void SetSelectionActive(bool active, bool playSound)
    {
        if (!selectedSign.Exists())
            return;
        selectedSign.SetActive(active);
        if (playSound)
            SoundSystem.Play(active ? "UnitAddToDissolve" : "UnitRemoveFromDissolve");
    }

    private void ShowDefinition(ItemDefinition? definition)
    {
        itemImage.OrNull()?.Show((definition as UnitItemDefinition)?.UnitPreset, OwnerColor.Player);
        slotIcon.OrNull()?.Sprite = definition?.Type?.SmallIcon;
        nameText.OrNull()?.Value = definition?.NameLocalized ?? "";
    }

    private void ShowGrowth(ItemInstance item, bool upgrade)
    {
        if (ShowsHeroName && item.MaxGrade == 0)
            upgradeStarsDisplay?.SetWords(item.Definition!.NameLocalized);
        else
            upgradeStarsDisplay?.SetStars(item.MaxGrade, item.Grade, item.Grade);
        SetLevel(item.Level, item.MaxLevel, upgrade);
    }

    private void ShowLevel(int level, int maxLevel)
    {
        levelText.OrNull()?.Value = $"{level}";
        maxLevelText.OrNull()?.Value = $"{level}/{maxLevel}";
        // It shone for the last level, or for another card.
        Risen?.SetActive(false);
    }

    private void ShowRarity(ItemRarityDefinition rarity)
    {
        frameImage.OrNull()?.Color = rarity.Color;
        glowImage.OrNull()?.Color = rarity.Color with { A = glowImage!.Color.A };
        if (!rarityText.Exists())
            return;
        rarityText.Value = rarity.NameLocalized;
        rarityText.Color = rarity.TextColor;
    }

    /// <summary>The level trembles and swells, then it jumps.</summary>
    private IEnumerator UpgradeFx(int level, int maxLevel)
    {
        DoingEffect = true;
        var number = (maxLevelText.OrNull() ?? levelText.OrNull())?.Transform;
        number?.TweenShake(UpgradeSeconds, new Vector3(3, 3, 0), 20, 90, false, false);
        number?.TweenPunchScale(new Vector3(0.8f), UpgradeSeconds * 1.5f, 1, 0);
        yield return Wait.Seconds(UpgradeSeconds);
        SoundSystem.Play("ItemUpgrade");
        ShowLevel(level, maxLevel);
        DoingEffect = false;
        Cheer();
        Risen?.SetActive(true);
    }

    /// <summary>Shows that it likes its new level.</summary>
    protected virtual void Cheer() { }

    /// <summary>The card trembles more and more, then it bursts into its new colour.</summary>
    private IEnumerator RarityFx(ItemRarityDefinition rarity)
    {
        DoingEffect = true;
        yield return Wait.Seconds(BreathSeconds);
        Transform.TweenShake(RaritySeconds, new Vector3(9, 9, 0), 24, 90, false, false);
        Transform.TweenPunchScale(new Vector3(0.12f), RaritySeconds * 1.6f, 1, 0);
        yield return Wait.Seconds(RaritySeconds);
        SoundSystem.Play("ItemRarityUp");
        ShowRarity(rarity);
        if (ItemReference != null)
            ShowGrowth(ItemReference, upgrade: false);
        Moment?.SetActive(true);
        rarityText.OrNull()?.Transform.TweenPunchScale(new Vector3(0.8f), MomentSeconds, 1, 0);
        yield return Wait.Seconds(MomentSeconds);
        Moment?.SetActive(false);
        DoingEffect = false;
    }
}
