using System.Collections.Generic;
using Engine.Audio;
using Engine.Rendering;

namespace Engine.Hosting;

/// <summary>What tests and scripts see and hear.</summary>
public abstract partial class SteppedHost
{
    public IReadOnlyList<PlayResult> PlayedSounds => throw new System.NotImplementedException();
    public IReadOnlyList<DrawItem> DrawList(Camera camera) => throw new System.NotImplementedException();
    public void SavePicture(string file) => throw new System.NotImplementedException();
}
