using Engine.Audio;
using Tavu.View;

namespace UI.Menu;

/// <summary>The bard sings for three seconds: the song that the context names, or any. The answer is true for who has heard him out.</summary>
public sealed class SongWindowController : WindowControllerExtended
{
    /// <summary>Of real time, whatever the match does.</summary>
    [Authored] private float Seconds = 3;
    [Authored] private DeltaProgressBarController Time = null!;
    /// <summary>A group of sounds.</summary>
    [Authored] private string Song = "";

    private string? _variation;
    private float _heard;
    private PlayResult? _sound;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _variation = context as string;
        _heard = 0;
        Time.JumpToProgress(0);
    }

    public override void OnWindowOpening()
    {
        base.OnWindowOpening();
        _sound = SoundSystem.Play(Song, variation: _variation);
    }

    public override void OnWindowClosing()
    {
        base.OnWindowClosing();
        _sound?.Stop();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (State != WindowDetail.WindowState.Opened)
            return;
        _heard += Clock.UnscaledDelta;
        Time.JumpToProgress(_heard / Seconds);
        if (_heard >= Seconds)
            CloseWindow(true);
    }
}
