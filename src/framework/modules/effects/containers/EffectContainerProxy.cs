namespace Tavu.Modules;

/// <summary>Works on the effects of a saved record, so that they are saved with their owner.</summary>
public sealed class EffectContainerProxy : AEffectContainer
{
    private readonly IEffectDataContainer _data;

    public EffectContainerProxy(IEffectDataContainer data)
    {
        _data = data;
        FollowAll();
    }

    protected override List<IEffect>? EffectList { get => _data.EffectsData; set => _data.EffectsData = value; }
}
