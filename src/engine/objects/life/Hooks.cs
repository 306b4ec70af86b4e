using System;

namespace Engine;

/// <summary>The hooks that a class of components overrides; the others need no calls.</summary>
[Flags]
internal enum Hooks : ushort
{
    None = 0,
    Added = 1,
    Created = 1 << 1,
    Enabled = 1 << 2,
    Started = 1 << 3,
    FixedStep = 1 << 4,
    Frame = 1 << 5,
    LateFrame = 1 << 6,
    ParentChanged = 1 << 7,
    RectChanged = 1 << 8,
    Paused = 1 << 9,
    Quitting = 1 << 10,
    Disabled = 1 << 11,
    Destroyed = 1 << 12,
    /// <summary>Pause and quit hooks come after those of all others.</summary>
    Last = 1 << 13,

    /// <summary>Called again and again by stages of the frame, so kept in lists.</summary>
    Listed = FixedStep | Frame | LateFrame | Paused | Quitting,
    /// <summary>Not before the start hook.</summary>
    AfterStart = Started | FixedStep | Frame | LateFrame,
}
