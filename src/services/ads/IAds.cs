namespace Tavu.Adverts;

/// <summary>The songs of the bard, which the player hears in return for something.</summary>
public interface IAds
{
    /// <summary>Where the song was asked for, and whether it was heard to its end.</summary>
    Signal<string, bool> OnRewardedVideoResultSignal { get; }
}
