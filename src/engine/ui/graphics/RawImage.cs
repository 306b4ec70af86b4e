using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Shows a texture directly, and nothing while it has none.</summary>
public class RawImage : Graphic
{
    private Texture? _texture;
    private Rect _uvRect = new(0, 0, 1, 1);
    private float _corner;

    [Authored]
    public Texture? Texture
    {
        get => _texture.OrNull();
        set => Change(ref _texture, value);
    }

    /// <summary>The part of the texture that is shown, 0 to 1.</summary>
    [Authored] public Rect UvRect { get => _uvRect; set => Change(ref _uvRect, value); }

    /// <summary>Radius of the corners in canvas units.</summary>
    [Authored] public float Corner { get => _corner; set => Change(ref _corner, value); }

    public override Texture MainTexture => Texture ?? Rendering.Texture.White;

    public override void Build(VertexBuilder v)
    {
        if (Texture == null && Material == null)
            return;
        if (Corner > 0)
            v.AddRoundPicture(RectTransform.Rect, UvRect, Corner, Color);
        else
            v.AddPicture(RectTransform.Rect, UvRect, Color);
    }
}
