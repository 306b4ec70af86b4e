/*
 * Builds the camera and canvas that interface tests share and offers helpers to put elements on
 * them; the constructor ends with a step, so a derived test starts on a canvas that has been
 * through a frame.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;

namespace Engine.Tests.Ui;

/// <summary>A screen of 1600 x 900 with the standard interface camera and one canvas.</summary>
public abstract class UiFixture : HostFixture
{
    protected UiFixture()
    {
        Camera = new SceneObject("Camera").Add<Camera>();
        Camera.Orthographic = true;
        Camera.OrthographicSize = 4.5f;
        Canvas = new SceneObject("Canvas", rect: true).Add<Canvas>();
        Canvas.Add<CanvasScaler>();
        Host.Step();
    }

    protected Camera Camera { get; }
    protected Canvas Canvas { get; }

    protected RectTransform NewRect(string name = "Element", Transform? parent = null, float x = 0, float y = 0, float width = 100, float height = 100)
    {
        // The cast relies on an object made under a rect getting a RectTransform itself, so a
        // given parent should be a rect too.
        var rect = (RectTransform)new SceneObject(name, parent ?? Canvas.Transform).Transform;
        rect.AnchoredPosition = new Vector2(x, y);
        rect.SizeDelta = new Vector2(width, height);
        return rect;
    }

    protected T New<T>(Transform? parent = null, float x = 0, float y = 0, float width = 100, float height = 100) where T : Component =>
        NewRect(typeof(T).Name, parent, x, y, width, height).Add<T>();
}
