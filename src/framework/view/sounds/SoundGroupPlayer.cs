using Engine.Audio;

namespace Tavu.View;

public enum SoundVariationType { PlaySpecific, PlayRandom }

/// <summary>Plays one sound whenever somebody asks.</summary>
public class SoundGroupPlayer : Component
{
    [Authored] public string GroupName = "";
    [Authored] public SoundVariationType VariationType = SoundVariationType.PlayRandom;
    /// <summary>Counts only for a specific variation.</summary>
    [Authored] public string VariationName = "";
    /// <summary>A share of the full volume.</summary>
    [Authored] public float Volume = 1;
    [Authored] public float Pitch = 1;
    [Authored] public float Delay;

    public void PlaySoundAndForget() => PlaySound();

    public PlayResult? PlaySound() =>
        SoundSystem.Play(GroupName, Volume, Pitch, Delay, VariationType == SoundVariationType.PlaySpecific ? VariationName : null);
}
