using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Ui;

public interface IPointerDown { void WhenPointerDown(PointerEvent e); }
public interface IPointerUp { void WhenPointerUp(PointerEvent e); }
public interface IPointerClick { void WhenPointerClick(PointerEvent e); }
public interface IPointerEnter { void WhenPointerEnter(PointerEvent e); }
public interface IPointerExit { void WhenPointerExit(PointerEvent e); }
public interface IBeforeDrag { void WhenBeforeDrag(PointerEvent e); }
public interface IBeginDrag { void WhenDragBegins(PointerEvent e); }
public interface IDrag { void WhenDragged(PointerEvent e); }
public interface IEndDrag { void WhenDragEnds(PointerEvent e); }
public interface IWheel { void WhenWheelTurned(PointerEvent e); }

public class PointerEvent
{
    public int Id { get; set; }
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }
    public Vector2 Delta { get; set; }
    public Vector2 Wheel { get; set; }
    /// <summary>0 is the primary button.</summary>
    public int Button { get; set; }
    public bool Dragging { get; set; }
    public List<SceneObject> Hovered { get; set; } = [];
    public SceneObject? PressTarget { get; set; }
    public SceneObject? DragTarget { get; set; }
}

public static class Pointers
{
    public static SceneObject? Selected { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    /// <summary>Whether any interface element lies under the screen point.</summary>
    public static bool IsOverInterface(Vector2 screenPoint) => throw new System.NotImplementedException();
    public static void HitAll(Vector2 screenPoint, List<Graphic> into) => throw new System.NotImplementedException();
    public static bool Send<T>(SceneObject target, PointerEvent e) where T : class => throw new System.NotImplementedException();
    /// <summary>Calls the nearest handler upwards and gives its object.</summary>
    public static SceneObject? SendUp<T>(SceneObject target, PointerEvent e) where T : class => throw new System.NotImplementedException();
}
