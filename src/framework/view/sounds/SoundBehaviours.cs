/*
 * Plays sounds from authored fields. SoundGroupPlayer sends its settings to SoundSystem on demand,
 * ButtonSound has it do so on clicks while enabled, and PlaySoundOnCollision plays a group where
 * two colliders touch.
 */
using Engine.Audio;
using Engine.Ui;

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

    /// <summary>
    /// Drops the result, because the button's Clicked takes a method that returns nothing.
    /// </summary>
    public void PlaySoundAndForget() => PlaySound();

    /// <summary>
    /// A filled-in VariationName is still passed as null unless the type is PlaySpecific.
    /// </summary>
    public PlayResult? PlaySound() =>
        SoundSystem.Play(GroupName, Volume, Pitch, Delay, VariationType == SoundVariationType.PlaySpecific ? VariationName : null);
}

/// <summary>The sound of the button beside it.</summary>
[Requires(typeof(Button))]
public sealed class ButtonSound : SoundGroupPlayer
{
    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Require<Button>().Clicked.Add(PlaySoundAndForget);
    }

    protected override void WhenDisabled()
    {
        Require<Button>().Clicked.Remove(PlaySoundAndForget);
        base.WhenDisabled();
    }
}

/// <summary>Makes a thing audible when it touches another.</summary>
public class PlaySoundOnCollision : Component, IContactListener
{
    [Authored] public string GroupName = "";

    public void WhenContact(Collider own, Collider other)
    {
        if (!Filter(other))
            return;
        // Clamping the own centre into the other's bounds gives the nearest point of that box: a
        // centre at x = 5 against bounds from 0 to 3 sounds at x = 3.
        SoundSystem.PlayAt(Vector3.Clamp(own.Bounds.Center, other.Bounds.Min, other.Bounds.Max), GroupName);
        TriggerEvent();
    }

    protected virtual void TriggerEvent() { }
    protected virtual bool Filter(Collider collision) => true;
}
