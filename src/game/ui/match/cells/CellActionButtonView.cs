/*
 * Draws one offer through small setters that its controller calls. Optional widgets are checked
 * before use, so templates with fewer parts can share the class. Some setters depend on what
 * others left in the widgets: SetResearch reads the icon's sprite, its saturation and whether the
 * price is showing, so it belongs after the calls that set those. Build price and research price
 * share one display, so the later call wins.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.StateControls.StateChange;
using Wendamar.Framework.Visuals.DynamicMaterial;

namespace UI.LevelUI;

/// <summary>How an offer looks. Templates leave out what they have no room for.</summary>
public sealed class CellActionButtonView : BaseItemView
{
    /// <summary>
    /// Handed to MultiStateBehaviour by name, so a value changed here must be changed in its
    /// authored states too.
    /// </summary>
    private const string TECHNOLOGY_AFORDABLE_STATE_ID = "TechnologyAffordable";
    private const string TECHNOLOGY_NOT_AFFORDABLE_STATE_ID = "TechnologyNotAffordable";
    private const string RESEARCH_AFFORDABLE_STATE_ID = "ResearchAffordable";
    private const string RESEARCH_NOT_AFFORDABLE_STATE_ID = "ResearchNotAffordable";

    [Authored] public HoldButton ActionButton = null!;
    /// <summary>The price, of a research too.</summary>
    [Authored] public CurrencyDisplay BuildCostDisplay = null!;
    [Authored] public CurrencyDisplay BonusAmountDisplay = null!;
    /// <summary>Level of the unit's card.</summary>
    [Authored] public Text UpgradedLevelDisplay = null!;
    [Authored] private SceneObject _upgradedLevel = null!;
    [Authored] public CurrencyDisplay? ResearchCostDisplay;
    [Authored] public I2UniversalTranslationBehaviour? TitleTranslation;
    /// <summary>A hand that points at the offer.</summary>
    [Authored] public SceneObject? HintHandSceneObject;
    [Authored] public Image? BackgroundFrame;
    /// <summary>Shows units as they look on the map, instead of their icon.</summary>
    [Authored] private UnitPortrait? _portrait;

    /// <summary>Shows the icon while it must be researched.</summary>
    [Authored] public Image? ResearchIconImage;
    /// <summary>Another research must come first.</summary>
    [Authored] public SceneObject? ResearchNeededIcon;
    /// <summary>The small sign of a unit.</summary>
    [Authored] public Image? SlotIcon;
    [Authored] public Image? SlotIconShadow;

    /// <summary>
    /// A saturation of 0 keeps the colours and -1 is grey. A template with researchIconMat or
    /// outerBorder needs iconMat as well, because SetResearch copies the saturation from it.
    /// </summary>
    [Authored] private DynamicMaterial? frameMat;
    [Authored] private DynamicMaterial? researchIconMat;
    [Authored] private DynamicMaterial? iconMat;
    [Authored] private DynamicMaterial? outerBorder;
    [Authored] public Graphic? TextBg;

    /// <summary>The city has no room for another unit.</summary>
    [Authored] public SceneObject PopFull = null!;
    /// <summary>A unit stands in the city.</summary>
    [Authored] public SceneObject Occupied = null!;
    /// <summary>The city must grow before it can train the unit.</summary>
    [Authored] private SceneObject _neededCityLevel = null!;
    [Authored] private I2UniversalTranslationBehaviour _neededCityLevelWords = null!;
    [Authored, Term] private string _neededCityLevelTerm = "";
    [Authored] public MultiStatePresetBehaviour MultiStateBehaviour = null!;

    /// <summary>
    /// The colour TextBg had in WhenCreated. SetResearch works from this copy, so the full colour
    /// can come back after grey.
    /// </summary>
    private Color _textBgClr;

    public void SetHint(bool state) => HintHandSceneObject?.SetActive(state);
    public void SetTitleTranslation(I2UniversalTranslation translation) => TitleTranslation.OrNull()?.SetTranslation(translation);
    public void SetOccupied(bool visible) => Occupied.SetActive(visible);
    public void SetPopFull(bool visible) => PopFull.SetActive(visible);

    /// <param name="level">From 1 on; null if the city is large enough.</param>
    public void SetNeededCityLevel(int? level)
    {
        // Null hides the sign and leaves its old words in place; a level such as 3 goes into the
        // Level parameter of the term.
        _neededCityLevel.SetActive(level != null);
        if (level is { } needed)
            _neededCityLevelWords.SetTranslation(new I2UniversalTranslation(_neededCityLevelTerm, localizeParams: [new IntLocalizeParam("Level", needed)]));
    }

    /// <summary>No unit leaves the icon.</summary>
    public void SetPortrait(BaseUnitPreset? unit, Color color)
    {
        // The icon is turned off only when the portrait reports that it shows the unit. A template
        // without a portrait always keeps its icon.
        var isShown = _portrait.OrNull()?.Show(unit, color) ?? false;
        IconImage!.IsEnabled = !isShown;
    }

    public void SetSlot(Sprite? icon)
    {
        // Sign and shadow get the same sprite, so their shapes match. Null hides both, and a
        // template may lack either.
        foreach (var image in (Image?[])[SlotIcon, SlotIconShadow])
            if (image.Exists())
            {
                image.Sprite = icon;
                image.SceneObject.SetActive(icon.Exists());
            }
    }

    /// <summary>No amount is shown as 0.</summary>
    public void SetBuildCost(ICurrencyAmount? currencyAmount) => SetAmount(BuildCostDisplay, currencyAmount);
    public void SetBonusAmount(ICurrencyAmount? currencyAmount) => SetAmount(BonusAmountDisplay, currencyAmount);

    public void SetBuildCostVisibility(bool visible) => BuildCostDisplay.SceneObject.SetActive(visible);
    public void SetBonusAmountVisibility(bool visible) => BonusAmountDisplay.SceneObject.SetActive(visible);
    public void SetUpgradeLevelVisibility(bool visible) => _upgradedLevel.SetActive(visible);
    public void SetResearchCostVisibility(bool visible) => ResearchCostDisplay.OrNull()?.SceneObject.SetActive(visible);

    /// <summary>No frame leaves the picture as it is.</summary>
    public void SetBackgroundFrame(Sprite? frame)
    {
        if (!BackgroundFrame.Exists())
            return;
        // A null sprite is assigned too and turns the image off; only a template without
        // BackgroundFrame is left untouched.
        BackgroundFrame.Sprite = frame;
        BackgroundFrame.IsEnabled = frame.Exists();
    }

    public void SetUpgradedLevel(int level) => UpgradedLevelDisplay.OrNull()?.Value = level.ToString();

    public void SetTechnologyAffordable() => MultiStateBehaviour.ApplyState(TECHNOLOGY_AFORDABLE_STATE_ID);
    public void SetTechnologyNotAffordable() => MultiStateBehaviour.ApplyState(TECHNOLOGY_NOT_AFFORDABLE_STATE_ID);
    public void SetResearchAffordable() => MultiStateBehaviour.ApplyState(RESEARCH_AFFORDABLE_STATE_ID);
    public void SetResearchNotAffordable() => MultiStateBehaviour.ApplyState(RESEARCH_NOT_AFFORDABLE_STATE_ID);

    /// <param name="iconSat">-1 is grey.</param>
    public void SetIconsSaturation(float iconSat, float frameSat)
    {
        iconMat.OrNull()?.Saturation = iconSat;
        frameMat.OrNull()?.Saturation = frameSat;
        // The portrait has its own material and must follow the icon, or a unit shown as a
        // portrait would keep its colours while the offer is greyed.
        if (_portrait.OrNull()?.Get<DynamicMaterial>() is { } portraitMat)
            portraitMat.Saturation = iconSat;
    }

    /// <summary>Hides the price where there is none.</summary>
    public void SetResearchCost(ICurrencyAmount? currencyAmount)
    {
        // Null hides the display, and SetBuildCost then writes 0 over the former price.
        // SetResearch relies on this visibility.
        SetBuildCostVisibility(currencyAmount != null);
        SetBuildCost(currencyAmount);
    }

    /// <param name="research">It must still be researched.</param>
    public void SetResearch(bool research)
    {
        // ShowResearch hides the price while the parent research is not available, so a locked
        // offer without a price gets the sign. A locked offer with a price does not, nor does an
        // unlocked one.
        ResearchNeededIcon?.SetActive(research && !BuildCostDisplay.SceneObject.ActiveSelf);
        if (ResearchIconImage.Exists())
        {
            ResearchIconImage.Sprite = IconImage!.Sprite;
            researchIconMat.OrNull()?.Saturation = iconMat!.Saturation;
        }
        if (!outerBorder.Exists())
            return;
        outerBorder.SceneObject.SetActive(!research);
        outerBorder.Saturation = iconMat!.Saturation;
        // Reached only in templates with a border; in others the text background keeps its colour.
        // Any saturation but 0 counts as grey here.
        TextBg.OrNull()?.Color = iconMat.Saturation != 0 ? Grey(_textBgClr) : _textBgClr;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _textBgClr = TextBg.OrNull()?.Color ?? Color.White;
    }

    protected override void WhenDestroyed()
    {
        ActionButton.OnLongClick.RemoveAll();
        ActionButton.OnQuickClick.RemoveAll();
        base.WhenDestroyed();
    }

    private static void SetAmount(CurrencyDisplay display, ICurrencyAmount? amount)
    {
        if (amount != null)
            display.SetAmount(amount);
        else
            display.TrySetAmount(0);
    }

    /// <summary>
    /// Weighs the channels into one brightness and keeps alpha. The weights add up to 1, so white
    /// stays white, while (1, 0.5, 0) gives 0.299 + 0.2935 = 0.5925 in each channel.
    /// </summary>
    private static Color Grey(Color color)
    {
        var light = 0.299f * color.R + 0.587f * color.G + 0.114f * color.B;
        return new Color(light, light, light, color.A);
    }
}
