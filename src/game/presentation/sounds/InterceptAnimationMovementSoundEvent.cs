namespace Map.Presentation;

/// <summary>Lets the clip of a model's walk be heard.</summary>
public sealed class InterceptAnimationMovementSoundEvent : Component
{
    [Authored] private string soundName = Sounds.FastFootsteps;

    public void PlayStepSound() => Sounds.PlaySoundGroup(soundName);
}
