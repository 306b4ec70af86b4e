/*
 * Declares the settings and events of two scrolling components: a view that moves one content
 * rectangle within a viewport, and a row of pages. Both raise an event with the new state, a
 * position for the view and a page number for the pages.
 */
using System.Numerics;

namespace Engine.Ui;

public enum ScrollMovement { Free, Elastic, Clamped }

public class ScrollView : Component
{
    /// <summary>
    /// Null until a scene or code assigns it, as is the viewport, so readers must allow for that.
    /// </summary>
    [Authored] public RectTransform? Content { get; set; }
    [Authored] public RectTransform? Viewport { get; set; }
    /// <summary>
    /// Off by default while Vertical is on, so an untouched view is set for vertical movement
    /// alone.
    /// </summary>
    [Authored] public bool Horizontal { get; set; }
    [Authored] public bool Vertical { get; set; } = true;
    [Authored] public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;
    /// <summary>0 to 1; vertically 1 is the top.</summary>
    public Vector2 NormalizedPosition { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    /// <summary>Whoever moved the content.</summary>
    [Authored] public BoundEvent<Vector2> Scrolled { get; private set; } = new();
}

/// <summary>Pages side by side, of which one always comes to rest in the middle.</summary>
public sealed class SnapScroll : Component
{
    public int Page => throw new System.NotImplementedException();
    public int PageCount => throw new System.NotImplementedException();
    [Authored] public BoundEvent<int> PageChanged { get; private set; } = new();
    public void AddPage(SceneObject page) => throw new System.NotImplementedException();
    public void RemoveAllPages() => throw new System.NotImplementedException();
    public void GoTo(int page) => throw new System.NotImplementedException();
    public void UpdateLayout() => throw new System.NotImplementedException();
}
