namespace Tavu.Adverts;

public enum BannerPosition { None, All, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center }

public enum BannerSize { Undefined, Small, Normal, Large, Smart }

/// <summary>What the player earned at the offer wall, in a currency of its network.</summary>
/// <param name="Change">Since the last report.</param>
public readonly record struct OfferWallCurrencyUpdate(string CurrencyID, long Change = 0, long Total = 0);

/// <summary>
/// The songs of the bard, which the player hears in return for something, and what else may be shown to bring money in. Listeners
/// are called on the main thread. Whatever is not there answers with false.
/// </summary>
public interface IAds
{
    bool IsInterstitialReady { get; }
    bool IsPopupReady { get; }

    /// <summary>The bard could sing now.</summary>
    bool IsRewardedVideoReady { get; }

    bool IsBannerReady { get; }
    bool IsOfferWallReady { get; }

    /// <summary>Who owns <see cref="HasRemoveAds"/> is offered no songs.</summary>
    bool IsRewardedVideoTurnedOff { get; }

    bool IsOfferWallTurnedOff { get; }

    /// <summary>The player has bought that nothing is shown unasked.</summary>
    bool HasRemoveAds { get; set; }

    bool IsDeveloper { get; set; }
    bool ShowMockAds { get; }

    /// <summary>The bard is singing.</summary>
    bool IsVideoPlaying { get; }

    bool IsOfferWallOpen { get; }

    /// <summary>Whether the bard could sing now.</summary>
    Signal<bool> OnRewardedVideoAvailabilityChangeSignal { get; }

    /// <summary>Where the song was asked for, and whether it was heard to its end. Comes when he has gone.</summary>
    Signal<string, bool> OnRewardedVideoResultSignal { get; }

    Signal<bool> OnRewardedVideoPlayingChangeSignal { get; }
    Signal<bool> OnInterstitialLoadedSignal { get; }
    Signal OnInterstitialClosedSignal { get; }
    Signal<bool> OnPopupLoadedSignal { get; }
    Signal OnPopupClosedSignal { get; }
    Signal<bool> OnBannerVisibilityChangSignal { get; }
    Signal<bool> OnOfferWallLoadedChangeSignal { get; }
    Signal<bool> OnOfferWallVisibleChangeSignal { get; }
    Signal<OfferWallCurrencyUpdate[]> OnOfferWallCurrencyChangeSignal { get; }

    /// <summary>Something that nobody has asked for, over the whole screen.</summary>
    /// <param name="source">Names the place in the game.</param>
    bool ShowInterstitialIfReady(string source);

    bool ShowPopupIfReady(string source);

    /// <summary>False when the bard cannot sing now. Otherwise exactly one result follows.</summary>
    /// <param name="locationID">Names the place in the game, and comes back with the result.</param>
    bool ShowRewardedVideoIfReady(string locationID);

    bool ShowBannerIfReady(BannerPosition position, BannerSize size);
    void HideBanner(BannerPosition position);
    bool ShowOfferWallIfReady(string placementID);

    /// <summary>Null where there is no offer wall.</summary>
    Promise<OfferWallCurrencyUpdate[]>? GetOfferWallCurrencyUpdate();

    /// <summary>Tells all listeners at once whether the bard could sing.</summary>
    void UpdateRewardedVideoAvailability();

    List<AAdverts> GetAdverts();
    List<T> GetAdverts<T>() where T : AAdverts;
}
