using Engine.Ui;
using InventorySystem;
using Tavu.View;

namespace UI.Menu.EquipView;

/// <summary>Fills the empty collection: who can be found from the next isle on, and the way to the chests.</summary>
public sealed class NextCards : AViewBehaviour
{
    [Authored] private RowList _cards = null!;
    /// <summary>All about the next isle: off when none is left.</summary>
    [Authored] private SceneObject _next = null!;
    [Authored] private Text _words = null!;
    [Authored, Term] private string _term = "";

    public void OpenChests() => AGame.Service<ViewExtensions>().ShowShop(null);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        WriteInEachLanguage(ShowNext);
    }

    protected override void OnShow()
    {
        base.OnShow();
        ShowNext();
    }

    private void ShowNext()
    {
        var isle = AGame.Service<WorldManager>().CurrentModeWorlds.FirstOrDefault(world => !world.WorldData.Unlocked && world.UnlockedUnits.Count > 0);
        _next.SetActive(isle != null);
        if (isle == null)
            return;
        _words.Value = Localization.TranslateWith(_term, ("World", isle.NameLocalized));
        _cards.Fill<UnitItemDefinition, StageRewardUnlockedUnitDisplay>(isle.UnlockedUnits, (card, unit) => card.SetUnit(unit));
    }
}
