using Engine.Ui;

namespace UI.LevelUI;

/// <summary>Slides pieces of the interface between two heights.</summary>
public sealed class NavUISlider : Component
{
    private const float SecondTapSeconds = 0.5f, SecondTapDistance = 10;

    /// <summary>Slides in one second.</summary>
    [Authored] private float _spd = 7;
    /// <summary>Switches the object off once it has slid away.</summary>
    [Authored] private bool _setActiveGO = true;
    [Authored] private Transform[] sliders = [];
    [Authored] private Transform showTran = null!;
    [Authored] private Transform hideTran = null!;
    /// <summary>Lets the pointer through until it stands, and a little longer where that rests: a second tap means what lay there before.</summary>
    [Authored] private CanvasGroup? _group;

    private float _slideT;
    private int _slideDir = 1;
    private float _shownAt;
    private Vector2 _pointer;

    private bool IsNew => _slideT < 1 || Clock.UnscaledTime - _shownAt < SecondTapSeconds && Vector2.Distance(Input.Position, _pointer) < SecondTapDistance;

    public void SlideUI(bool show)
    {
        if (show && _slideT == 0)
            (_shownAt, _pointer) = (Clock.UnscaledTime, Input.Position);
        _slideDir = show ? 1 : -1;
        IsEnabled = true;
        Slide();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        Slide();
    }

    private void Slide()
    {
        _slideT = Math.Clamp(_slideT + Clock.Delta * _spd * _slideDir, 0, 1);
        var share = _slideT * _slideT * (3 - 2 * _slideT);
        var height = Maths.Lerp(hideTran.LocalPosition.Y, showTran.LocalPosition.Y, share);
        foreach (var slider in sliders)
            slider.LocalPosition = slider.LocalPosition with { Y = height };
        var letsThrough = _group.Exists() && _slideDir > 0 && IsNew;
        _group.OrNull()?.BlocksPointer = !letsThrough;
        if (letsThrough || _slideT != (_slideDir > 0 ? 1 : 0))
            return;
        if (_setActiveGO)
            SceneObject.SetActive(_slideDir > 0);
        IsEnabled = false;
    }
}
