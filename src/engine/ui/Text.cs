/*
 * Describes text that is drawn as a Graphic. Its face colour is the inherited Color, which both
 * FaceColor and SetRgb write: FaceColor replaces the alpha as well, SetRgb leaves it alone.
 */
using System.Numerics;

namespace Engine.Ui;

public enum TextOverflow { Visible, Clip, Shrink }

/// <summary>
/// CanvasDrawing builds a text again when the version of the glyph atlas differs from the one it
/// was built with, even if no property changed. Its test is for this type, so derived classes are
/// included.
/// </summary>
public class Text : Graphic
{
    [Authored] public string Value { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public float Size { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    /// <summary>500, 700 or 800.</summary>
    [Authored] public int Weight { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public Alignment Align { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public bool Wrap { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public TextOverflow Overflow { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public bool RichText { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public Color OutlineColor { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public float OutlineWidth { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public Color ShadowColor { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public Vector2 ShadowOffset { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    /// <summary>
    /// Has no storage of its own. Reading goes through the bytes of Color32, so steps finer than a
    /// byte are lost, and writing back what was read can change Color slightly.
    /// </summary>
    public Color32 FaceColor { get => Color; set => Color = value; }
    public Vector2 PreferredSize => throw new System.NotImplementedException();
    /// <summary>Changes the colour and keeps the alpha.</summary>
    public void SetRgb(Color color) => Color = color with { A = Color.A };
}
