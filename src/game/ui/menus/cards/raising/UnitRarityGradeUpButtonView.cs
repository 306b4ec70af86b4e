using Engine.Ui;
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;

namespace UI.Menu.EquipView;

/// <summary>The button that leads a basic unit on: to its next star or, with all stars, to its next rarity.</summary>
public sealed class UnitRarityGradeUpButtonView : AViewBehaviour
{
    [Authored] private Button button = null!;
    [Authored] private Text Label = null!;
    [Authored, Term] private string GradeTerm = "";
    [Authored, Term] private string RarityTerm = "";
    /// <summary>The player has all that it needs.</summary>
    [Authored] private SceneObject Ready = null!;

    public Button Button => button;

    public void Show(ItemInstance item, bool isPossible)
    {
        SceneObject.SetActive(isPossible);
        if (!isPossible)
            return;
        if (item.IsMaxGrade)
            SetRarityUp(item.GetNextRarity!);
        else
            SetGradeUp();
        Ready.SetActive(item.IsEnchantPurchaseAvailable());
    }

    public void SetGradeUp() => Label.Value = $"<sprite name=\"IconTalents\"> {Localization.Translate(GradeTerm)}";
    public void SetRarityUp(ItemRarityDefinition toRarity) => Label.Value = MakeIt(RarityTerm, toRarity);

    /// <summary>"Make it Rare".</summary>
    public static string MakeIt(string term, ItemRarityDefinition rarity) => Localization.TranslateWith(term, ("Rarity", rarity.NameLocalized));
}
