using System;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>A lit, animated model inside a canvas: a copy of the template stands before a camera of its own, whose picture is shown.</summary>
public sealed class ModelImage : Graphic
{
    private SceneObject? _template;
    private float _turn = 160, _tilt = 20, _zoom = 1, _corner;
    private ModelStage? _stage;

    [Authored]
    public SceneObject? Template
    {
        get => _template.OrNull();
        set
        {
            if (ReferenceEquals(_template, value))
                return;
            _template = value;
            Leave();
            if (IsActiveAndEnabled)
                Enter();
        }
    }

    /// <summary>Degrees by which the model is turned about its height; at 180 it faces the player.</summary>
    [Authored] public float Turn { get => _turn; set => Frame(ref _turn, value); }
    /// <summary>Degrees by which the camera looks down on it.</summary>
    [Authored] public float Tilt { get => _tilt; set => Frame(ref _tilt, value); }
    /// <summary>At 1 the whole model fits into the rectangle.</summary>
    [Authored] public float Zoom { get => _zoom; set => Frame(ref _zoom, value); }

    /// <summary>Radius of the corners in canvas units.</summary>
    [Authored]
    public float Corner
    {
        get => _corner;
        set
        {
            _corner = value;
            MarkGeometry();
        }
    }

    /// <summary>The copy that is shown; it exists while the image is active.</summary>
    public SceneObject? Model => _stage?.Model.OrNull();

    /// <summary>Each time that such a copy is made, before it is seen.</summary>
    public event Action<SceneObject>? ModelMade;

    public override Texture MainTexture => _stage?.Picture ?? Texture.White;

    public override void Build(VertexBuilder v)
    {
        if (_stage?.Picture == null)
            return;
        if (Corner > 0)
            v.AddRoundPicture(RectTransform.Rect, new Rect(0, 0, 1, 1), Corner, Color);
        else
            v.AddPicture(RectTransform.Rect, new Rect(0, 0, 1, 1), Color);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Material ??= CanvasModule.Current.Rendered;
        Enter();
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        if (_stage == null || GetAbove<Canvas>() is not { } canvas)
            return;
        if (_stage.FitPicture(RectTransform.Rect.Size * canvas.ScaleFactor))
            MarkPicture();
        _stage.IsSeen = IsSeen;
    }

    protected override void WhenDisabled()
    {
        Leave();
        base.WhenDisabled();
    }

    private void Enter()
    {
        if (Template is not { } template)
            return;
        _stage = new ModelStage(template, SceneObject.Scene);
        _stage.Frame(Turn, Tilt, Zoom);
        ModelMade?.Invoke(_stage.Model);
    }

    private void Leave()
    {
        _stage?.Clear();
        _stage = null;
        MarkPicture();
    }

    private void MarkPicture()
    {
        MarkGeometry();
        MarkMaterial();
    }

    private void Frame(ref float field, float value)
    {
        field = value;
        _stage?.Frame(Turn, Tilt, Zoom);
    }
}
