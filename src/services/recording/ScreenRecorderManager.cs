namespace Tavu.Services;

/// <summary>Records the matches of a few players who agree to it.</summary>
public abstract class ScreenRecorderManager : AServiceManager<ScreenRecorderManager>
{
    /// <summary>Decides whether this match is recorded.</summary>
    public abstract void StartRecordingOnMatchStart();

    /// <summary>The same for the first match.</summary>
    public abstract void ForcedTutorialRecording();
}
