namespace Tavu.Utils;

/// <summary>Lets a routine wait for a number of frames.</summary>
public sealed class WaitForFrames : WaitCondition
{
    private int _remainingFrames;

    public WaitForFrames(int frameCount)
    {
        if (frameCount < 1)
            throw new ArgumentOutOfRangeException(nameof(frameCount), "Cannot wait for less that 1 frame");
        _remainingFrames = frameCount;
    }

    public override bool KeepWaiting => _remainingFrames-- > 0;
}
