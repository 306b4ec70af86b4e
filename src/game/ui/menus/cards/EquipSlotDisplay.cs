/*
 * Shows one slot of the army as a card plate with a copy of the unit's model. The owning
 * controller calls SetItem or SetEmpty at each refresh, and both switch the same objects on or off
 * and then hand the figure over to ShowFigure. Whether the plate is active is also the record of
 * whether the slot is filled.
 */
using Engine.Ui;
using InventorySystem;
using UI.LevelUI;

namespace UI.Menu.EquipView;

/// <summary>A place of the army: a figure on the shore and the plate before it. An empty one shows whom it is for.</summary>
public sealed class EquipSlotDisplay : AViewBehaviour
{
    [Authored] public ItemSlotType Slot { get; private set; }
    [Authored] private ItemTypeDefinition typeDefinition = null!;
    [Authored] private Image slotIcon = null!;
    [Authored] private EquipItemDisplay itemDisplay = null!;
    /// <summary>Where the figure stands; what bears a flag's colour there takes that of the rarity.</summary>
    [Authored] private SceneObject Place = null!;
    /// <summary>It lies over the figure, and opens the card, too.</summary>
    [Authored] private Button FigureButton = null!;

    private SceneObject? _figure;
    private ItemDefinition? _shown;
    private Action? _tapped;

    public ItemTypeDefinition TypeDefinition => typeDefinition;
    public EquipItemDisplay ItemDisplay => itemDisplay;
    /// <summary>
    /// Hiding the plate is what empties the slot, since the display may still hold its last item. A
    /// card that starts to fly out therefore counts as gone before the inventory has changed.
    /// </summary>
    public ItemInstance? Item => itemDisplay.SceneObject.ActiveSelf ? itemDisplay.ItemReference : null;

    public void SetEmpty()
    {
        itemDisplay.SceneObject.SetActive(false);
        slotIcon.SceneObject.SetActive(true);
        FigureButton.SceneObject.SetActive(false);
        ShowFigure(null);
        OwnerColor.Put(Place, new Color(0.75f, 0.7f, 0.58f));
    }

    public void SetItem(ItemInstance item, Action tapped)
    {
        _tapped = tapped;
        itemDisplay.SceneObject.SetActive(true);
        slotIcon.SceneObject.SetActive(false);
        itemDisplay.SetItem(item, false, false);
        FigureButton.SceneObject.SetActive(true);
        ShowFigure(item.Definition);
        OwnerColor.Put(Place, item.Rarity!.Color);
        // Put after the colour of the place, because the figure stands beneath it and shall wear
        // the player's colour, not that of the rarity.
        if (_figure.Exists())
            OwnerColor.Put(_figure, OwnerColor.Player);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        slotIcon.Sprite = typeDefinition.BigIcon;
        // Both buttons are wired once and read _tapped when pressed, so SetItem can swap the
        // action without adding listeners.
        itemDisplay.Button!.Clicked.Add(() => _tapped?.Invoke());
        FigureButton.Clicked.Add(() => _tapped?.Invoke());
    }

    private void ShowFigure(ItemDefinition? card)
    {
        // Each refresh sets every slot again; the same definition keeps its figure instead of
        // copying the model anew.
        if (card == _shown)
            return;
        _shown = card;
        _figure.OrNull()?.SetActive(false);
        Destroy(_figure);
        _figure = null;
        if ((card as UnitItemDefinition)?.UnitPreset?.GetPrefab() is not { } template)
            return;
        _figure = Copy(template, Place.Transform);
        _figure.Transform.LocalPosition = new Vector3(0, 0.09f, 0);
        _figure.Transform.LocalRotation = Quaternion.Identity;
        _figure.SetActive(true);
    }
}
