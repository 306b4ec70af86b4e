namespace Engine.Ui;

public enum Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Distances from the four sides.</summary>
public readonly record struct Padding(float Left, float Bottom, float Right, float Top);

/// <summary>Places active children in sibling order.</summary>
public abstract class LayoutGroup : Component
{
    [Authored] public Padding Padding { get; set; }
    [Authored] public Alignment Alignment { get; set; }
}

public abstract class LinearLayout : LayoutGroup
{
    [Authored] public float Spacing { get; set; }
    /// <summary>Whether children get their preferred size instead of keeping their own.</summary>
    [Authored] public bool ControlSize { get; set; }
    [Authored] public bool Expand { get; set; }
}

public sealed class HorizontalLayout : LinearLayout;

public sealed class VerticalLayout : LinearLayout;

public sealed class GridLayout : LayoutGroup
{
    [Authored] public System.Numerics.Vector2 CellSize { get; set; } = new(100, 100);
    [Authored] public System.Numerics.Vector2 Spacing { get; set; }
    /// <summary>Columns; 0 fits as many as the width allows.</summary>
    [Authored] public int Columns { get; set; }
}

public sealed class LayoutElement : Component
{
    [Authored] public float MinWidth { get; set; } = -1;
    [Authored] public float MinHeight { get; set; } = -1;
    [Authored] public float PreferredWidth { get; set; } = -1;
    [Authored] public float PreferredHeight { get; set; } = -1;
    [Authored] public float FlexibleWidth { get; set; } = -1;
    [Authored] public float FlexibleHeight { get; set; } = -1;
    [Authored] public bool Ignore { get; set; }
}

/// <summary>Sizes its rectangle to what its content prefers.</summary>
public sealed class ContentFit : Component
{
    [Authored] public bool Horizontal { get; set; }
    [Authored] public bool Vertical { get; set; }
}

public static class Layouts
{
    public static void RebuildNow(RectTransform rect) => throw new System.NotImplementedException();
}
