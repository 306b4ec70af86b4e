/*
 * Moves cards between the list and the slots. A request finds its slot in TryEquipItem, or through
 * the player's answer in AskForSlot, and ends in TryEquipItemToSlot. What flies is a copy above
 * the screen; the inventory is changed when the flight ends, and EquipmentChanged then has the
 * real displays drawn again by UpdateItems in the other half. UpdateBest keeps the best card of
 * each kind in bestList, from which OnAutoEquip works.
 */
using Engine.Animation;
using Engine.Ui;
using InventorySystem;

namespace UI.Menu.EquipView;

/// <summary>A card is equipped when it has flown to its place.</summary>
public sealed partial class EquipmentDisplayController
{
    private const float PopSeconds = 0.15f, OverlaySeconds = 0.2f;
    private const float EquipAlpha = 0.7f, UnEquipAlpha = 0.4f;

    [Authored] private AutoScroller autoScroller = null!;
    /// <summary>Above everything else on the screen: cards fly here.</summary>
    [Authored] private Transform itemExchangeRoot = null!;
    /// <summary>Where cards come from and go to.</summary>
    [Authored] private Transform unEquipTargetRoot = null!;
    /// <summary>Asks which of several cards has to make room for one that is shown below them.</summary>
    [Authored] private CanvasGroup selectSlotOverlay = null!;
    [Authored] private Button selectSlotBackgroundButton = null!;
    [Authored] private Transform selectSlotItemDisplayRoot = null!;
    [Authored] private float itemTransitionTime = 0.3f;

    /// <summary>
    /// Cards copied for the open question. CloseChoice destroys them and empties the list.
    /// </summary>
    private readonly List<EquipItemDisplay> _choices = [];

    public void TryEquipItem(ItemInstance item)
    {
        // Only a card that lies in the list below can be equipped; for others the request is
        // ignored.
        if (!currentDisplays.ContainsKey(item))
            return;
        var allowed = item.Definition!.Type!.AllowedSlots;
        // A single allowed slot is taken even if it is occupied, so its card is replaced. Of
        // several, the first free one is taken; if all are full, Find returns the default value,
        // and the player is asked.
        var target = allowed.Count == 1 ? allowed[0] : allowed.Find(slot => !Inventory.HasEquippedInSlot(slot));
        if (target == ItemSlotType.Undefined)
            AskForSlot(item, allowed);
        else
            autoScroller.ScrollToTop(false, () => TryEquipItemToSlot(item, target));
    }

    public void TryUnEquipItem(ItemInstance item)
    {
        if (TryGetEquipItemDisplay(item, out var display))
            FlyOut(display, () => Inventory.UnEquipItem(item));
    }

    public void TryEquipItemToSlot(ItemInstance item, ItemSlotType slot)
    {
        if (GetSlotDisplay(slot) is not { } place)
            return;
        // The old card gets no action for its arrival: nothing is unequipped here, and
        // SetItemEquipped alone settles who holds the slot.
        if (place.Item != null)
            FlyOut(place.ItemDisplay, null);
        var flying = MakeFlying(item, unEquipTargetRoot.Position, EquipAlpha);
        var arrived = false;
        // With the default time the flight lasts 0.3 s, and growing and shrinking take 0.15 s
        // each. The item is equipped after the first 0.3 s, so the real card is in place before
        // the copy vanishes at 0.6 s.
        new TweenSequence()
            .Append(flying.Transform.TweenPosition(place.Transform.Position, itemTransitionTime).Eased(Ease.InOutSine).OnComplete(Equip))
            .Append(flying.Transform.TweenScale(new Vector3(1.3f), PopSeconds).Eased(Ease.InOutQuad))
            .Append(flying.Transform.TweenScale(Vector3.One, PopSeconds).Eased(Ease.InOutQuad))
            .RealTime().OnKill(() =>
            {
                Equip();
                Destroy(flying.OrNull()?.SceneObject);
            });

        // Also when the flight is cut short.
        void Equip()
        {
            if (arrived)
                return;
            // Set before the inventory is called, since both the end of the flight and the end of
            // the sequence come here and the item shall be equipped once.
            arrived = true;
            // The sequence can also be ended while the game shuts down, so the service is looked
            // up with care instead of through Inventory.
            if (AGame.HasInstance && AGame.TryGetService(out InventoryManager? inventory))
                inventory.SetItemEquipped(slot, item);
        }
    }

    /// <summary>Puts the best card of every kind into its place.</summary>
    public void OnAutoEquip()
    {
        if (_updateBestRunning)
            return;
        // While this is set, UpdateItems leaves bestList alone, so equipping inside the loop does
        // not rebuild it. It also stops a second run from starting within the first.
        _updateBestRunning = true;
        foreach (var item in bestList.Values.ToList())
        {
            // Heroes go straight into their slot without a flight; the others take the usual way
            // through TryEquipItem.
            if (item.Definition!.Type!.IsAllowedInSlot(ItemSlotType.Hero))
                Inventory.SetItemEquipped(ItemSlotType.Hero, item);
            else
                TryEquipItem(item);
        }
        _updateBestRunning = false;
    }

    /// <summary>The rarest of a kind, then the one with most stars, then that of the highest level. Of equal ones the equipped card stays.</summary>
    private void UpdateBest()
    {
        bestList.Clear();
        foreach (var item in Inventory.GetItems(null, includeEquipped: true))
            if (!bestList.TryGetValue(item.Definition!.Type!, out var best) || RankOf(item).CompareTo(RankOf(best)) > 0)
                bestList[item.Definition.Type!] = item;
        // A slot counts when the best card of its kind is not the one it holds, so an empty slot
        // counts as soon as any card of its kind is owned.
        var canBeBetter = slotDisplays.Exists(slot => bestList.TryGetValue(slot.TypeDefinition, out var best) && slot.Item != best);
        autoEquipBgMat.Saturation = canBeBetter ? 0 : -1;

        // Tuples compare from left to right: (3, 0, 1) beats (2, 5, 40), for rarity decides before
        // stars and level. Only a higher rank replaces, so of equal cards the one listed first
        // stays.
        static (int, int, int) RankOf(ItemInstance item) => (item.Rarity!.CompareValue, item.Grade, item.Level);
    }

    private void AskForSlot(ItemInstance item, List<ItemSlotType> allowed)
    {
        // Clears an earlier question first, so that its cards do not mix with the new ones.
        // Listeners of the background button are removed for the same reason: they would pile up
        // with each question.
        CloseChoice();
        selectSlotBackgroundButton.Clicked.RemoveAll();
        selectSlotBackgroundButton.Clicked.Add(CloseChoice);
        selectSlotOverlay.SceneObject.SetActive(true);
        selectSlotOverlay.Alpha = 0;
        selectSlotOverlay.TweenAlpha(1, OverlaySeconds).RealTime();
        ShowChoice(item, unEquipTargetRoot.Position).Button!.Clicked.Add(CloseChoice);
        // The equipped cards are copied only in this callback, because scrolling moves the slots
        // whose positions they take.
        autoScroller.ScrollToTop(false, () =>
        {
            foreach (var place in slotDisplays.Where(place => allowed.Contains(place.Slot) && place.Item != null))
                ShowChoice(place.Item!, place.Transform.Position).Button!.Clicked.Add(() =>
                {
                    TryEquipItemToSlot(item, place.Slot);
                    CloseChoice();
                });
        });
    }

    private EquipItemDisplay ShowChoice(ItemInstance item, Vector3 position)
    {
        var card = Copy(CardTemplate, selectSlotItemDisplayRoot);
        card.Transform.Position = position;
        card.SetItem(item, false, false);
        _choices.Add(card);
        return card;
    }

    private void CloseChoice()
    {
        selectSlotOverlay.SceneObject.SetActive(false);
        _choices.ForEach(choice => Destroy(choice.SceneObject));
        _choices.Clear();
    }

    private void FlyOut(EquipItemDisplay display, Action? arrived)
    {
        var flying = MakeFlying(display.ItemReference!, display.Transform.Position, UnEquipAlpha);
        // From here on the slot reads as empty, while the inventory still holds the card as
        // equipped until the given action runs at the end of the flight.
        display.SceneObject.SetActive(false);
        flying.Transform.TweenPosition(unEquipTargetRoot.Position, itemTransitionTime).RealTime().OnKill(() =>
        {
            arrived?.Invoke();
            Destroy(flying.OrNull()?.SceneObject);
        });
    }

    private EquipItemDisplay MakeFlying(ItemInstance item, Vector3 from, float alpha)
    {
        var flying = Copy(CardTemplate, itemExchangeRoot);
        flying.SceneObject.SetActive(true);
        flying.Transform.Position = from;
        flying.SetItem(item, false, false);
        // The copy lets the pointer through, so it does not catch taps meant for what lies beneath
        // it.
        if (flying.CanvasGroup is { } group)
            (group.Alpha, group.BlocksPointer) = (alpha, false);
        return flying;
    }
}
