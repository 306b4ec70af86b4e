using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;

namespace Engine.Hosting;

/// <summary>
/// Input of tests and scripts, which comes in through the input stage as from real devices. All but
/// <see cref="Touch"/> run the frames that they take.
/// </summary>
public abstract partial class SteppedHost
{
    internal ScriptedInput Script { get; } = new();

    /// <summary>Clicks the middle of an object; fails when there is none or another element covers it.</summary>
    public void Click(string path)
    {
        var target = Find(path) ?? throw new InvalidOperationException($"There is no object \"{path}\" to click on.");
        var point = MiddleOf(target);
        var hits = new List<Graphic>();
        Pointers.HitAll(point, hits);
        var isInterface = target.Transform is RectTransform;
        if (isInterface && hits.Count == 0)
            throw new InvalidOperationException($"Nothing catches a click on \"{path}\" at {point}.");
        if (hits.Count > 0 && !(isInterface && hits[0].Transform.IsBelow(target.Transform)))
            throw new InvalidOperationException($"\"{hits[0].SceneObject.Name}\" covers \"{path}\" at {point}.");
        Tap(point);
    }

    public void Tap(Vector2 point) => Drag(point, point, 0);

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Script.Mouse = from;
        Script.LeftDown = true;
        Step();
        for (var i = 1; i <= frames; i++)
        {
            Script.Mouse = Vector2.Lerp(from, to, (float)i / frames);
            Step();
        }
        Script.LeftDown = false;
        Step();
    }

    /// <summary>Sets a finger for the next frames, in which it stays until it is told to end; several can move at once.</summary>
    public void Touch(int id, TouchPhase phase, Vector2 point) => Script.SetTouch(id, phase, point);

    /// <summary>From now on the real mouse is the pointer again.</summary>
    public void LetGoOfMouse() => Script.Mouse = null;

    public void Wheel(float steps, Vector2 point)
    {
        Script.Mouse = point;
        Script.Wheel = steps;
        Step();
    }

    public void Press(Key key) => Hold(key, 0);

    /// <summary>For a frame at least.</summary>
    public void Hold(Key key, float seconds)
    {
        Script.Keys.Add(key);
        Step();
        StepSeconds(seconds);
        Script.Keys.Remove(key);
        Step();
    }

    public void Type(string text)
    {
        Script.Typed = text;
        Step();
    }

    private static Vector2 MiddleOf(SceneObject target)
    {
        var rect = target.Transform as RectTransform;
        var camera = rect == null ? Camera.Main : target.GetAbove<Canvas>()?.RootCanvas.Camera;
        if (camera == null)
            throw new InvalidOperationException($"No camera shows \"{target.Name}\".");
        var screen = camera.WorldToScreen(rect?.ToWorld(new(rect.Rect.Center, 0)) ?? target.Transform.Position);
        return new(screen.X, screen.Y);
    }
}
