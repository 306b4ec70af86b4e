namespace UI.Menu.EquipView;

/// <summary>A card of the army screen, which equips it when this window asks for it.</summary>
public sealed class ItemEquipWindowController : ACardWindow
{
    [Authored] private CardPresenter Card = null!;

    /// <param name="context">A card, or one that nobody need own.</param>
    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        if (!Card.TryShow(context))
            throw new ArgumentException($"{nameof(ItemEquipWindowController)} opens with a card, not with {context ?? "nothing"}", nameof(context));
    }
}
