namespace Tavu.Core;

public static class SignalExtensions
{
    /// <summary>Raises the signal once at the end of this frame, for code that changes several things in one frame.</summary>
    public static void DispatchOnEOF(this Signal signal) => AGame.AddEOFSignal(signal);
}
