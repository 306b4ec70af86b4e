namespace Tavu.Adverts;

public enum BannerPosition { None, All, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center }

/// <summary>The songs of the bard, which the player hears in return for something.</summary>
public interface IAds
{
    /// <summary>Whether the bard could sing now.</summary>
    Signal<bool> OnRewardedVideoAvailabilityChangeSignal { get; }

    /// <summary>Where the song was asked for, and whether it was heard to its end.</summary>
    Signal<string, bool> OnRewardedVideoResultSignal { get; }

    bool IsRewardedVideoReady { get; }

    /// <summary>He is singing.</summary>
    bool IsVideoPlaying { get; }

    /// <summary>Nobody is offered any songs.</summary>
    bool IsRewardedVideoTurnedOff { get; }

    /// <summary>False when the bard cannot sing now. Otherwise the result follows.</summary>
    /// <param name="uniqueVideoID">Names the place in the game.</param>
    bool ShowRewardedVideoIfReady(string uniqueVideoID);

    /// <summary>A song that nobody has asked for.</summary>
    /// <param name="source">Names the place in the game.</param>
    bool ShowInterstitialIfReady(string source);

    void HideBanner(BannerPosition position);
}
