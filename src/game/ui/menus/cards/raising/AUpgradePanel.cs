using Engine.Ui;
using InventorySystem;

namespace UI.Menu.EquipView;

/// <summary>Lets the player choose what he gives for a better card. There are two, for stars and for rarities, which share the grid and the values below it.</summary>
public abstract class AUpgradePanel : ParentViewBehaviour
{
    [Authored] private protected ACardWindow windowController = null!;
    [Authored] private protected Text Title = null!;
    [Authored] private protected InventoryDisplayPool.InventoryDisplayController inventoryDisplayPool = null!;
    [Authored] private protected UnitAttributesController attributeController = null!;
    [Authored] private protected Button confirmButton = null!;
    [Authored] private Button autoSelectButton = null!;
    /// <summary>Says where more can be found.</summary>
    [Authored] private SceneObject missingItemsForUpgradeHint = null!;
    [Authored] private WindowDefinition claimWindow = null!;

    private protected static InventoryManager Inventory => AGame.Service<InventoryManager>();

    public virtual void Show(ItemInstance item)
    {
        SceneObject.SetActive(true);
        attributeController.Forget();
    }

    public void SetInactive() => SceneObject.SetActive(false);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        autoSelectButton.Clicked.Add(OnAutoSelect);
        confirmButton.Clicked.Add(OnConfirmed);
    }

    private protected abstract void OnAutoSelect();
    private protected abstract void OnConfirmed();

    private protected void Offer(IReadOnlyList<InventoryDisplayPool.InventoryDisplayData> things)
    {
        missingItemsForUpgradeHint.SetActive(things.Count == 0);
        autoSelectButton.Interactable = things.Count > 0;
        inventoryDisplayPool.SetItems(things);
    }

    /// <summary>The card has grown and all is paid. First the player unpacks what came back, then he sees the card.</summary>
    private protected void Finish(IRewardInstance? payBack, Action celebrate)
    {
        windowController.ToggleBlockInput(true);
        if (payBack == null || VevIvaz.WindowManager.OpenWindowOnRoot(claimWindow, payBack, _ => CelebrateHere()) == null)
            CelebrateHere();

        void CelebrateHere()
        {
            if (this.Exists())
                celebrate();
        }
    }
}
