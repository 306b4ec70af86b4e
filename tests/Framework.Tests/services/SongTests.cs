/*
 * Plays the bard's song through video buttons and checks what each button reports. A click opens
 * the song window, simulated seconds carry it on, and Outcomes collects the results in order. The
 * tests cover hearing it out, closing it, the choice of song by consent, and an overlay that
 * catches clicks.
 */
using Engine.Audio;
using Engine.Ui;
using Larkmere.Tests.ShopTests;
using Shop;
using Tavu.Adverts;
using Tavu.Adverts.MockAds;
using UI.Menu;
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
        // The first song is already running, so this button is told at once that none is
        // available. It is not put in a queue.
        there.Button.Clicked.Invoke();
        Assert.Equal(["There missing"], Outcomes);
        Assert.True(Ads.IsVideoPlaying && !Ads.IsRewardedVideoReady && SoundSystem.MutePlaylists);

        // The song ends between the third and the fourth second: nothing new has been reported
        // here, and one second later it is paid.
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
        // Waits beyond the moment when the song would have ended, to show that no payment follows
        // the cancellation.
        Host.StepSeconds(3);
        Assert.Equal(["Here cancelled"], Outcomes);

        button.Button.Clicked.Invoke();
        Host.StepSeconds(1);
        // Closing the windows from outside counts as cancelling too, and the button must be usable
        // again.
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Host.Step(2);
        Assert.Equal(["Here cancelled", "Here cancelled"], Outcomes);
        Assert.True(button.Button.Interactable);
    }

    [Theory]
    [InlineData(true, "Calm")]
    [InlineData(false, null)]
    public void He_chooses_by_how_the_player_plays_only_if_he_may(bool mayChoose, string? song)
    {
        SceneManager.FindFirst<BardNetwork>()!.SetConsent(mayChoose);
        Make<VideoButton>("Here").Button.Clicked.Invoke();
        Host.StepSeconds(1);
        var window = SceneManager.FindFirst<SongWindowController>()!;
        var sound = (PlayResult?)typeof(SongWindowController).GetField("_sound", System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!.GetValue(window);
        // Without consent any song may come, even "Calm" by chance, so only its presence is
        // checked.
        Assert.NotNull(sound);
        if (song != null)
            Assert.Equal(song, sound.Variation);
    }

    [Fact]
    public void What_covers_the_screen_takes_all_clicks()
    {
        Make<VideoButton>("Here").Button.Clicked.Invoke();
        Host.StepSeconds(0.5f);
        // Measured once and tapped by position, so that each tap hits whatever lies on top there.
        // The first is caught by the cover; after the cover is destroyed the same place closes the
        // song.
        var place = Host.Find("Song/Frame/Close")!.Require<RectTransform>().GetScreenRect().Center;
        var cover = MockUtils.ShowBlockingOverlay(Color.Black);
        Host.Step(2);
        Host.Tap(place);
        Host.StepSeconds(0.5f);
        Assert.True(Ads.IsVideoPlaying);
        EngineObject.Destroy(cover);
        Host.Step(2);
        Host.Tap(place);
        Host.StepSeconds(0.5f);
        Assert.False(Ads.IsVideoPlaying);
    }

    private static IAds Ads => AGame.Service<IAds>();
}
