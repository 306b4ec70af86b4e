using Tavu.StateControls.Toggle;
using UI.Menu;

namespace Currency;

/// <summary>A counter of the currency bar that leads to where more of its currency can be had.</summary>
public sealed class HexDynamicCurrencyOverlayItem : DynamicCurrencyOverlayItem
{
    /// <summary>On for currencies whose counter can be clicked.</summary>
    [Authored] private AToggleableBehaviour? _PlusIconToggle;
    /// <summary>The first that leads somewhere for the currency is used.</summary>
    [Authored] private OpenWindowPreset[] _openWindowPresets = [];
    /// <summary>They have a plus.</summary>
    [Authored] private List<ABaseCurrencyDefinition> _CurrencyDefinitionWithClickThrough = [];

    public override void SetCurrencyDefinition(ABaseCurrencyDefinition currencyDefinition)
    {
        base.SetCurrencyDefinition(currencyDefinition);
        ShowPlus();
    }

    /// <summary>Only where it leads somewhere.</summary>
    public bool CanDisplayPlusIcon(ABaseCurrencyDefinition currencyDefinition) => _CurrencyDefinitionWithClickThrough.Contains(currencyDefinition)
        && Array.Exists(_openWindowPresets, preset => preset.CurrencyDefinition == currencyDefinition && (preset.OpenShop ? HasShop : preset.OpenWindow.Exists()));

    protected override void OnShow()
    {
        base.OnShow();
        ShowPlus();
    }

    protected override void OnClick()
    {
        foreach (var preset in _openWindowPresets)
        {
            if (preset.CurrencyDefinition != CurrencyDefinition)
                continue;
            if (preset.OpenShop)
            {
                AGame.Service<ViewExtensions>().ShowShop(CurrencyDefinition);
                return;
            }
            if (preset.OpenWindow.Exists())
            {
                // The counters stay above the window that they have led to.
                if (VevIvaz.WindowManager is { } windows && windows.GetTopWindow()?.WindowDefinition != preset.OpenWindow)
                    windows.OpenWindowOnRoot(preset.OpenWindow);
                return;
            }
            Debug.LogWarning($"[{GetType().Name}] OpenWindowPresets for currency '{CurrencyDefinition?.UniqueID}' is missing WindowDefinition");
        }
    }

    private static bool HasShop => AGame.TryGetService(out ViewExtensions? view) && view.HasShop;

    private void ShowPlus()
    {
        if (_PlusIconToggle.Exists())
            _PlusIconToggle.State = CurrencyDefinition != null && CanDisplayPlusIcon(CurrencyDefinition);
    }
}

/// <param name="OpenShop">Leads to the shop instead of a window.</param>
public readonly record struct OpenWindowPreset(
    [property: Authored] ABaseCurrencyDefinition? CurrencyDefinition,
    [property: Authored] bool OpenShop,
    [property: Authored] WindowDefinition? OpenWindow);
