/*
 * Holds what ConfirmationWindowController.Fill copies into the window, with defaults for a
 * question whose yes is on the right.
 */
using Engine.Rendering;
using Tavu.I2Utils;
using static Tavu.Utils.Helpers.ColorHelper;

namespace Tavu.View.Window.Util;

/// <summary>A question with two answers: its words, its colours and which side says yes.</summary>
public sealed class ConfirmationWindowSetup : DataAsset
{
    /// <summary>
    /// Names a side, not an answer, so what the back key answers depends on two fields. With the
    /// defaults, yes on the right and back on the left, it says no.
    /// </summary>
    public enum Position { Left, Right }

    [Authored] public I2ColoredTermSelector TitleTerm = new(false, Color.White, false, Color.Black);
    [Authored] public Sprite? IconSprite;
    [Authored] public I2ColoredTermSelector MainTextTerm = new(false, Color.Black, false, ConvertStringToColor("CACACAFF"));

    /// <summary>
    /// No takes the other side and has no field of its own.
    /// </summary>
    [Authored] public Position YesButtonPosition = Position.Right;
    /// <summary>
    /// False switches the whole button object off, so the window can show a single answer.
    /// </summary>
    [Authored] public bool YesEnabled = true;
    [Authored] public I2ColoredTermSelector YesTerm = new(true, ConvertStringToColor("325800FF"), true, ConvertStringToColor("D7FF7CDA"));
    [Authored] public Color YesButtonColor = ConvertStringToColor("98E800FF");

    [Authored] public bool NoEnabled = true;
    [Authored] public I2ColoredTermSelector NoTerm = new(true, ConvertStringToColor("4F1500FF"), true, ConvertStringToColor("FFAA7CDA"));
    [Authored] public Color NoButtonColor = ConvertStringToColor("FF6400FF");

    /// <summary>The button that the back key presses.</summary>
    [Authored] public Position BackPressCall = Position.Left;
}
