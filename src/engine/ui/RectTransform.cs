/*
 * Describes a rectangle's placement by anchors, pivot, position and size, with the resulting Rect
 * open to reading only. Canvas.FitToCamera sets the placement of a root canvas, and CanvasDrawing
 * reads Rect for the bounds of graphics and for dividing the canvas into cells.
 */
using System.Numerics;

namespace Engine.Ui;

/// <summary>A transform with a rectangle that is anchored in that of its parent.</summary>
public sealed class RectTransform : Transform
{
    public Vector2 AnchorMin { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector2 AnchorMax { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector2 Pivot { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector2 AnchoredPosition { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector3 AnchoredPosition3D { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    /// <summary>
    /// FitToCamera gives both anchors and the pivot the same middle point before it writes the
    /// canvas size here: 1600 by 900 for 900 units of height and an aspect of 16 to 9.
    /// </summary>
    public Vector2 SizeDelta { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector2 OffsetMin { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Vector2 OffsetMax { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    /// <summary>In its own space, relative to the pivot.</summary>
    public Rect Rect => throw new System.NotImplementedException();
    public void Fill() => throw new System.NotImplementedException();
    public Vector2 ScreenToLocal(Vector2 screenPoint) => throw new System.NotImplementedException();
}
