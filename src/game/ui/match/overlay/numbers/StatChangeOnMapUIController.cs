/*
 * Lets a number rise from a point on the map, scaling and fading, and then gives it back to the
 * pool that MapUIController creates. One of the SetStatChange methods must fill in number and icon
 * first; Animate then hands a StatChangeSAction to the IMapSequencer. Frame by frame that action
 * moves the number through its setters, and at the end it calls Recycle. OnDisposed is raised
 * whether the number returns to the pool or is destroyed.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Tavu.Utils.Pools;

namespace UI.LevelUI;

/// <summary>How the numbers of one value look when it falls and when it rises.</summary>
public sealed class StatDisplayPair
{
    [Authored] private UnitAttributeEnum stat;
    [Authored] private Color negativeColor = Color.White;
    [Authored] private Sprite? negativeSprite;
    [Authored] private Color positiveColor = Color.White;
    [Authored] private Sprite? positiveSprite;

    public StatDisplayPair() { }
    public StatDisplayPair(UnitAttributeEnum stat) => this.stat = stat;

    public UnitAttributeEnum Stat => stat;
    public Color NegativeColor => negativeColor;
    public Sprite? NegativeSprite => negativeSprite;
    public Color PositiveColor => positiveColor;
    public Sprite? PositiveSprite => positiveSprite;

    public override string ToString() => stat.ToString();
}

/// <summary>A number that rises from a unit: what it has lost or won. It goes back to its pool by itself.</summary>
public sealed class StatChangeOnMapUIController : Component
{
    /// <summary>The part that moves.</summary>
    [Authored] public Transform hpChangedText = null!;
    /// <summary>Over the whole flight, from 0 to 1.</summary>
    [Authored] public Curve ScaleCurve = new(new(0, 1), new(1, 1));
    [Authored] public Curve AlphaCurve = new(new(0, 1), new(1, 0));
    /// <summary>How far it rises, in the units of the element.</summary>
    [Authored] public float AnimationYDistance;
    /// <summary>In seconds.</summary>
    [Authored] public float BaseDuration = 1;
    [Authored] public Image Icon = null!;
    [Authored] private Text statNumber = null!;
    [Authored] private List<StatDisplayPair> statsSettings = [];
    /// <summary>Around the number.</summary>
    [Authored] private Color _lossOutline;
    [Authored] private Color _gainOutline;

    /// <summary>The number has gone.</summary>
    public Action? OnDisposed;

    /// <summary>
    /// The icon's colour as it was set. SetAlpha builds each faded colour from it and replaces its
    /// alpha.
    /// </summary>
    private Color currentColor = Color.White;
    /// <summary>
    /// Set while a flight is under way, so that WhenDestroyed can withdraw it from the sequencer.
    /// </summary>
    private StatChangeSAction? _sequenceAction;

    public void SetStatChange(int value, UnitAttributeEnum stat)
    {
        // If several entries have the same stat, the last one wins. Zero takes the negative look.
        foreach (var look in statsSettings)
            if (look.Stat == stat)
                SetIcon(value > 0 ? look.PositiveSprite : look.NegativeSprite, value > 0 ? look.PositiveColor : look.NegativeColor);
        SetNumber(value, value > 0 ? $"+{value}" : value.ToString());
    }

    public void SetStatChange(int value, Color bgColor, Sprite? bgSprite)
    {
        SetIcon(bgSprite, bgColor);
        // Without a plus sign: 3 is shown as "3" here, but as "+3" by the overload that takes a
        // stat. The outline follows the sign of the value in both.
        SetNumber(value, value.ToString());
    }

    /// <summary>From where it stands now.</summary>
    public void Animate()
    {
        FacingCamera.Turn(Transform);
        // An object from the pool still has the state in which its last flight ended, raised and,
        // with the default curve, invisible.
        ResetAnimation();
        // The duration is copied here, so a later change of BaseDuration does not touch a flight
        // under way.
        _sequenceAction = new StatChangeSAction(this, BaseDuration);
        AGame.Service<IMapSequencer>().AddSingleImmediate(_sequenceAction);
    }

    public void SetAlpha(float alpha)
    {
        statNumber.Alpha = alpha;
        Icon.Color = currentColor with { A = alpha };
    }

    public void SetLocalPosition(Vector3 position) => hpChangedText.LocalPosition = position;
    public void SetLocalScale(Vector3 scale) => hpChangedText.LocalScale = scale;

    public void ResetAnimation()
    {
        SetLocalPosition(Vector3.Zero);
        SetLocalScale(Vector3.One);
        SetAlpha(1);
    }

    public void Recycle()
    {
        if (!AGame.HasInstance || !AGame.TryGetService(out SceneObjectPools? pools) || pools.GetPool(MapUIController.HPChangePrefabID) is not { } pool)
        {
            // OnDisposed is not raised on this path, because WhenDestroyed raises it when the
            // object goes.
            Destroy(SceneObject);
            return;
        }
        // The action has done its work. Were it kept, destroying the pooled object later would try
        // to remove it from the sequencer.
        _sequenceAction = null;
        pool.Recycle(SceneObject);
        OnDisposed?.Invoke();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // Destroyed in mid-flight, the number takes its action out of the sequencer, provided the
        // game still runs.
        if (_sequenceAction != null && AGame.HasInstance && AGame.TryGetService(out IMapSequencer? sequencer))
            sequencer.RemoveSingleImmediate(_sequenceAction);
        _sequenceAction = null;
        OnDisposed?.Invoke();
    }

    private void SetIcon(Sprite? sprite, Color color)
    {
        Icon.Sprite = sprite;
        Icon.Color = currentColor = color;
    }

    private void SetNumber(int value, string text)
    {
        statNumber.Value = text;
        statNumber.OutlineColor = value > 0 ? _gainOutline : _lossOutline;
    }
}

/// <summary>Lets a number rise beside all that is played on the map: it waits for nothing and holds nothing up.</summary>
public sealed class StatChangeSAction : ACoroutineSequenceAction
{
    private readonly float _animationTime;
    private StatChangeOnMapUIController? _target;
    private float _currentTime;

    public StatChangeSAction(StatChangeOnMapUIController target, float animationTime)
    {
        StringID = "StatChange";
        (_target, _animationTime) = (target, animationTime);
    }

    protected override IEnumerator CoroutineMethod()
    {
        // The number may be destroyed between two frames, so it is tested before each pass. With a
        // duration of 0 the loop is never entered, and nothing is divided by zero.
        while (_currentTime < _animationTime && _target.Exists())
        {
            // Time moves on before the number is drawn, so the last pass can go slightly past the
            // end: with a duration of 1, 0.98 plus a frame of 0.04 gives t = 1.02.
            _currentTime += DeltaTime;
            var t = _currentTime / _animationTime;
            _target.SetAlpha(_target.AlphaCurve.Evaluate(t));
            // Counted from the start, not added to the last position: with a distance of 50, t =
            // 0.5 gives 25.
            _target.SetLocalPosition(new Vector3(0, t * _target.AnimationYDistance, 0));
            _target.SetLocalScale(new Vector3(_target.ScaleCurve.Evaluate(t)));
            yield return null;
        }
    }

    protected override void HandleCoroutineCompleted()
    {
        base.HandleCoroutineCompleted();
        // A number destroyed during its flight must not go back to the pool.
        if (_target.Exists())
            _target.Recycle();
        // The object may soon serve another number, so the finished action lets go of it.
        _target = null;
    }
}
