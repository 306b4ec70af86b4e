/*
 * Listens to SoundSystem.Starting from its creation to its destruction, and on that event replaces
 * the sound system's skin groups with copies of those in the present skin.
 */
using Engine.Audio;

namespace Tavu.Modules;

/// <summary>Gives the sound system the groups of the present skin before it starts.</summary>
public sealed class VivaRudizuzAudioManager : Component
{
    public static VivaRudizuzSkin? CurrentVivaRudizuzSkin => VivaRudizuz.GetCurrentSkin();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        SoundSystem.Starting += ExchangeGroups;
    }

    protected override void WhenDestroyed()
    {
        SoundSystem.Starting -= ExchangeGroups;
        base.WhenDestroyed();
    }

    private static void ExchangeGroups(SceneObject soundSystem)
    {
        // Without a skin, the groups already there stay.
        if (CurrentVivaRudizuzSkin is not { } skin)
            return;
        // The old groups must go before the copies arrive: the copies carry the same handler and
        // would be destroyed with them.
        foreach (var child in soundSystem.Transform.Children)
            if (child.Get<VivaRudizuzAudioGroupHandler>() != null)
                DestroyNow(child.SceneObject);
        foreach (var reference in skin.GetAllAudioGroupReferences())
            if (skin.TryGetAudioGroup(reference, out var template))
                Copy(template, soundSystem.Transform).UpdateName();
    }
}
