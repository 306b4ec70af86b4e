namespace UI.LevelUI;

/// <summary>Slides pieces of the interface between two heights.</summary>
public sealed class NavUISlider : Component
{
    /// <summary>Slides in one second.</summary>
    [Authored] private float _spd = 7;
    /// <summary>Switches the object off once it has slid away.</summary>
    [Authored] private bool _setActiveGO = true;
    [Authored] private Transform[] sliders = [];
    [Authored] private Transform showTran = null!;
    [Authored] private Transform hideTran = null!;

    private float _slideT;
    private int _slideDir = 1;

    public void SlideUI(bool show)
    {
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
        if (_slideT != (_slideDir > 0 ? 1 : 0))
            return;
        if (_setActiveGO)
            SceneObject.SetActive(_slideDir > 0);
        IsEnabled = false;
    }
}
