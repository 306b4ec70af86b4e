using Engine.Animation;
using Engine.Ui;

namespace UI;

/// <summary>Fills a picture up to a share of it, and counts along in a text.</summary>
public class FillTween : Component
{
    [Authored] private Ease easeType = Ease.Linear;
    /// <summary>Seconds from empty to full.</summary>
    [Authored] private float tweenTime = 2;
    /// <summary>Seconds before each movement.</summary>
    [Authored] private float startDelay = 0.5f;
    [Authored] private Text? progressText;
    [Authored] private Image? progressFill;

    private Tween? _tweener;
    private Func<float, string>? _progressTextFormatter;

    /// <summary>With the present share, at each step.</summary>
    public Signal<float> OnUpdate { get; } = new();
    public Signal OnComplete { get; } = new();

    public Ease EaseType { get => easeType; set => easeType = value; }
    public float CurrentValue => ProgressFillAmount;

    /// <summary>Shows at once when it is set.</summary>
    public float ProgressFillAmount
    {
        get => progressFill.OrNull()?.FillAmount ?? 0;
        set
        {
            progressFill.OrNull()?.FillAmount = value;
            WriteProgress();
        }
    }

    public string ProgressText { get => progressText.OrNull()?.Value ?? ""; set => progressText.OrNull()?.Value = value; }

    /// <summary>Writes the text for a share.</summary>
    public void SetProgressTextFormatter(Func<float, string>? formatter) => _progressTextFormatter = formatter;

    public bool IsPlaying() => _tweener is { IsPlaying: true };
    public void Pause() => _tweener?.Pause();
    public void Play() => _tweener?.Play();

    /// <summary>Moves on from where it is.</summary>
    public virtual void UpdateFill(float value)
    {
        _tweener?.Kill();
        if (!progressFill.Exists())
            return;
        var end = Math.Clamp(value, 0, 1);
        _tweener = progressFill.TweenFillAmount(end, tweenTime * Math.Abs(CurrentValue - end))
            .Delay(startDelay).Eased(easeType).On(this).OnUpdate(OnUpdateInternal).OnComplete(OnCompleteInternal);
        OnStartInternal();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        progressFill.OrNull()?.FillAmount = 0;
        ProgressText = "";
    }

    protected virtual void OnStartInternal() { }

    protected virtual void OnUpdateInternal()
    {
        WriteProgress();
        OnUpdate.Dispatch(CurrentValue);
    }

    protected virtual void OnCompleteInternal() => OnComplete.Dispatch();

    private void WriteProgress()
    {
        if (_progressTextFormatter != null)
            ProgressText = _progressTextFormatter(CurrentValue);
    }
}
