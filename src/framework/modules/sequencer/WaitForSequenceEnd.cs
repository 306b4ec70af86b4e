namespace Tavu.Modules;

/// <summary>Holds a routine until a track of the sequencer is over; without a track, until everything is.</summary>
public class WaitForSequenceEnd<T>(string? track = null) : WaitCondition where T : class, ISequencer
{
    private readonly T _sequencer = AGame.TryGetService<T>(out var sequencer)
        ? sequencer
        : throw new InvalidOperationException("ISequencer not available in Services");

    public override bool KeepWaiting => string.IsNullOrEmpty(track)
        ? !_sequencer.IsCompleted
        : _sequencer.GetTrackSequence(track) is { IsCompleted: false };
}

public sealed class WaitForSequenceEnd(string? track = null) : WaitForSequenceEnd<ISequencer>(track);
