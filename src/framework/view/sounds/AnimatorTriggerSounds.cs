/*
 * Plays sounds through SoundSystem for animation clips, which pick a sound either by its index in
 * the authored Sounds or directly by its group. A valid index leads to the preset overload, which
 * passes null for a pitch that is not overridden and for a blank variation.
 */
using Engine.Audio;

namespace Tavu.View;

public struct SoundPreset(string groupName, string variationName, float volume)
{
    [Authored] public string GroupName = groupName;
    [Authored] public string VariationName = variationName;
    [Authored] public float Volume = volume;
    [Authored] public bool OverridePitch;
    /// <summary>Counts only when the pitch is overridden.</summary>
    [Authored] public float Pitch = 1;

    public SoundPreset() : this("", "", 1) { }

    /// <summary>
    /// Giving a pitch also switches OverridePitch on, as Pitch is ignored without it.
    /// </summary>
    public SoundPreset(string groupName, string variationName, float volume, float pitch) : this(groupName, variationName, volume)
    {
        OverridePitch = true;
        Pitch = pitch;
    }
}

/// <summary>The sounds of an animation: its clips call these methods.</summary>
public sealed class AnimatorTriggerSounds : Component
{
    [Authored] public SoundPreset[]? Sounds;

    public void PlaySound(int index)
    {
        // With Sounds null the comparison with its length is false, so that case too ends in the
        // logged error and not in an exception.
        if (index >= 0 && index < Sounds?.Length)
            PlaySound(Sounds[index]);
        else
            Debug.LogError($"[AnimatorTriggerSounds] Index out of bounds ({SceneObject.Name})", this);
    }

    public void PlaySound(SoundPreset preset) => SoundSystem.Play(preset.GroupName, preset.Volume, preset.OverridePitch ? preset.Pitch : null,
        variation: string.IsNullOrWhiteSpace(preset.VariationName) ? null : preset.VariationName);

    public void PlaySpecificSound(string groupName) => SoundSystem.Play(groupName);
}
