using InventorySystem;
using Shop;
using Tavu.Tutorials;
using UI.Menu;

namespace Tutorials.TutorialReferences;

// Find what the steps of lessons point at outside matches.

/// <summary>The first unit of the army whose next level the player can pay.</summary>
public sealed class FirstEquippedItemDisplayReference : ATutorialSceneObjectReference
{
    public override SceneObject? GetValue() => AGame.TryGetService(out InventoryManager? inventory)
        ? inventory.CurrentDisplayController.OrNull()?.GetEquippedUnits().Find(display => display.ItemReference?.IsUpgradePurchaseAvailable() == true)?.SceneObject : null;
}

/// <summary>The first card below the army.</summary>
public sealed class FirstItemDisplayReference : ATutorialSceneObjectReference
{
    public override SceneObject? GetValue() => AGame.TryGetService(out InventoryManager? inventory) && inventory.GetSortedInventoryToShow() is [var first, ..]
        && inventory.CurrentDisplayController.OrNull() is { } army && army.TryGetInventoryItemDisplay(first, out var display) ? display.SceneObject : null;
}

/// <summary>The first place on the isles whose chest is in that state.</summary>
public sealed class TutorialTimedChestSlotReference : ATutorialSceneObjectReference
{
    public enum TimedChestState { Empty, Closed, Running, Claimable }

    [Authored] private TimedChestState targetChestSlot;

    public override SceneObject? GetValue() => AGame.TryGetService(out TimedChestsManager? chests) ? chests.Controllers.FirstOrDefault(IsWanted)?.SceneObject : null;

    private bool IsWanted(ChestSlotController slot) => targetChestSlot switch
    {
        TimedChestState.Empty => slot.IsEmpty,
        TimedChestState.Closed => slot.IsClosed,
        TimedChestState.Running => slot.IsRunning,
        TimedChestState.Claimable => slot.IsReadyToClaim,
        _ => throw new ArgumentOutOfRangeException(nameof(slot), targetChestSlot, "Unknown state of a chest"),
    };
}

/// <summary>What stands beside another thing and belongs to it, as a figure to its plate.</summary>
public sealed class TutorialNeighbourReference : ATutorialSceneObjectReference
{
    [Authored] private ATutorialSceneObjectReference neighbour = null!;
    [Authored] private string ownName = "";

    public override SceneObject? GetValue() => neighbour.GetValue()?.Transform.Parent?.FindChild(ownName)?.SceneObject;
}
