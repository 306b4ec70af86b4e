using Engine.Animation;
using Engine.Ui;
using Tavu.I2Utils;

namespace UI.LevelUI;

/// <summary>The band that unrolls at the start of the player's turns: which one it is, or how many are left, and what his cities bring.</summary>
public sealed class NewTurnPopupController : Component
{
    public const int NoLimit = -1;

    private static readonly Vector2 Middle = new(0.5f, 0.5f), LeftEnd = new(0, 0.5f), RightEnd = new(1, 0.5f);

    [Authored] private CanvasGroup CanvasGroup = null!;
    [Authored] private Color DefaultTurnColor = Color.White;
    [Authored] private Color RamainingTurnColor = Color.White;
    [Authored, Term] private string DefaultTurnTerm = "";
    [Authored, Term] private string RemainingTurnsTerm = "";
    [Authored] private LocalizedText TurnNumberLocalization = null!;
    [Authored] private I2SingleIntParam TurnNumberParam = null!;
    /// <summary>Names the player whose turn it is, where several humans share the screen.</summary>
    [Authored, Term] private string _turnOfTerm = "";
    [Authored] private I2SingleStringParam _nameParam = null!;
    [Authored] private Text IncomeText = null!;
    [Authored] private Text DefaultTextTurnText = null!;
    /// <summary>Would stand in its place in the last turn, which has no band.</summary>
    [Authored] private Text? LastTurnText;
    /// <summary>With fewer turns than these left, the band counts them instead.</summary>
    [Authored] private int HowManyTurnLeftForAlert = 10;
    /// <summary>Seconds until all of it is seen.</summary>
    [Authored] private float ShowDuration = 1;
    [Authored] private float DisplayDuration = 2;
    [Authored] private float HideDuration = 1;
    /// <summary>Above and below the words.</summary>
    [Authored] private Graphic[] _lines = [];
    [Authored] private Color _defaultLineColor = Color.White;
    /// <summary>Runs while turns are counted down.</summary>
    [Authored] private SceneObject? _hourglass;

    private TweenSequenceAction? _sequenceAction;

    /// <summary>In the last turn there is no band.</summary>
    /// <param name="named">One of several humans, who must know whose turn it is.</param>
    public void Show(int turnNumber, int turnLimit, int income, bool isLastTurn, IPlayer? named = null)
    {
        DefaultTextTurnText.SceneObject.SetActive(!isLastTurn);
        LastTurnText?.SceneObject.SetActive(isLastTurn);
        var remaining = turnLimit - turnNumber + 1;
        if (turnLimit != NoLimit && (isLastTurn || remaining < 1))
            return;
        var isNearEnd = turnLimit > 0 && remaining < HowManyTurnLeftForAlert;
        _nameParam.Value = named?.PlayerName ?? "";
        TurnNumberLocalization.Term = isNearEnd ? RemainingTurnsTerm : named != null ? _turnOfTerm : DefaultTurnTerm;
        TurnNumberParam.Value = isNearEnd ? remaining : turnNumber;
        DefaultTextTurnText.Color = isNearEnd ? RamainingTurnColor : DefaultTurnColor;
        foreach (var line in _lines)
            line.Color = isNearEnd ? RamainingTurnColor : named?.BaseData.Color ?? _defaultLineColor;
        _hourglass?.SetActive(isNearEnd);
        IncomeText.Value = $"+{income}";
        SceneObject.SetActive(true);
        StartAnimation();
    }

    /// <summary>Its place belongs to others now.</summary>
    public void Hide() => SceneObject.SetActive(false);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CanvasGroup.Alpha = 0;
    }

    private void StartAnimation()
    {
        var rect = (RectTransform)Transform;
        var show = new TweenSequence()
            .Append(CanvasGroup.TweenAlpha(1, ShowDuration))
            .Insert(0, Tweens.To(() => rect.AnchorMin, value => rect.AnchorMin = value, LeftEnd, ShowDuration).Eased(Ease.OutQuad).On(rect))
            .Insert(0, Tweens.To(() => rect.AnchorMax, value => rect.AnchorMax = value, RightEnd, ShowDuration).Eased(Ease.OutQuad).On(rect))
            .Insert(ShowDuration + DisplayDuration, CanvasGroup.TweenAlpha(0, HideDuration));
        var mustBeAdded = _sequenceAction?.Reset(show, 0, completeActiveTween: false, withCallbacks: false) ?? true;
        _sequenceAction ??= new TweenSequenceAction(show);
        if (mustBeAdded)
            AGame.Service<IMapSequencer>().AddSingleImmediate(_sequenceAction);
        rect.AnchorMin = rect.AnchorMax = Middle;
        CanvasGroup.Alpha = 0;
    }
}
