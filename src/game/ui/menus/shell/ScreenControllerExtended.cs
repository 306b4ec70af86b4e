using Engine.Audio;
using Tavu.View.Screen;

namespace UI.Menu;

/// <summary>A screen of the menu: it says which currencies and whether the navigation are shown with it.</summary>
public class ScreenControllerExtended : BaseScreenController
{
    [Authored] public ABaseCurrencyDefinition[] CurrenciesInOverlay = [];
    /// <summary>The bar with the main screens stands below it, and the music of the menu plays.</summary>
    [Authored] public bool ShowNavigation;
    /// <summary>The back key leads to the screen below.</summary>
    [Authored] public bool ChangeScreenOnBackKey;
    [Authored] public string TargetScreen = "";

    public override void OnScreenFocusChange(bool hasFocus)
    {
        base.OnScreenFocusChange(hasFocus);
        if (!hasFocus)
            return;
        var view = AGame.Service<ViewExtensions>();
        view.SetRequiredCurrencies(CurrenciesInOverlay);
        view.UpdateNavigationButtons();
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (ShowNavigation)
            SoundSystem.PlayList("MenuView");
    }

    public override void HandleBackKeyPress()
    {
        if (ChangeScreenOnBackKey)
            VevIvaz.ScreenManager.ChangeScreen(TargetScreen);
    }
}
