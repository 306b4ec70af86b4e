using System.Collections.Generic;
using System.Numerics;

namespace Engine.Ui;

public interface IPointerDown { void WhenPointerDown(PointerEvent e); }
public interface IPointerUp { void WhenPointerUp(PointerEvent e); }
public interface IPointerClick { void WhenPointerClick(PointerEvent e); }
public interface IPointerEnter { void WhenPointerEnter(PointerEvent e); }
public interface IPointerExit { void WhenPointerExit(PointerEvent e); }
/// <summary>Called at the press on what a drag would move. Setting <see cref="PointerEvent.Dragging"/> lets the drag begin at once.</summary>
public interface IBeforeDrag { void WhenBeforeDrag(PointerEvent e); }
public interface IBeginDrag { void WhenDragBegins(PointerEvent e); }
public interface IDrag { void WhenDragged(PointerEvent e); }
public interface IEndDrag { void WhenDragEnds(PointerEvent e); }
public interface IWheel { void WhenWheelTurned(PointerEvent e); }

/// <summary>What a mouse button or finger does; places are pixels from the lower left.</summary>
public class PointerEvent
{
    public int Id { get; set; }
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }
    /// <summary>When it went down, as <see cref="Clock.UnscaledTime"/> counts.</summary>
    public float PressTime { get; set; }
    public Vector2 Delta { get; set; }
    public Vector2 Wheel { get; set; }
    /// <summary>0 is the primary button.</summary>
    public int Button { get; set; }
    public bool Dragging { get; set; }
    /// <summary>The object under the pointer and all above it, innermost first.</summary>
    public List<SceneObject> Hovered { get; set; } = [];
    public SceneObject? PressTarget { get; set; }
    public SceneObject? DragTarget { get; set; }
}
