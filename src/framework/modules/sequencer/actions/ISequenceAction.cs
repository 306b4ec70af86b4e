namespace Tavu.Modules;

public interface ISequenceAction : IDisposable
{
    int ID { get; set; }
    string? StringID { get; set; }
    object? ObjectID { get; set; }

    bool IsPlaying { get; }
    bool IsPaused { get; }
    bool IsCompleted { get; }

    /// <summary>False once it is disposed.</summary>
    bool IsActive { get; }

    /// <summary>Seconds to wait before it plays.</summary>
    float Delay { get; set; }
    float RemainingDelay { get; }

    Action<ISequenceAction>? OnPlay { get; set; }
    Action<ISequenceAction>? OnPause { get; set; }
    Action<ISequenceAction>? OnComplete { get; set; }
    Action<ISequenceAction>? OnKill { get; set; }
    Action<ISequenceAction>? OnDisposed { get; set; }

    /// <summary>Its own factor times those of all sequences around it.</summary>
    float TimeScale { get; }
    float LocalTimeScale { get; set; }

    void Update(float parentDeltaTime);
    void Play();
    void Pause();

    /// <summary>Jumps to its end.</summary>
    void Complete(bool withCallbacks = true);

    /// <summary>Ends it where it is, or completes it first.</summary>
    void Kill(bool complete = false);
}
