using Engine.Audio;
using Tavu.Currency;

namespace Tavu.View;

/// <summary>Lets players hear when the currency that is shown beside it rises or falls.</summary>
public sealed class CurrencyControllerChangeSound : Component
{
    /// <summary>Seconds between two sounds: coins that land one after the other rattle, they don't hammer.</summary>
    private const float Pause = 0.1f;

    private ACurrencyController _controller = null!;
    private float _nextSound;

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
        if (_controller.CurrencyDefinition is not { } definition || Clock.UnscaledTime < _nextSound)
            return;
        var sound = change.PreviousValue < change.CurrentValue ? definition.IncreaseSound : definition.DecreasedSound;
        if (string.IsNullOrWhiteSpace(sound))
            return;
        _nextSound = Clock.UnscaledTime + Pause;
        SoundSystem.Play(sound);
    }
}
