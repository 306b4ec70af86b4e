using Tavu.View.BaseEvents;

namespace UI.Menu.EquipView;

/// <summary>A window around cards. While one of them grows before the player's eyes, it hears nothing.</summary>
public abstract class ACardWindow : WindowControllerExtended
{
    public void ToggleBlockInput(bool activate) => Interactive = !activate;

    /// <summary>The player wants what he cannot pay.</summary>
    public virtual void ShowWhereToGet(CurrencyAmountInt price) => VevIvaz.Tell(new ShowShopEvent(price.CurrencyDefinition));

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        ToggleBlockInput(false);
    }

    public override void HandleBackKeyPress()
    {
        if (Interactive)
            base.HandleBackKeyPress();
    }
}
