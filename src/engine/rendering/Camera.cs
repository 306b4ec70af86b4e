using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Rendering;

public enum CameraClear { Color, Depth, Nothing }

/// <summary>From where a camera has looked, and how much it has seen.</summary>
public readonly record struct Viewpoint(Vector3 Position, Quaternion Rotation, float OrthographicSize);

/// <summary>
/// Draws what its layers hold to the screen or a render texture. Screen points are pixels from the lower left; their z is the distance
/// before the camera.
/// </summary>
public class Camera : Component
{
    private float _aspect;
    private Vector2 _aspectSetFor;

    [Authored] public bool Orthographic { get; set; }
    /// <summary>Half the height that an orthographic camera sees.</summary>
    [Authored] public float OrthographicSize { get; set; } = 5;
    /// <summary>Degrees from the lower to the upper edge.</summary>
    [Authored] public float FieldOfView { get; set; } = 60;
    /// <summary>Width by height; a value that was set holds until the window changes size, 0 gives it back to the picture.</summary>
    public float Aspect
    {
        get => _aspect > 0 && _aspectSetFor == TargetSize ? _aspect : PixelRect.Width / MathF.Max(1, PixelRect.Height);
        set => (_aspect, _aspectSetFor) = (value, TargetSize);
    }
    [Authored] public float Near { get; set; } = 0.3f;
    [Authored] public float Far { get; set; } = 1000;
    [Authored] public LayerMask Layers { get; set; } = LayerMask.All;
    /// <summary>Cameras draw from the lowest to the highest.</summary>
    [Authored] public float Depth { get; set; }
    [Authored] public CameraClear Clear { get; set; }
    [Authored] public Color Background { get; set; } = new(0.12f, 0.17f, 0.26f);
    /// <summary>The part of the screen drawn to, 0 to 1.</summary>
    [Authored] public Rect ViewportRect { get; set; } = new(0, 0, 1, 1);
    public RenderTexture? Target { get; set; }

    /// <summary>Where pointers look from, if not from where it stands: what moves by itself lets them hit what players have seen.</summary>
    public Viewpoint? PointersFrom { get; set; }

    public Viewpoint Viewpoint => new(Transform.Position, Transform.Rotation, OrthographicSize);

    /// <summary>The target that holds its picture, maybe one of an earlier frame.</summary>
    internal RenderTexture? DrawnInto { get; set; }

    public static Camera? Main
    {
        get
        {
            var all = All;
            for (var i = 0; i < all.Count; i++)
                if (all[i].SceneObject.Tag == "MainCamera")
                    return all[i];
            return null;
        }
    }

    /// <summary>The enabled cameras in drawing order.</summary>
    public static IReadOnlyList<Camera> All => RenderingModule.Current.Cameras.InOrder;

    /// <summary>The part of the target drawn to, in pixels from the lower left.</summary>
    public Rect PixelRect
    {
        get
        {
            // Whole pixels, so that neighbours leave no gap.
            var min = Vector2.Round(ViewportRect.Min * TargetSize);
            return new Rect(min, Vector2.Round(ViewportRect.Max * TargetSize) - min);
        }
    }

    internal Vector2 TargetSize => Target.Exists() ? new Vector2(Target.Width, Target.Height) : new Vector2(Device.ScreenWidth, Device.ScreenHeight);

    /// <summary>From the world, where z goes away from the camera, to the eye of the graphics card, where it comes closer.</summary>
    internal Matrix4x4 View => Matrix4x4.CreateTranslation(-Transform.Position)
        * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation))
        * Matrix4x4.CreateScale(1, 1, -1);

    internal Matrix4x4 Projection => Orthographic
        ? Lens.Parallel(OrthographicSize * Aspect, OrthographicSize, Near, Far)
        : Lens.Perspective(FieldOfView, Aspect, Near, Far);

    /// <summary>Draws now, after bringing layouts and graphics up to date.</summary>
    public void Render() => RenderingModule.Current.DrawNow(this);

    public Vector3 WorldToScreen(Vector3 world) => ViewportToScreen(WorldToViewport(world));
    public Vector3 ScreenToWorld(Vector3 screen) => ViewportToWorld(ScreenToViewport(screen));

    public Vector3 WorldToViewport(Vector3 world)
    {
        var local = Vector3.Transform(world - Transform.Position, Quaternion.Conjugate(Transform.Rotation));
        var half = HalfSizeAt(local.Z);
        return new Vector3(local.X / half.X / 2 + 0.5f, local.Y / half.Y / 2 + 0.5f, local.Z);
    }

    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        var half = HalfSizeAt(viewport.Z);
        var local = new Vector3((viewport.X * 2 - 1) * half.X, (viewport.Y * 2 - 1) * half.Y, viewport.Z);
        return Transform.Position + Vector3.Transform(local, Transform.Rotation);
    }

    /// <summary>From the near plane through the screen point.</summary>
    public Ray ScreenRay(Vector2 screen)
    {
        var start = ScreenToWorld(new Vector3(screen, Near));
        var forward = Vector3.Transform(Vector3.UnitZ, Transform.Rotation);
        return new Ray(start, Orthographic ? forward : Vector3.Normalize(start - Transform.Position));
    }

    /// <summary>From the near plane through a pointer's place.</summary>
    public Ray PointerRay(Vector2 screen)
    {
        var ray = ScreenRay(screen);
        if (PointersFrom is not { } from || from == Viewpoint)
            return ray;
        var straighten = Quaternion.Conjugate(Transform.Rotation);
        var zoom = Orthographic ? from.OrthographicSize / OrthographicSize : 1;
        var start = Vector3.Transform(ray.Origin - Transform.Position, straighten) * new Vector3(zoom, zoom, 1);
        return new Ray(from.Position + Vector3.Transform(start, from.Rotation), Vector3.Transform(ray.Direction, from.Rotation * straighten));
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        RenderingModule.Current.Cameras.Add(this);
    }

    protected override void WhenDisabled()
    {
        DrawnInto = null;
        RenderingModule.Current.Cameras.Remove(this);
        base.WhenDisabled();
    }

    /// <summary>Half of what is seen at a distance; never zero, so that points beside the camera keep finite numbers.</summary>
    private Vector2 HalfSizeAt(float distance)
    {
        var height = OrthographicSize;
        if (!Orthographic)
        {
            var safe = MathF.Abs(distance) < 1e-6f ? 1e-6f : distance;
            height = safe * MathF.Tan(FieldOfView * MathF.PI / 360);
        }
        return new Vector2(height * Aspect, height);
    }

    private Vector3 ViewportToScreen(Vector3 point)
    {
        var rect = PixelRect;
        return new Vector3(rect.X + point.X * rect.Width, rect.Y + point.Y * rect.Height, point.Z);
    }

    private Vector3 ScreenToViewport(Vector3 point)
    {
        var rect = PixelRect;
        return new Vector3((point.X - rect.X) / rect.Width, (point.Y - rect.Y) / rect.Height, point.Z);
    }
}
