using Tavu.Currency;
using Tavu.StateControls.Toggle;
using Tavu.View.Window;

namespace Currency;

/// <summary>A counter of the currency bar that leads to where more of its currency can be had.</summary>
public sealed class HexDynamicCurrencyOverlayItem : DynamicCurrencyOverlayItem
{
    /// <summary>On for currencies whose counter can be clicked.</summary>
    [Authored] private AToggleableBehaviour? _PlusIconToggle;
    /// <summary>The first with a window for the currency is used.</summary>
    [Authored] private OpenWindowPreset[] _openWindowPresets = [];
    /// <summary>They have a plus.</summary>
    [Authored] private List<ABaseCurrencyDefinition> _CurrencyDefinitionWithClickThrough = [];

    public override void SetCurrencyDefinition(ABaseCurrencyDefinition currencyDefinition)
    {
        base.SetCurrencyDefinition(currencyDefinition);
        if (_PlusIconToggle.Exists())
            _PlusIconToggle.State = CanDisplayPlusIcon(currencyDefinition);
    }

    public bool CanDisplayPlusIcon(ABaseCurrencyDefinition currencyDefinition) => _openWindowPresets.Length > 0 && _CurrencyDefinitionWithClickThrough.Contains(currencyDefinition);

    protected override void OnClick()
    {
        foreach (var preset in _openWindowPresets)
        {
            if (preset.CurrencyDefinition != CurrencyDefinition)
                continue;
            if (preset.OpenWindow.Exists())
            {
                if (AGame.TryGetService(out IWindowManager? windows))
                    windows.OpenWindowOnRoot(preset.OpenWindow);
                return;
            }
            Debug.LogWarning($"[{GetType().Name}] OpenWindowPresets for currency '{CurrencyDefinition?.UniqueID}' is missing WindowDefinition");
        }
    }
}

public readonly record struct OpenWindowPreset([property: Authored] ABaseCurrencyDefinition? CurrencyDefinition, [property: Authored] WindowDefinition? OpenWindow);
