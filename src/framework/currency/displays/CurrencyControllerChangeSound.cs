using Engine.Audio;
using Tavu.Currency;

namespace Tavu.View;

/// <summary>Lets players hear when the currency that is shown beside it rises or falls.</summary>
public sealed class CurrencyControllerChangeSound : Component
{
    private ACurrencyController _controller = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _controller = Require<ACurrencyController>();
        _controller.OnIntCurrencyChange += OnChange;
    }

    protected override void WhenDestroyed()
    {
        _controller.OnIntCurrencyChange -= OnChange;
        base.WhenDestroyed();
    }

    private void OnChange(CurrencyChange<int> change)
    {
        if (_controller.CurrencyDefinition is not { } definition)
            return;
        var sound = change.PreviousValue < change.CurrentValue ? definition.IncreaseSound : definition.DecreasedSound;
        if (!string.IsNullOrWhiteSpace(sound))
            SoundSystem.Play(sound);
    }
}
