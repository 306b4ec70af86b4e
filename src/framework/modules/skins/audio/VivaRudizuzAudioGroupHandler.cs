using Engine.Audio;

namespace Tavu.Modules;

/// <summary>A sound group that comes with a skin.</summary>
[Requires(typeof(SoundGroup))]
public sealed class VivaRudizuzAudioGroupHandler : Component
{
    /// <summary>The name by which the group is played.</summary>
    [Authored] private string audioGroupName = "";

    public string AudioGroupName => audioGroupName;
    public SoundGroup AudioGroup => Require<SoundGroup>();

    public void UpdateName() => SceneObject.Name = audioGroupName;
}
