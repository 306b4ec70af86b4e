/*
 * Fills a card with a technology's icon, title, description and extra lines, and hands the same
 * preset to the optional button that opens its window. SetTechnology does all of this in one call,
 * while the public setters can also fill single parts from other content. The extra lines live in
 * a list that is made on first use and refilled afterwards.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.TurnBasedGame.Research;
using FormatParam = Tavu.I2Utils.UniversalTranslation.I2FormatTranslations.FormatParam;

namespace UI.ResearchUI;

/// <summary>Explains a technology: picture, name with its kind, what it does, and more lines where there is more to say.</summary>
public sealed class TechnologyInfoController : ParentViewBehaviour
{
    /// <summary>How the kinds of technologies are called.</summary>
    [Authored, Term] public string MovementType = "";
    [Authored, Term] public string UnitType = "";
    [Authored, Term] public string BuildingType = "";
    [Authored, Term] public string ResourceType = "";
    [Authored, Term] public string BonusType = "";
    [Authored] public string FormatNoType = "{[title]}";
    [Authored] public string FormatWithType = "{[title]} ({[type]})";

    [Authored] public Image? IconImage;
    [Authored] public I2FormatTranslations TitleFormatLocalize = null!;
    [Authored] public I2UniversalTranslationBehaviour Description = null!;
    [Authored] private SceneObject _additionalInfoPrefab = null!;
    [Authored] private Transform _additionalInfoParent = null!;
    /// <summary>Opens the window of the technology.</summary>
    [Authored] private TechnologyButtonController? _button;

    private DynamicSceneObjectList<I2UniversalTranslationBehaviour>? _additionalInfo;

    public void SetTechnology(TechnologyPreset? technologyPreset)
    {
        // A missing preset is logged and the card keeps what it showed before.
        if (!technologyPreset.Exists())
        {
            Debug.LogError($"[{this}] Technology is null");
            return;
        }
        SetIcon(technologyPreset.Icon);
        SetTitleTranslation(technologyPreset.GetTitleTranslation(), technologyPreset.Type);
        SetDescriptionTranslation(technologyPreset.GetDescriptionTranslation());
        // The cast gives null for a technology without extra lines. The call is still needed then,
        // because filling with an empty list replaces the lines of the technology shown before.
        ShowAdditionalInfo(technologyPreset as ITechnologyWithAdditionalInfo);
        _button.OrNull()?.SetTechnology(technologyPreset);
    }

    public void SetIcon(Sprite? sprite) => IconImage.OrNull()?.Sprite = sprite;

    public void SetTitleTranslation(I2UniversalTranslation translation, TechnologyType type)
    {
        // An unlisted type gives an empty kind, and so does a listed one whose term was left
        // empty. Either way the title is written without a kind: a Unit with an empty UnitType
        // uses FormatNoType.
        var kind = type switch
        {
            TechnologyType.Building => BuildingType,
            TechnologyType.Unit => UnitType,
            TechnologyType.Movement => MovementType,
            TechnologyType.Resource => ResourceType,
            TechnologyType.Bonus => BonusType,
            _ => "",
        };
        // Format and parameters must agree: FormatNoType gets the title alone, FormatWithType the
        // title first and the kind second. Change both branches together.
        TitleFormatLocalize.Format = kind == "" ? FormatNoType : FormatWithType;
        if (kind == "")
            TitleFormatLocalize.SetTranslations(new FormatParam(translation));
        else
            TitleFormatLocalize.SetTranslations(new FormatParam(translation), new FormatParam(new TermLocalizeParam("kind", kind)));
    }

    public void SetDescriptionTranslation(I2UniversalTranslation translation)
    {
        Description.SetTranslation(translation);
        // Switches the object on too, so a description that was hidden appears once it has text.
        Description.SceneObject.SetActive(true);
    }

    public void SetDescriptionTerm(string term) => SetDescriptionTranslation(new I2UniversalTranslation(term));

    private void ShowAdditionalInfo(ITechnologyWithAdditionalInfo? technology)
    {
        _additionalInfo ??= new(_additionalInfoPrefab, _additionalInfoParent);
        // Disposed when the method ends, so nothing may keep this list after Fill returns.
        using var lines = TempList<I2UniversalTranslation>.GetList();
        technology?.GetAdditionalInfo(lines);
        _additionalInfo.Fill(lines, (view, line) => view.SetTranslation(line));
    }
}
