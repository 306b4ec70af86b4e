using System.Collections.Generic;
using Engine.Audio;
using Engine.Rendering;

namespace Engine.Hosting;

/// <summary>What tests and scripts see and hear.</summary>
public abstract partial class SteppedHost
{
    public IReadOnlyList<PlayResult> PlayedSounds => SoundModule.Current.Played;
    /// <summary>What the camera would draw now, in drawing order; equal things share one item.</summary>
    public IReadOnlyList<DrawItem> DrawList(Camera camera) => RenderingModule.Current.DrawList(camera);
    public void SavePicture(string file) => throw new System.NotImplementedException();
}
