using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Something built that has no rules of its own.</summary>
public sealed class BaseBuildableMapObject : BuildableMapObjectTemplate<BaseBuildableMOPersistentData>
{
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => SetNewGraphic(new MapObjectSinglePrefabGraphic(worldGraphics));
}

public sealed class BaseBuildableMapObjectPreset : ABuildableMapObjectPreset<BaseBuildableMOPersistentData, BaseBuildableMapObject>, ISinglePrefabGraphic
{
    [Authored] public SceneObject? Prefab;
    /// <summary>The model wears its owner's colour.</summary>
    [Authored] private bool _updateColor;

    public bool UpdateColor => _updateColor;

    public SceneObject? GetPrefab() => Prefab;

    /// <summary>It always faces north.</summary>
    public override BaseBuildableMOPersistentData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) => new() { Preset = this };
}
