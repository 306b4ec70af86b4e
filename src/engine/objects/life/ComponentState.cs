using System;

namespace Engine;

/// <summary>How far a component's life has come.</summary>
[Flags]
internal enum ComponentState : byte
{
    None = 0,
    /// <summary>Its own switch.</summary>
    Enabled = 1,
    /// <summary>Its creation hook has been called.</summary>
    Created = 2,
    /// <summary>Its enable hook has been called, and no disable hook since.</summary>
    On = 4,
    Started = 8,
    /// <summary>It stands in the queue for its start hook.</summary>
    AwaitsStart = 16,
    /// <summary>Its batch has not come to the enable hooks yet, and will decide about its own then.</summary>
    AwaitsBatch = 32,
    /// <summary>All its hooks are over.</summary>
    Gone = 64,

    Running = On | Started,
}
