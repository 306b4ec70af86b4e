using Tavu.Adverts;

namespace Questboard;

/// <summary>Counts the songs of the bard that were heard to their end.</summary>
internal sealed class HeardSongs(Action count)
{
    private static IAds? Bard => AGame.TryGetService(out IAds? ads) ? ads : null;

    public void Listen() => Bard?.OnRewardedVideoResultSignal.AddListener(OnSong);
    public void StopListening() => Bard?.OnRewardedVideoResultSignal.RemoveListener(OnSong);

    private void OnSong(string place, bool isHeardToItsEnd)
    {
        if (isHeardToItsEnd)
            count();
    }
}
