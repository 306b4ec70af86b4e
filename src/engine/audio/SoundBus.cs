namespace Engine.Audio;

/// <summary>Sound groups that are set louder, softer or mute together. Play lists are on none.</summary>
public sealed class SoundBus
{
    internal SoundBus(string name) => Name = name;

    public string Name { get; }
    public float Volume { get; set; } = 1;
    public bool Mute { get; set; }
}
