/*
 * Writes ready-made values into whatever labels, images and lists a template has wired, and skips
 * elements that are absent. It keeps no unit and follows no changes, so the caller has to call the
 * setters again when a value changes. Bonuses and weaknesses arrive as whole lists and go through
 * ShowTypes, which refills their icons. Abilities are added one at a time, so HideAbilities must
 * be called before those of another unit are shown, or they pile up below the old ones.
 */
using Engine.Rendering;
using Engine.Ui;
using InventorySystem;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.I2Utils.UniversalTranslation;

namespace UI;

/// <summary>All that there is to tell about a unit: numbers, owner, abilities, and whom it beats. Whoever shows it fills what its template has room for.</summary>
public sealed class UnitUIView : Component
{
    [Authored] public Image? BackgroundFrame;
    [Authored] public LocalizedText? Title;
    [Authored] public I2UniversalTranslationBehaviour? Description;
    [Authored] public Image? UnitBackgroundImage;
    [Authored] public Image? MainIcon;

    [Authored] public LocalizedText? OwnerRaceTitle;
    [Authored] public Text? OwnerRaceText;
    [Authored] public Image? OwnerFlagIcon;
    [Authored] public Image? OwnerTypeIcon;

    [Authored] public Text? AttackRange;
    [Authored] public Text? AttackFactor;
    [Authored] public Text? CounterAttack;
    [Authored] public Text? DefenceFactor;
    [Authored] public Text? HitPoints;
    [Authored] public Text? ActionPoints;
    [Authored] public Text? MovementPoints;
    [Authored] public Text? MaxHitPoints;
    [Authored] public Text? MaxActionPoints;
    [Authored] public Text? MaxMovementPoints;
    [Authored] public Text? Level;
    [Authored] public Text? Killcount;
    /// <summary>Tells all kills of a unit that rises no more.</summary>
    [Authored, Term] private string _allKillsTerm = "";

    /// <summary>Whom it strikes harder, and who strikes it harder.</summary>
    [Authored] public SceneObject? BonusWeaknesParent;
    [Authored] public SceneObject? BonusesSeparator;
    /// <summary>
    /// Serves both bonuses and weaknesses; without it ShowTypes changes nothing for either.
    /// </summary>
    [Authored] public SceneObject? BonusInfoPrefab;
    [Authored] public SceneObject? BonusesGO;
    [Authored] public Transform? BonusUnitsParentTransform;
    [Authored] public SceneObject? WeaknessesGO;
    [Authored] public Transform? WeaknessUnitsParentTransform;

    [Authored] public Transform? AbilitySeparator;
    [Authored] public SceneObject? AbilityInfoPrefab;
    [Authored] public Transform? AbilityInfoParent;

    /// <summary>
    /// Created by the first ShowTypes call that has a prefab and a parent, then reused. Bonuses and
    /// weaknesses need separate lists because each is tied to its own parent.
    /// </summary>
    private DynamicSceneObjectList<BaseItemView>? _bonusIconList;
    private DynamicSceneObjectList<BaseItemView>? _weaknessIconList;
    /// <summary>
    /// Its inactive rows count as free, which is how ShowAbility finds its place; switching a row
    /// on or off elsewhere changes where the next ability lands.
    /// </summary>
    private DynamicSceneObjectList<I2FormatTranslations>? _abilityList;

    public void SetTitle(string term) => Title.OrNull()?.Term = term;
    public void SetDescritption(I2UniversalTranslation translation) => Description.OrNull()?.SetTranslation(translation);
    public void SetUnitType(Sprite? sprite) => OwnerTypeIcon.OrNull()?.Sprite = sprite;
    public void SetIcon(Sprite? sprite) => MainIcon.OrNull()?.Sprite = sprite;
    public void SetUnitIconBackgroundColor(Color color) => UnitBackgroundImage.OrNull()?.Color = color;
    public void SetBackgroundFrame(Sprite? sprite) => BackgroundFrame.OrNull()?.Sprite = sprite;

    /// <summary>
    /// One colour tints both the text and the flag, while the title is passed as a term to
    /// translate and not as finished text.
    /// </summary>
    public void SetOwner(string raceTitleTerm, Color color)
    {
        OwnerRaceText.OrNull()?.Color = color;
        OwnerFlagIcon.OrNull()?.Color = color;
        OwnerRaceTitle.OrNull()?.Term = raceTitleTerm;
    }

    public void SetAttackRange(int value) => AttackRange.OrNull()?.Value = value.ToString();
    public void SetAttackFactor(int value) => AttackFactor.OrNull()?.Value = value.ToString();
    public void SetDefenceFactor(int value) => DefenceFactor.OrNull()?.Value = value.ToString();
    public void SetCounterAttack(int value) => CounterAttack.OrNull()?.Value = value.ToString();
    public void SetMaxHitPoints(int value) => MaxHitPoints.OrNull()?.Value = value.ToString();
    public void SetMaxActionPoints(int value) => MaxActionPoints.OrNull()?.Value = value.ToString();
    public void SetMaxMovementPoints(int value) => MaxMovementPoints.OrNull()?.Value = value.ToString();
    public void SetCurrentLevel(int value) => Level.OrNull()?.Value = value.ToString();
    public void SetHitPoints(int current, int max) => HitPoints.OrNull()?.Value = $"{current}/{max}";
    public void SetActionPoints(int current, int max) => ActionPoints.OrNull()?.Value = $"{current}/{max}";
    /// <summary>
    /// The whole text goes through InLanguage, because the current value is a Fixed64 and can have
    /// a fraction, unlike the other pairs.
    /// </summary>
    public void SetMovementPoints(Fixed64 current, int max) => MovementPoints.OrNull()?.Value = $"{current}/{max}".InLanguage();

    /// <summary>
    /// The caller decides whether the top level is reached. With 3 kills of 5 and 12 in total it
    /// reads 3/5; at the top level the first two numbers are ignored and 12 is filled into the
    /// translated term.
    /// </summary>
    public void SetKillCount(int currentLevelKills, int killsToNextLevel, int totalKills, bool isMaxLevel) =>
        Killcount.OrNull()?.Value = isMaxLevel ? Localization.Fill(Localization.Translate(_allKillsTerm), _ => $"{totalKills}") : $"{currentLevelKills}/{killsToNextLevel}";

    /// <summary>
    /// The field goes by ref so that ShowTypes can store the list it creates there.
    /// </summary>
    public void ShowBonuses(IReadOnlyList<ItemTypeDefinition> unitTypes) => ShowTypes(ref _bonusIconList, BonusesGO, BonusUnitsParentTransform, unitTypes);
    public void ShowWeaknesses(IReadOnlyList<ItemTypeDefinition> unitTypes) => ShowTypes(ref _weaknessIconList, WeaknessesGO, WeaknessUnitsParentTransform, unitTypes);

    /// <summary>
    /// ShowTypes only ever switches this on, even for an empty list. A caller who wants the whole
    /// block hidden has to pass false after the last ShowBonuses or ShowWeaknesses.
    /// </summary>
    public void ToggleBonusWeakness(bool state)
    {
        BonusWeaknesParent?.SetActive(state);
        BonusesSeparator?.SetActive(state);
    }

    /// <summary>Below those that are shown already.</summary>
    public void ShowAbility(I2UniversalTranslation title, I2UniversalTranslation description)
    {
        AbilitySeparator?.SceneObject.SetActive(true);
        if (!AbilityInfoPrefab.Exists() || !AbilityInfoParent.Exists())
            return;
        _abilityList ??= new(AbilityInfoPrefab, AbilityInfoParent);
        // Looks for the first inactive row. With two rows active it stops at 2, which equals Count
        // when there are no more, so the indexer below must supply a new row on demand. After
        // HideAbilities it stops at 0 and the old rows are used again.
        var free = 0;
        while (free < _abilityList.Count && _abilityList[free]!.SceneObject.ActiveSelf)
            free++;
        // Filled before it is switched on, so a reused row does not appear with its former text.
        _abilityList[free]!.SetTranslations(title, description);
        // Also marks the row as taken for the next call.
        _abilityList[free]!.SceneObject.SetActive(true);
    }

    public void HideAbilities()
    {
        // Rows are switched off and stay in the list for reuse; before the first ability there is
        // no list and nothing to do.
        _abilityList?.DeactivateAll();
        AbilitySeparator?.SceneObject.SetActive(false);
    }

    /// <summary>A group without any is hidden.</summary>
    private void ShowTypes(ref DynamicSceneObjectList<BaseItemView>? list, SceneObject? group, Transform? parent, IReadOnlyList<ItemTypeDefinition> unitTypes)
    {
        // Leaves before anything is toggled, so a template without room for the icons keeps its
        // state.
        if (!BonusInfoPrefab.Exists() || !parent.Exists())
            return;
        ToggleBonusWeakness(true);
        group?.SetActive(unitTypes.Count > 0);
        // Builds the list once; a new one per call would put further icons under the same parent.
        list ??= new(BonusInfoPrefab, parent);
        list.Fill(unitTypes, (view, type) =>
        {
            view.SetIcon(type.SmallIcon);
            view.SetTitleTerm(type.NameLocalized.Term);
        });
    }
}
