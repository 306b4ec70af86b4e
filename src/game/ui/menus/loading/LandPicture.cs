using Engine.Rendering;
using UI.LevelUI;

namespace UI.Menu;

/// <summary>A picture that is taken of a land: it is built for a moment, seen by its own camera.</summary>
public sealed class LandPicture : DataAsset
{
    /// <summary>Far from all that scenes show.</summary>
    private static readonly Vector3 Studio = new(0, -4000, 0);
    /// <summary>The cameras are authored for a picture of this shape. Wider ones show more at their sides, higher ones above and below.</summary>
    private const float AuthoredShape = 16f / 9;

    /// <summary>Names its template, which is loaded with the first picture.</summary>
    [Authored] private string Land = "";

    /// <param name="size">In pixels.</param>
    public RenderTexture Take(Int2 size)
    {
        var picture = new RenderTexture(size.X, size.Y) { Name = AssetName };
        var land = Copy(Assets.Load<SceneObject>(Land)!, Studio, Quaternion.Identity);
        OwnerColor.Put(land, OwnerColor.Player);
        var camera = land.GetBelow<Camera>()!;
        var slope = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)) * Math.Max(1, AuthoredShape * size.Y / size.X);
        camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(slope));
        camera.Target = picture;
        camera.Render();
        DestroyNow(land);
        return picture;
    }
}
