/*
 * Drives the rewarded video service through shop buttons and reads from Outcomes what each button
 * reports. A song heard to its end pays the button that began it, while one that is closed early
 * counts as cancelled, whichever way its window went.
 */
using Engine.Audio;
using Larkmere.Tests.ShopTests;
using Shop;
using Tavu.Adverts;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>The bard of the game, who sings in a window of his own.</summary>
public class SongTests : VideoButtonFixture
{
    [Fact]
    public void Who_hears_him_out_is_paid_once()
    {
        var (here, there) = (Make<VideoButton>("Here"), Make<VideoButton>("There"));
        here.Button.Clicked.Invoke();
        there.Button.Clicked.Invoke();
        // The service is busy with the first song, so the second button is refused at once, while
        // the first has nothing to report yet.
        Assert.Equal(["There missing"], Outcomes);
        Assert.True(Ads.IsVideoPlaying && !Ads.IsRewardedVideoReady && SoundSystem.MutePlaylists);

        Host.StepSeconds(3);
        Assert.Single(Outcomes);
        Host.StepSeconds(1);
        Assert.Equal(["There missing", "Here watched"], Outcomes);
        Assert.False(Ads.IsVideoPlaying || !Ads.IsRewardedVideoReady || SoundSystem.MutePlaylists);

        there.Button.Clicked.Invoke();
        Host.StepSeconds(4);
        Assert.Equal("There watched", Outcomes[^1]);
    }

    [Fact]
    public void Who_sends_him_away_early_gets_nothing()
    {
        var button = Make<VideoButton>("Here");
        button.Button.Clicked.Invoke();
        Host.StepSeconds(2);
        Host.Click("Song/Frame/Close");
        // Two and three seconds reach past the song's end at four, so a late payment would show
        // here.
        Host.StepSeconds(3);
        Assert.Equal(["Here cancelled"], Outcomes);

        button.Button.Clicked.Invoke();
        Host.StepSeconds(1);
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Host.Step(2);
        Assert.Equal(["Here cancelled", "Here cancelled"], Outcomes);
        Assert.True(button.Button.Interactable);
    }

    private static IAds Ads => AGame.Service<IAds>();
}
