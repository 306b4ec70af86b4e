namespace Tavu.View;

public interface ITransitionPreset
{
    bool WaitForUnloadBeforeLoad { get; }
    int WaitFramesAfterLoad { get; }
    AScreenTransition? Transition { get; }
}

/// <summary>Which transition leads from one screen to another.</summary>
public sealed class TransitionPreset : ITransitionPreset
{
    [Authored] public string FromScreen { get; init; } = "";
    [Authored] public string ToScreen { get; init; } = "";

    /// <summary>The old screen goes before the new one loads: saves memory, takes longer.</summary>
    [Authored] public bool WaitForUnloadBeforeLoad { get; init; }

    /// <summary>Frames for the new screen to settle behind the transition. None for swipes: they cover nothing.</summary>
    [Authored] public int WaitFramesAfterLoad { get; init; }
    [Authored] public AScreenTransition? Transition { get; init; }
}
