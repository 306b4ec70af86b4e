using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>
/// Gives shared objects of one kind by name: pictures, sounds and the like. A module hands its source to
/// <see cref="AssetsModule.AddSource"/> in its <c>Begin</c>; data assets, templates and <see cref="Assets"/> then find them.
/// </summary>
internal interface IAssetSource
{
    Type Kind { get; }
    IEnumerable<string> Names { get; }

    /// <summary>The same object at each call; null when there is none of that name.</summary>
    EngineObject? Load(string name);

    /// <summary>Lets go of memory that can be had again.</summary>
    void ReleaseUnused() { }
}
