using System.Collections.Generic;
using System.Numerics;

namespace Engine.Rendering;

public enum CameraClear { Color, Depth, Nothing }

/// <summary>Draws what its layers hold to the screen or a render texture. Screen points are pixels from the lower left.</summary>
public class Camera : Component
{
    [Authored] public bool Orthographic { get; set; }
    /// <summary>Half the height that an orthographic camera sees.</summary>
    [Authored] public float OrthographicSize { get; set; } = 5;
    [Authored] public float FieldOfView { get; set; } = 60;
    /// <summary>Width by height; a value that was set holds until the window changes size.</summary>
    public float Aspect { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public float Near { get; set; } = 0.3f;
    [Authored] public float Far { get; set; } = 1000;
    [Authored] public LayerMask Layers { get; set; } = LayerMask.All;
    [Authored] public float Depth { get; set; }
    [Authored] public CameraClear Clear { get; set; }
    [Authored] public Color Background { get; set; } = new(0.12f, 0.17f, 0.26f);
    /// <summary>The part of the screen drawn to, 0 to 1.</summary>
    [Authored] public Rect ViewportRect { get; set; } = new(0, 0, 1, 1);
    public RenderTexture? Target { get; set; }

    public static Camera? Main => throw new System.NotImplementedException();
    public static IReadOnlyList<Camera> All => throw new System.NotImplementedException();

    public void Render() => throw new System.NotImplementedException();
    public Vector3 WorldToScreen(Vector3 world) => throw new System.NotImplementedException();
    public Vector3 ScreenToWorld(Vector3 screen) => throw new System.NotImplementedException();
    public Vector3 WorldToViewport(Vector3 world) => throw new System.NotImplementedException();
    public Vector3 ViewportToWorld(Vector3 viewport) => throw new System.NotImplementedException();
    public Ray ScreenRay(Vector2 screen) => throw new System.NotImplementedException();
}
