/*
 * Shows one city reward on a card that can be dealt again. SetReward stores the reward, fills in
 * title and picture and starts Roll, which covers the card with the overlay, clicks at intervals
 * and then uncovers it. Reward is set before the roll begins, so a tap passed on through OnClicked
 * finds it at once.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.I2Utils.UniversalTranslation;
using Wendamar.Framework.Animation.TransformAnimator;

namespace UI.LevelUI;

/// <summary>A gift for a grown city. It rolls for a moment before it is seen, and can be taken meanwhile.</summary>
public sealed class CityLvlUpRewardBtnController : ParentViewBehaviour, IClickableComponent
{
    [Authored] private I2UniversalTranslationBehaviour? _translationBehaviour;
    /// <summary>Plays while the card waits to be taken.</summary>
    [Authored] private TransformAnimatorUltimate _ultimateAnimator = null!;
    /// <summary>In seconds.</summary>
    [Authored] private float _animationLenght = 2;
    [Authored] private float _timeToRepeatSpinningSound = 0.15f;
    [Authored] private SceneObject _rollingOverlay = null!;
    /// <summary>Runs in the overlay, on each card by another piece ahead.</summary>
    [Authored] private ClipPlayer? _strip;
    [Authored] private Button _button = null!;
    [Authored] private Image? _image;

    private Routine? _playSoundCoroutine;

    public event EventHandler? OnClicked;

    public ABaseIngameReward? Reward { get; private set; }

    public void SetReward(ABaseIngameReward reward)
    {
        Reward = reward;
        _button.Deafen();
        _translationBehaviour.OrNull()?.SetTranslation(reward.TitleTranslation.OnCard());
        _image.OrNull()?.Sprite = reward.Icon;
        // A roll left over from the last deal would end first and take the overlay off while the
        // new one still runs.
        _playSoundCoroutine?.Stop();
        _playSoundCoroutine = StartRoutine(Roll());
    }

    protected override void WhenCreated()
    {
        _button.Clicked.Add(OnButtonClicked);
        base.WhenCreated();
    }

    protected override void WhenDestroyed()
    {
        _button.Clicked.Remove(OnButtonClicked);
        base.WhenDestroyed();
    }

    private IEnumerator Roll()
    {
        _ultimateAnimator.Stop();
        _rollingOverlay.SetActive(true);
        // Cards 0, 1, 2 and 3 start at 0, 0.37, 0.74 and 0.11 of the clip, so neighbours show
        // different pieces. Without a strip the loop has nothing to do.
        foreach (var clip in _strip?.Clips ?? [])
            clip.NormalizedTime = Transform.SiblingIndex * 0.37f % 1;
        var sinceClick = 0f;
        for (var time = 0f; time < _animationLenght; time += Clock.Delta)
        {
            // Checked once a frame, and the surplus is dropped: at 0.02 seconds a frame, a limit
            // of 0.15 is reached after 8 frames, so it clicks every 0.16 seconds.
            if (sinceClick >= _timeToRepeatSpinningSound)
            {
                SoundSystem.Play("WheelSpinClick");
                sinceClick = 0;
            }
            sinceClick += Clock.Delta;
            yield return null;
        }
        _ultimateAnimator.Play();
        _rollingOverlay.SetActive(false);
    }

    private void OnButtonClicked()
    {
        MapEvents.Raise(new ButtonClicked(_button.Transform.Position));
        OnClicked?.Invoke(this, EventArgs.Empty);
    }
}
