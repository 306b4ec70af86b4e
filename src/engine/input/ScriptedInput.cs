/*
 * Keeps the input a script has set until a frame collects it through AddTo. Mouse position,
 * buttons and keys stay held until the script changes them, while wheel and text are used up by
 * one frame.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine.Hosting;

namespace Engine;

/// <summary>Mouse, fingers and keys that a test or script holds; they join what the devices say.</summary>
internal sealed class ScriptedInput
{
    private readonly List<Touch> _touches = [];

    public Vector2? Mouse { get; set; }
    public bool LeftDown { get; set; }
    public bool RightDown { get; set; }
    public HashSet<Key> Keys { get; } = [];

    /// <summary>Both count for one frame.</summary>
    public float Wheel { get; set; }
    public string Typed { get; set; } = "";

    public void SetTouch(int id, TouchPhase phase, Vector2 point)
    {
        // One entry per id: Began and then Ended before the same frame leaves only Ended, and
        // InputModule lists no touch that it first sees when over.
        _touches.RemoveAll(t => t.Id == id);
        _touches.Add(new(id, point, default, phase));
    }

    public void AddTo(InputState state)
    {
        // Without a scripted position the device's stays; buttons are joined by or, so the script
        // can press but not release what a device holds.
        state.Mouse = Mouse ?? state.Mouse;
        state.LeftDown |= LeftDown;
        state.RightDown |= RightDown;
        state.Wheel += new Vector2(0, Wheel);
        state.Typed += Typed;
        state.Touches.AddRange(_touches);
        foreach (var key in Keys)
            state.KeysDown.Add(key);

        Wheel = 0;
        Typed = "";
        // An ended touch is handed over once; others are repeated in each frame.
        _touches.RemoveAll(static t => t.IsOver);
    }
}
