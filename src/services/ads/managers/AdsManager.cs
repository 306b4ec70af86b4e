using Engine.Audio;
using Map.Presentation;

namespace Tavu.Adverts.Managers;

/// <summary>The service of this game. Songs stay for players who have bought that nothing is shown unasked, and the music is silent while the bard plays.</summary>
public sealed class AdsManager : SingleAdsManager
{
    protected override void MuteSoundsAndMusic() => SoundSystem.MutePlaylists = true;
    protected override void UnmuteSoundsAndMusic() => SoundSettings.UpdateMuteMusic();
}
