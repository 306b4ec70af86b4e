using System.Collections.Generic;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Hosting;

/// <summary>Draws on the graphics card. It uploads a mesh or texture by itself when it needs one whose `IsChanged` is set.</summary>
internal interface IDrawBackend
{
    void Free(EngineObject target);
    void Draw(DrawPass pass);
    void Clear(RenderTexture target, Color color);
    void DropDepth(RenderTexture target);
    void Copy(Texture from, RenderTexture? to, Material? material, int pass);
    /// <summary>The pixels of a render texture, or of the screen when there is none.</summary>
    Color32[] Read(RenderTexture? from);
}

/// <summary>Fades go on by themselves, however long a frame takes. Their seconds are those from silence to full volume.</summary>
internal interface ISoundBackend
{
    /// <summary>Everything is silent, yet goes on.</summary>
    bool IsMute { set; }
    int Play(short[] samples, float volume, float pitch);
    /// <summary>Begins a moment later, and is not interrupted when the program is.</summary>
    int PlayMusic(short[] samples, float volume);
    void Stop(int voice, float fadeSeconds);
    void SetVolume(int voice, float volume, float fadeSeconds);
}

internal interface IDeviceBackend
{
    void Read(InputState into);
}

/// <summary>What the devices say in one frame. Mouse and size last until they change, all else is told anew each time.</summary>
internal sealed class InputState
{
    public Vector2 Mouse { get; set; }
    public bool LeftDown { get; set; }
    public bool RightDown { get; set; }
    public Vector2 Wheel { get; set; }
    /// <summary>The fingers on the screen; their id and position are enough.</summary>
    public List<Touch> Touches { get; } = [];
    public HashSet<Key> KeysDown { get; } = [];
    public string Typed { get; set; } = "";
    public bool HasFocus { get; set; } = true;
    public bool IsMinimised { get; set; }
    public bool CloseAsked { get; set; }
    public int Width { get; set; }
    public int Height { get; set; }

    internal void Forget()
    {
        LeftDown = RightDown = false;
        Wheel = default;
        Touches.Clear();
        KeysDown.Clear();
        Typed = "";
    }
}
