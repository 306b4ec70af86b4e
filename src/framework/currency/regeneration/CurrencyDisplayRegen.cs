namespace Tavu.Currency;

/// <summary>Shows an energy together with its maximum: 18/25.</summary>
public sealed class CurrencyDisplayRegen : CurrencyDisplay
{
    protected override void SetValueText(string text)
    {
        if (CurrencyDefinition is CurrencyDefinitionRegenInt energy)
            SetValueText(text, energy.RegenMax.ToString());
        else
            base.SetValueText(text);
    }
}
