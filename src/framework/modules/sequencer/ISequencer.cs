namespace Tavu.Modules;

/// <summary>The service that plays the game's timed presentation.</summary>
public interface ISequencer : ISequenceContainer, IDisposable
{
    bool IsPlaying { get; }
    bool IsPaused { get; }
    bool IsCompleted { get; }

    /// <summary>The speed of everything that it plays.</summary>
    float TimeScale { get; set; }

    /// <summary>Plays the action at once, beside all tracks.</summary>
    void AddSingleImmediate(ISequenceAction action);
    void RemoveSingleImmediate(ISequenceAction action);

    void Pause(bool pause);
}
