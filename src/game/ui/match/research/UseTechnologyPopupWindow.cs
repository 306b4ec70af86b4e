/*
 * Prepares the popup for using a technology on a cell: it chooses between the usual description
 * and the warning about a lost resource, fills the technology card, and sets the label and state
 * of the apply button. The label depends on whether the player can pay, whether there is a price
 * and what kind of preset it is.
 */
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.I2Utils.UniversalTranslation.CurrencySystem;
using Tavu.TurnBasedGame.Research;
using UI.ResearchUI;
using FormatParam = Tavu.I2Utils.UniversalTranslation.I2FormatTranslations.FormatParam;

namespace UI.Window;

/// <summary>Explains an offer before it is used, and warns where something would be lost. Answers true when the player wants it.</summary>
public sealed class UseTechnologyPopupWindow : BaseWindowController
{
    /// <summary>Closes the window with true.</summary>
    [Authored] public Button ApplyTechnologyBtn = null!;
    [Authored] public TechnologyInfoController TechnologyController = null!;
    [Authored] public Transform DescriptionParent = null!;
    /// <summary>Stands there instead when the building would destroy a resource.</summary>
    [Authored] public Transform DestroyResourceParent = null!;
    [Authored] public I2FormatTranslations BuildBtnFormatTranslation = null!;
    [Authored] public UTCurrencyAmountParamSOPreset DisplayPreset = null!;
    [Authored] public LocalizedString BuildTerm;
    /// <summary>For what costs nothing, such as gathering with a unit.</summary>
    [Authored] public LocalizedString FreeTerm;
    [Authored, Term] public string NotEnougCurrencyTerm = "";

    /// <param name="Obstacle">The term for why nobody can be trained there now.</param>
    public readonly record struct UseTechnologyParams(TechnologyPreset Preset, ABaseCell TargetCell, bool HasEnoughCurrency, ATechPlayer TargetPlayer, string? Obstacle = null);

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        // Both are switched off first, so that a window opened again never shows the choice of
        // last time beside the new one. With a context of another type both stay off and nothing
        // else is filled.
        DescriptionParent.SceneObject.SetActive(false);
        DestroyResourceParent.SceneObject.SetActive(false);
        if (context is not UseTechnologyParams use)
            return;
        // Only a building preset can lead to the warning; for others the cell is not asked.
        var destroys = use.Preset is BuildStructureTechnologyPreset building && building.WillDestroySomeResourceDestroyed(use.TargetCell);
        (destroys ? DestroyResourceParent : DescriptionParent).SceneObject.SetActive(true);
        TechnologyController.SetTechnology(use.Preset);

        ApplyTechnologyBtn.Interactable = use.HasEnoughCurrency;
        // Null both when there is no cost list and when it is empty. Only the first entry reaches
        // the button, so further currencies would not be shown.
        var price = use.TargetPlayer.GetTechnologyUseCost(use.Preset)?.FirstOrDefault();
        // The order matters: lack of currency is tested first and hides the price. After that come
        // no price, then building or upgrading with a word before the price, and last the price
        // alone.
        if (!use.HasEnoughCurrency)
            SetUseButton(NotEnougCurrencyTerm);
        else if (price == null)
            SetUseButton(FreeTerm.Term);
        else if (use.Preset is BuildStructureTechnologyPreset or UpgradeStructureTechnologyPreset)
            SetUseButton(BuildTerm.Term, price);
        else
            SetUseButton(price);
    }

    public void SetUseButton(string term, CurrencyAmountInt price) =>
        SetLabel("{[1]}: {[2]}", new FormatParam(new I2UniversalTranslation(term)), Write(price));

    public void SetUseButton(string term) => SetLabel("{[1]}", new FormatParam(new I2UniversalTranslation(term)));
    public void SetUseButton(CurrencyAmountInt price) => SetLabel("{[1]}", Write(price));

    /// <summary>
    /// The numbers in the format count the parts from one: "{[1]}: {[2]}" takes the term, then the
    /// price. A new format needs as many parts as it names.
    /// </summary>
    private void SetLabel(string format, params ReadOnlySpan<FormatParam> parts)
    {
        BuildBtnFormatTranslation.Format = format;
        BuildBtnFormatTranslation.SetTranslations(parts);
    }

    private FormatParam Write(CurrencyAmountInt price) => new(new CurrencyAmountLocalizeParam("cost", price, DisplayPreset));
}
