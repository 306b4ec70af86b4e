using Engine.Rendering;
using Engine.Ui;
using UI.LevelUI;

namespace UI.Menu;

/// <summary>A picture that is taken of a land: it is built for a moment, seen by its own camera.</summary>
public sealed class LandPicture : DataAsset
{
    /// <summary>The cameras are authored for a picture of this shape. Wider ones show more at their sides, higher ones above and below.</summary>
    private const float AuthoredShape = 16f / 9;

    /// <summary>Loaded with the first picture.</summary>
    [Authored] private Later<SceneObject> Land = new();

    /// <param name="size">In pixels.</param>
    public RenderTexture Take(Int2 size)
    {
        using var studio = new Studio(Land.Value!);
        OwnerColor.Put(studio.Model, OwnerColor.Player);
        var camera = studio.Camera;
        var slope = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)) * Math.Max(1, AuthoredShape * size.Y / size.X);
        camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(slope));
        return studio.Take(size.X, size.Y);
    }
}
