namespace Shop;

/// <summary>A last song before the game closes. It closes also when there is none, or the player has heard enough.</summary>
public sealed class QuitGameVideoButton : VideoButton
{
    protected override void OnFailedToStartVideo()
    {
        base.OnFailedToStartVideo();
        GameProgram.Quit();
    }

    protected override void OnVideoWatched()
    {
        base.OnVideoWatched();
        GameProgram.Quit();
    }

    protected override void OnVideoCanceled()
    {
        base.OnVideoCanceled();
        GameProgram.Quit();
    }
}
