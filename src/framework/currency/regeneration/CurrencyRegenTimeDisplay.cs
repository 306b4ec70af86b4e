/*
 * Writes the time left until an energy's next unit into a text, refreshed each second by a
 * routine. The routine is started on show, stopped on hide and replaced whenever the controller
 * reports another currency definition. A currency that does not regenerate leaves the text empty.
 */
using Engine.Ui;
using Tavu.View.Behaviour;

namespace Tavu.Currency;

/// <summary>Counts down to the next unit of an energy. Once that is full, it stays empty until it is shown anew.</summary>
public sealed class CurrencyRegenTimeDisplay : AViewBehaviour
{
    /// <summary>Whose currency is shown.</summary>
    [Authored] private ACurrencyController _targetCurrencyController = null!;
    [Authored] private Text _timeToNextRegenTick = null!;
    private Routine? _countdown;

    protected override void OnShow()
    {
        base.OnShow();
        StartIfTargetIsRegenCurrency(_targetCurrencyController);
        _targetCurrencyController.OnCurrencyDefinitionChange += StartIfTargetIsRegenCurrency;
    }

    protected override void OnHide()
    {
        base.OnHide();
        Stop();
        _targetCurrencyController.OnCurrencyDefinitionChange -= StartIfTargetIsRegenCurrency;
    }

    private void StartIfTargetIsRegenCurrency(ACurrencyController controller)
    {
        // Ending the old routine first keeps two of them from writing to the same text.
        Stop();
        if (controller.CurrencyDefinition is CurrencyDefinitionRegenInt energy)
            _countdown = StartRoutine(CountDown(energy));
    }

    private void Stop()
    {
        _countdown?.Stop();
        _countdown = null;
        _timeToNextRegenTick.Value = "";
    }

    private IEnumerator CountDown(CurrencyDefinitionRegenInt energy)
    {
        // The pocket is looked up anew on each pass; the loop ends once there is none or it has no
        // next time.
        while (energy.GetGlobalPocket() is CurrencyPocketRegenInt { NextRegenTime: { } next })
        {
            var remaining = next - CurrencyPocketRegenInt.GetCurrentDateTime();
            // With 4 minutes and 7.9 seconds left the text reads 04:07.
            _timeToNextRegenTick.Value = remaining < TimeSpan.Zero ? "" : $"{remaining.Minutes:D2}:{remaining.Seconds:D2}";
            yield return Wait.RealSeconds(1);
        }
        _timeToNextRegenTick.Value = "";
    }
}
