using System;
using System.Collections.Generic;
using System.IO;
using Engine.Audio;
using Engine.Rendering;

namespace Engine.Hosting;

/// <summary>What tests and scripts see and hear.</summary>
public abstract partial class SteppedHost
{
    public IReadOnlyList<PlayResult> PlayedSounds => SoundModule.Current.Played;
    /// <summary>The play list of the music; empty before the first.</summary>
    public string PlayedList => SoundModule.Current.Music.Name;
    /// <summary>What the camera would draw now, in drawing order; equal things share one item.</summary>
    public IReadOnlyList<DrawItem> DrawList(Camera camera) => RenderingModule.Current.DrawList(camera);

    /// <summary>Writes the last frame's picture as a PNG file; only a host with a window has one.</summary>
    public void SavePicture(string file)
    {
        var screen = DrawBackend ?? throw new InvalidOperationException("A host without a window draws no pictures.");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, Png.Write(screen.Read(null), Input.Width, Input.Height, transparent: false));
    }
}
