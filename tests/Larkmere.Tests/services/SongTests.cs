using Engine.Audio;
using Engine.Ui;
using Larkmere.Tests.Levels;
using Shop;
using Tavu.Adverts;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>The bard of the game, who sings in a window of his own.</summary>
public class SongTests : LevelFixture
{
    private readonly List<string> _outcomes = [];

    [Fact]
    public void Who_hears_him_out_is_paid_once()
    {
        var (here, there) = (Make("Here"), Make("There"));
        here.Button.Clicked.Invoke();
        there.Button.Clicked.Invoke();
        Assert.Equal(["There missing"], _outcomes);
        Assert.True(Ads.IsVideoPlaying && !Ads.IsRewardedVideoReady && SoundSystem.MutePlaylists);

        Host.StepSeconds(3);
        Assert.Single(_outcomes);
        Host.StepSeconds(1);
        Assert.Equal(["There missing", "Here watched"], _outcomes);
        Assert.False(Ads.IsVideoPlaying || !Ads.IsRewardedVideoReady || SoundSystem.MutePlaylists);

        there.Button.Clicked.Invoke();
        Host.StepSeconds(4);
        Assert.Equal("There watched", _outcomes[^1]);
    }

    [Fact]
    public void Who_sends_him_away_early_gets_nothing()
    {
        var button = Make("Here");
        button.Button.Clicked.Invoke();
        Host.StepSeconds(2);
        Host.Click("Song/Frame/Close");
        Host.StepSeconds(3);
        Assert.Equal(["Here cancelled"], _outcomes);

        button.Button.Clicked.Invoke();
        Host.StepSeconds(1);
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Host.Step(2);
        Assert.Equal(["Here cancelled", "Here cancelled"], _outcomes);
        Assert.True(button.Button.Interactable);
    }

    private static IAds Ads => AGame.Service<IAds>();

    private VideoButton Make(string place)
    {
        var made = new SceneObject(place, rect: true);
        made.Add<Button>();
        var button = made.Add<VideoButton>();
        button.LocationID = place;
        button.SignalVideoWatched.AddListener(() => _outcomes.Add(place + " watched"));
        button.SignalVideoCanceled.AddListener(() => _outcomes.Add(place + " cancelled"));
        button.SignalVideoNotAvailable.AddListener(() => _outcomes.Add(place + " missing"));
        button.OnShowView();
        return button;
    }
}
