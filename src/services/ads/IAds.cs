namespace Tavu.Adverts;

public enum BannerPosition { None, All, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center }

/// <summary>The songs of the bard, which the player hears in return for something.</summary>
public interface IAds
{
    /// <summary>Where the song was asked for, and whether it was heard to its end.</summary>
    Signal<string, bool> OnRewardedVideoResultSignal { get; }

    /// <summary>A song that nobody has asked for.</summary>
    /// <param name="source">Names the place in the game.</param>
    bool ShowInterstitialIfReady(string source);

    void HideBanner(BannerPosition position);
}
