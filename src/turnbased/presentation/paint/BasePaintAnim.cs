using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Render;

/// <summary>Lets an image appear as if painted: dark places of a map come first. Where the values come from is up to the kind.</summary>
public abstract class BasePaintAnim : Component
{
    private static readonly int BlendParam = NameId.Of("_BlendParam");
    private static readonly int BlendRadius = NameId.Of("_BlendRadius");
    private static readonly int BlendMap = NameId.Of("_BlendMap");

    private static PaintMaterialsManager? _manager;

    private Graphic? _image;
    private MaterialState _materialState;

    /// <summary>Instantiated: the image has a material of its own. Idle: it is finished.</summary>
    private enum MaterialState { Undefined, Instantiated, Idle }

    /// <summary>Portraits count as well.</summary>
    public Graphic? Image => _image.OrNull() ?? (_image = Get<Graphic>());

    public abstract Texture? PaintMap { get; set; }

    /// <summary>How much of the image is there, from 0 to 1.</summary>
    public abstract float PaintParameter { get; set; }

    /// <summary>How soft the edge of the paint is.</summary>
    public abstract float PaintRadius { get; set; }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (!_manager.Exists() && AGame.TryGetService(out PaintMaterialsManager? manager))
            _manager = manager;
        UpdateMaterial();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        Paint();
    }

    protected override void WhenDestroyed()
    {
        if (_materialState == MaterialState.Instantiated && Image is { } image)
        {
            _manager.OrNull()?.ReturnPaintMaterialInstance(image.Material!);
            image.Material = null;
            _materialState = MaterialState.Undefined;
        }
        base.WhenDestroyed();
    }

    protected void Paint()
    {
        if (Image is not { } image)
            return;
        UpdateMaterial();
        image.Material?.SetFloat(BlendParam, PaintParameter);
    }

    /// <summary>The map and the softness are those of the moment in which the painting begins.</summary>
    private void UpdateMaterial()
    {
        if (Image is not { } image || _manager.OrNull() is not { } manager)
            return;
        if (PaintParameter >= 1 && _materialState != MaterialState.Idle)
        {
            if (_materialState == MaterialState.Instantiated)
                manager.ReturnPaintMaterialInstance(image.Material!);
            image.Material = manager.GetUIColorizedMaterial();
            _materialState = MaterialState.Idle;
        }
        else if (PaintParameter < 1 && _materialState != MaterialState.Instantiated)
        {
            image.Material = manager.GetPaintMaterialInstance();
            image.Material.SetTexture(BlendMap, PaintMap);
            image.Material.SetFloat(BlendRadius, PaintRadius);
            _materialState = MaterialState.Instantiated;
        }
    }

    [ResetStatics]
    private static void ResetStatics() => _manager = null;
}

/// <summary>Painted by a clip that moves its parameter.</summary>
public sealed class PaintAnim : BasePaintAnim
{
    [Authored] private Texture? _paintMap;
    [Authored] private float _paintParameter = 1;
    [Authored] private float _paintRadius = 0.067f;

    public override Texture? PaintMap { get => _paintMap; set => _paintMap = value; }
    public override float PaintParameter { get => _paintParameter; set => _paintParameter = value; }
    public override float PaintRadius { get => _paintRadius; set => _paintRadius = value; }
}

/// <summary>Painted together with another image.</summary>
public sealed class LinkedPaintAnim : BasePaintAnim
{
    [Authored] public PaintAnim? ParamSource;

    public override Texture? PaintMap
    {
        get => ParamSource.OrNull()?.PaintMap;
        set => Change(source => source.PaintMap = value);
    }

    public override float PaintParameter
    {
        get => ParamSource.OrNull()?.PaintParameter ?? 0;
        set => Change(source => source.PaintParameter = value);
    }

    public override float PaintRadius
    {
        get => ParamSource.OrNull()?.PaintRadius ?? 0;
        set => Change(source => source.PaintRadius = value);
    }

    public void Link(PaintAnim paintAnim)
    {
        ParamSource = paintAnim;
        Paint();
    }

    protected override void EachFrame()
    {
        if (ParamSource.Exists())
            base.EachFrame();
    }

    private void Change(Action<PaintAnim> change)
    {
        if (ParamSource.OrNull() is { } source)
            change(source);
    }
}
