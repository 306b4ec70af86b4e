using Engine.Rendering;
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map;

public sealed class RoadPreset : ABuildableMapObjectPreset<RoadPersistentData, Road>
{
    /// <summary>Changes what a step onto the road costs.</summary>
    [Authored] public Fixed64Modifier? MovementCostModifier;
    [Authored] public Material? RoadMaterial;
    /// <summary>In the world.</summary>
    [Authored] public float RoadWidth = 0.5f;
    /// <summary>How far it may wind to the side.</summary>
    [Authored] public float MaxDisplacement = 0.3f;
    /// <summary>Pieces between the middle of a cell and its edge.</summary>
    [Authored] public int RoadSegments = 3;
    /// <summary>How much light and shadow make it look round.</summary>
    [Authored] public float NormalsHeight = 1;

    public override RoadPersistentData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) => new() { Preset = this, Direction = direction };
}
