/*
 * Plays a sound group on contact, at the point of the other collider's bounds nearest to its own
 * centre. Subclasses choose the contacts through Filter, and TriggerEvent follows each sound.
 */
using Engine.Audio;

namespace Tavu.View;

/// <summary>Makes a thing audible when it touches another.</summary>
public class PlaySoundOnCollision : Component, IContactListener
{
    [Authored] public string GroupName = "";

    public void WhenContact(Collider own, Collider other)
    {
        if (!Filter(other))
            return;
        SoundSystem.PlayAt(Vector3.Clamp(own.Bounds.Center, other.Bounds.Min, other.Bounds.Max), GroupName);
        TriggerEvent();
    }

    protected virtual void TriggerEvent() { }
    protected virtual bool Filter(Collider collision) => true;
}
