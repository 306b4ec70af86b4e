namespace Tavu.View;

/// <summary>Where both screens move to.</summary>
public enum SwipeDirection { Left, Right, Down, Up }

public enum SwipeMode { Arriving, Leaving }

/// <summary>One side of a swipe: the screen that leaves, or the one that arrives.</summary>
public interface ISwipeTransitionController
{
    SwipeDirection Direction { get; set; }
    SwipeMode Mode { get; set; }

    /// <summary>Does nothing when it is prepared already.</summary>
    void PrepareAnimation();

    /// <summary>With the share of the way, 0 to 1.</summary>
    void Animate(float progress);

    /// <summary>Does nothing when it was not prepared.</summary>
    void CleanUpAfterAnimation();
}

internal static class SwipeDirections
{
    public static bool IsHorizontal(this SwipeDirection direction) => direction switch
    {
        SwipeDirection.Left or SwipeDirection.Right => true,
        SwipeDirection.Down or SwipeDirection.Up => false,
        _ => throw new ArgumentOutOfRangeException(nameof(direction), direction, null),
    };

    /// <summary>Left and down.</summary>
    public static bool IsBackwards(this SwipeDirection direction) => direction is SwipeDirection.Left or SwipeDirection.Down;
}
