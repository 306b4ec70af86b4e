/*
 * Translates the window library's keys into the game's own. The initializer lists the single keys,
 * and the static constructor, which runs after it, adds the letters, digits and function keys as
 * rows. WindowDevices uses Find for presses taken from the queue and walks All to ask which keys
 * are held.
 */
using System.Collections.Generic;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>Which key of the keyboard is which key of the game; several may mean the same.</summary>
internal static class KeyTable
{
    /// <summary>
    /// A key listed twice here silently takes the later value, but one that AddRow meets again
    /// throws, and the type then fails to load.
    /// </summary>
    private static readonly Dictionary<KeyboardKey, Key> Keys = new()
    {
        [KeyboardKey.Escape] = Key.Back,
        [KeyboardKey.Back] = Key.Back,
        [KeyboardKey.Enter] = Key.Enter,
        [KeyboardKey.KpEnter] = Key.Enter,
        [KeyboardKey.Space] = Key.Space,
        [KeyboardKey.Tab] = Key.Tab,
        [KeyboardKey.Backspace] = Key.Backspace,
        [KeyboardKey.Delete] = Key.Delete,
        [KeyboardKey.Insert] = Key.Insert,
        [KeyboardKey.Home] = Key.Home,
        [KeyboardKey.End] = Key.End,
        [KeyboardKey.PageUp] = Key.PageUp,
        [KeyboardKey.PageDown] = Key.PageDown,
        [KeyboardKey.Left] = Key.Left,
        [KeyboardKey.Right] = Key.Right,
        [KeyboardKey.Up] = Key.Up,
        [KeyboardKey.Down] = Key.Down,
        [KeyboardKey.LeftShift] = Key.Shift,
        [KeyboardKey.RightShift] = Key.Shift,
        [KeyboardKey.LeftControl] = Key.Control,
        [KeyboardKey.RightControl] = Key.Control,
        [KeyboardKey.LeftAlt] = Key.Alt,
        [KeyboardKey.RightAlt] = Key.Alt,
        [KeyboardKey.Equal] = Key.Plus,
        [KeyboardKey.KpAdd] = Key.Plus,
        [KeyboardKey.Minus] = Key.Minus,
        [KeyboardKey.KpSubtract] = Key.Minus,
        [KeyboardKey.Comma] = Key.Comma,
        [KeyboardKey.Period] = Key.Period,
        [KeyboardKey.KpDecimal] = Key.Period,
    };

    static KeyTable()
    {
        AddRow(KeyboardKey.A, Key.A, 26);
        AddRow(KeyboardKey.Zero, Key.Digit0, 10);
        AddRow(KeyboardKey.Kp0, Key.Digit0, 10);
        AddRow(KeyboardKey.F1, Key.F1, 12);
    }

    /// <summary>
    /// This is the table itself and not a copy, so callers should only read it.
    /// </summary>
    public static Dictionary<KeyboardKey, Key> All => Keys;

    /// <summary>
    /// An unlisted key gives the zero value of Key, which WindowDevices.Poll expects to be
    /// Key.None.
    /// </summary>
    public static Key Find(KeyboardKey key) => Keys.GetValueOrDefault(key);

    /// <summary>
    /// Both enums must number the row without gaps and in the same order: with A and 26, the last
    /// step pairs A + 25 with A + 25.
    /// </summary>
    private static void AddRow(KeyboardKey first, Key known, int count)
    {
        for (var i = 0; i < count; i++)
            Keys.Add(first + i, known + i);
    }
}
