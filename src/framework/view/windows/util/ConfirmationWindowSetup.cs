using Engine.Rendering;
using Tavu.I2Utils;

namespace Tavu.View.Window.Util;

/// <summary>A question with two answers: its words, its colours and which side says yes.</summary>
public sealed class ConfirmationWindowSetup : DataAsset
{
    public enum Position { Left, Right }

    [Authored] public I2ColoredTermSelector TitleTerm = new(false, Color.White, false, Color.Black);
    [Authored] public Sprite? IconSprite;
    [Authored] public I2ColoredTermSelector MainTextTerm = new(false, Color.Black, false, Hex("CACACAFF"));

    [Authored] public Position YesButtonPosition = Position.Right;
    [Authored] public bool YesEnabled = true;
    [Authored] public I2ColoredTermSelector YesTerm = new(true, Hex("325800FF"), true, Hex("D7FF7CDA"));
    [Authored] public Color YesButtonColor = Hex("98E800FF");

    [Authored] public bool NoEnabled = true;
    [Authored] public I2ColoredTermSelector NoTerm = new(true, Hex("4F1500FF"), true, Hex("FFAA7CDA"));
    [Authored] public Color NoButtonColor = Hex("FF6400FF");

    /// <summary>The button that the back key presses.</summary>
    [Authored] public Position BackPressCall = Position.Left;

    private static Color Hex(string text) => Color.TryParse(text, out var color) ? color : throw new FormatException(text);
}
