/*
 * Carries signals through shared assets, so that the side that raises one and the wait that
 * listens need only refer to the same asset. A call to OnLevelContextActivated dispatches the
 * asset's signal, and a wait that is listening then reports. The assets keep no record of a past
 * activation, so the order matters: a wait has to be listening before the call comes.
 */
using Tavu.Tutorials;
using Tavu.Tutorials.WaitUntil;

namespace Tutorials;

/// <summary>A word between a match and its lesson: the match reports what the player has done, the lesson says what he may do next.</summary>
public sealed class TutorialLevelContextIdentifier : DataAsset
{
    public Signal TutorialContextActivatedSignal { get; } = new();

    public void OnLevelContextActivated() => TutorialContextActivatedSignal.Dispatch();
}

/// <summary>A word between a match and its lesson that is about a cell.</summary>
public sealed class TutorialLevelContextPositionRelatedIdentifier : DataAsset
{
    public Signal<Position2D> TutorialContextActivatedSignal { get; } = new();

    public void OnLevelContextActivated(Position2D position) => TutorialContextActivatedSignal.Dispatch(position);
}

/// <summary>
/// Raises the signal from within a lesson, so that a step can release a wait that refers to the
/// same asset.
/// </summary>
public sealed class TutorialTriggerContextChange : ATutorialAction
{
    [Authored] private TutorialLevelContextIdentifier lvlContextIdentifier = null!;

    public override void Execute() => lvlContextIdentifier.OnLevelContextActivated();
}

public sealed class TutorialWaitUntilLevelContextActivated : ATutorialWaitUntil
{
    [Authored] private TutorialLevelContextIdentifier lvlContextIdentifier = null!;

    public override string ToString() => $"Wait until tut lvl context activated of {lvlContextIdentifier?.AssetName ?? "NULL"}";

    /// <summary>
    /// Both calls are handed the same method, so that removing finds what was added.
    /// </summary>
    protected override void Listen() => lvlContextIdentifier.TutorialContextActivatedSignal.AddListener(Report);
    protected override void StopListening() => lvlContextIdentifier.TutorialContextActivatedSignal.RemoveListener(Report);
}

/// <summary>Waits until it is this cell.</summary>
public sealed class TutorialWaitUntilLevelContextActivatedPositionRelated : ATutorialWaitUntil
{
    [Authored] private Position2D relatedCellPosition;
    [Authored] private TutorialLevelContextPositionRelatedIdentifier lvlContextIdentifier = null!;

    /// <summary>
    /// The first match reads this too and shows the place halfway between a unit and this cell, so
    /// another position also shifts the camera.
    /// </summary>
    public Position2D RelatedCellPosition => relatedCellPosition;

    public override string ToString() => $"Wait until tut lvl context activated of {lvlContextIdentifier?.AssetName ?? "NULL"}";

    protected override void Listen() => lvlContextIdentifier.TutorialContextActivatedSignal.AddListener(Compare);
    protected override void StopListening() => lvlContextIdentifier.TutorialContextActivatedSignal.RemoveListener(Compare);

    /// <summary>
    /// The signal brings whichever cell was reported, and only an equal one ends the wait. With
    /// relatedCellPosition (2, 3), a report of (2, 4) is passed over.
    /// </summary>
    private void Compare(Position2D position)
    {
        if (position == relatedCellPosition)
            Report();
    }
}
