using Engine.Animation;

namespace Wendamar.Framework.Animation;

/// <summary>Plays one of several clips on its object, and goes on with it when the object is active again.</summary>
[Requires(typeof(ClipPlayer))]
public sealed class AnimationBasic : Component
{
    public enum AutoPlayIndex { Random, RandomOnce, Index, IndexOnce, None }

    public enum StartTime { Random, RandomOnce, FromStart, FromStartOnce }

    [Authored] public Clip[] Animations = [];
    [Authored] public int StartIndex;
    /// <summary>Shows the first picture again after the last.</summary>
    [Authored] public bool OnComepleteAnimationDefault;
    [Authored] public WrapMode _WrapMode;
    /// <summary>What it plays when it is enabled; "Once" only the first time.</summary>
    [Authored] public AutoPlayIndex _AutoPlayIntex = AutoPlayIndex.None;
    [Authored] public StartTime _StartTimeMode = StartTime.FromStartOnce;

    private ClipPlayer _player = null!;
    private PlayingClip? _clip;
    private bool _hasChosen, _hasStarted;

    /// <summary>A clip has ended or was stopped.</summary>
    public event Action<AnimationBasic>? SIGNAL_ANIMATION_COMPLETED;

    public void PlayOnIndex() => PlayOnIndex(StartIndex, forcePlay: false);

    /// <summary>An index that is not there does nothing.</summary>
    public void PlayOnIndex(int index, bool forcePlay = true)
    {
        if (index >= 0 && index < Animations.Length)
            PlayAnimation(Animations[index], forcePlay);
    }

    /// <param name="forcePlay">Starts over what is playing already.</param>
    public void PlayAnimation(Clip clip, bool forcePlay)
    {
        if (_clip?.Clip == clip && !forcePlay)
        {
            SetStartTime();
            return;
        }
        _player.Add(clip, clip.AssetName);
        _clip = _player[clip.AssetName]!;
        _clip.Wrap = _WrapMode;
        SetStartTime();
        _player.Play(_clip.Name);
    }

    public void StopCurrentAnimation()
    {
        if (_clip != null)
            End(_clip, OnComepleteAnimationDefault ? 0 : _clip.Clip.Length);
    }

    public void PauseCurrentAnimation() => SetSpeed(0);
    public void ContinueCurrentAnimation() => SetSpeed(1);

    /// <summary>Lets what happens once happen again.</summary>
    public void ResetOnceSetttings() => _hasChosen = _hasStarted = false;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _player = Require<ClipPlayer>();
        _player.PlayAutomatically = false;
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (_clip != null)
            _player.Play(_clip.Name);
        if (_hasChosen && _AutoPlayIntex is AutoPlayIndex.RandomOnce or AutoPlayIndex.IndexOnce)
            return;
        if (_AutoPlayIntex is AutoPlayIndex.Random or AutoPlayIndex.RandomOnce)
            PlayOnIndex(GlobalRandom.Range(0, Animations.Length), forcePlay: false);
        else if (_AutoPlayIntex != AutoPlayIndex.None)
            PlayOnIndex();
        _hasChosen = true;
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (_clip is { } clip && !_player.IsPlaying())
            End(clip, OnComepleteAnimationDefault ? 0 : clip.Clip.Length);
    }

    private void SetStartTime()
    {
        if (_clip == null || _hasStarted && _StartTimeMode is StartTime.RandomOnce or StartTime.FromStartOnce)
            return;
        _clip.NormalizedTime = _StartTimeMode is StartTime.Random or StartTime.RandomOnce ? GlobalRandom.Value : 0;
        _hasStarted = true;
    }

    private void SetSpeed(float speed)
    {
        if (_clip != null)
            _clip.Speed = speed;
    }

    /// <summary>Leaves the picture of a moment standing.</summary>
    private void End(PlayingClip clip, float time)
    {
        _clip = null;
        clip.Speed = 0;
        clip.Wrap = WrapMode.Hold;
        clip.Time = time;
        _player.Play(clip.Name);
        SIGNAL_ANIMATION_COMPLETED?.Invoke(this);
    }
}
