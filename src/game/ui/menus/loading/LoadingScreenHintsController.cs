/*
 * Puts the hints in an order each time the component is enabled, then shows one at a time. The
 * order is the list set for the current start number, or else a new shuffle of the collection. The
 * optional buttons step through it and wrap at both ends, and each step goes through Display.
 */
using Engine.Ui;

namespace UI.Menu;

/// <summary>Gives good advice while the player waits. Some starts of the game have an order of their own.</summary>
public sealed class LoadingScreenHintsController : Component
{
    [Authored] private LoadingHintCollection _HintCollection = null!;
    /// <summary>By the number of the start.</summary>
    [Authored] private Dictionary<int, List<LocalizedString>> _PreSelectedHintOrders = [];
    [Authored] private Text? _HintDisplay;
    [Authored] private Button? _PreviousHintButton;
    [Authored] private Button? _NextHintButton;

    private List<LocalizedString> _currentGeneratedHintsSequence = [];
    private int _currentDisplayedHintIndex;

    public void DisplayNextHint() => Display((_currentDisplayedHintIndex + 1) % Math.Max(1, _currentGeneratedHintsSequence.Count));
    /// <summary>
    /// Adding the count first keeps the sum from falling below zero: with 4 hints, index 0 gives (0
    /// + 4 - 1) % 4 = 3. The Max avoids dividing by zero when there are none.
    /// </summary>
    public void DisplayPreviousHint() =>
        Display((_currentDisplayedHintIndex + _currentGeneratedHintsSequence.Count - 1) % Math.Max(1, _currentGeneratedHintsSequence.Count));

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _PreviousHintButton?.Clicked.Add(DisplayPreviousHint);
        _NextHintButton?.Clicked.Add(DisplayNextHint);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // The shuffle fills a new list, so the shared collection keeps its own order.
        _currentGeneratedHintsSequence = _PreSelectedHintOrders.TryGetValue(SessionsCounterHandler.SessionsCounter, out var selected)
            ? selected : [.. _HintCollection.Hints.OrderBy(_ => GlobalRandom.Value)];
        Display(0);
    }

    /// <summary>
    /// With no hints, even index 0 is out of range, and the old text stays.
    /// </summary>
    private void Display(int index)
    {
        if (index >= _currentGeneratedHintsSequence.Count || !_HintDisplay.Exists())
            return;
        _HintDisplay.Value = _currentGeneratedHintsSequence[index];
        _currentDisplayedHintIndex = index;
    }
}

/// <summary>Good advice for players who wait.</summary>
public sealed class LoadingHintCollection : DataAsset
{
    [Authored] public List<LocalizedString> Hints = [];
}
