using Tavu.View.Window;

namespace Tavu.Adverts;

/// <summary>The bard is always there and sings for one at a time, in a window of his own. Whoever sends him away early gets nothing.</summary>
public sealed class BardSongs : Component, IRewardedVideoAds
{
    /// <summary>Answers with true when the song was heard to its end.</summary>
    [Authored] private WindowDefinition Window = null!;

    /// <summary>For which place he sings.</summary>
    private string? _watchingVideo;

    public Signal<bool> OnVideoLoadedChangeSignal { get; } = new();
    public Signal<string, bool> OnVideoWatchResultSignal { get; } = new();
    public Signal OnVideoClosedSignal { get; } = new();

    public bool IsLoaded(string? adTag = null) => _watchingVideo == null;

    /// <summary>He carries his songs with him.</summary>
    public void Load(string? adTag = null) { }

    public bool ShowIfReady(string uniqueVideoID, string? adTag = null)
    {
        if (!IsLoaded() || !AGame.TryGetService(out WindowManager? windows))
            return false;
        _watchingVideo = uniqueVideoID;
        if (windows.OpenWindowOnRoot(Window, onClosedCallback: OnClosed) == null)
        {
            _watchingVideo = null;
            return false;
        }
        Get<AAdverts>()?.OnImpressionSignal.DispatchGuarded(new AdImpression("Bard", uniqueVideoID, "Song"));
        return true;
    }

    private void OnClosed(WindowReturnData answer)
    {
        var song = _watchingVideo!;
        _watchingVideo = null;
        OnVideoWatchResultSignal.Dispatch(song, answer.TryCastResult<bool>(out var isHeard) && isHeard);
        OnVideoClosedSignal.Dispatch();
        OnVideoLoadedChangeSignal.Dispatch(IsLoaded());
    }
}
