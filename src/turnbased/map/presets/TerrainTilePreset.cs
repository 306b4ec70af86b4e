using Engine.Rendering;
using Engine.Ui;

namespace Tavu.TurnBasedGame.Map;

[Flags]
public enum TerrainTag
{
    NONE = 0,
    Land = 1,
    Water = 2,
    StructureAllowed = 4,
    Impassable = 8,
    Hills = 16,
    Mountains = 32,
    Ocean = 64,
    ALL = 127,
}

public sealed class TerrainTilePreset : AMapObjectPreset
{
    [Authored, Term] public string TitleTerm = "";
    [Authored] public bool HasAdditionalDescription;
    /// <summary>Shown only with <see cref="HasAdditionalDescription"/>.</summary>
    [Authored, Term] public string AdditionalDescriptionTerm = "";

    [Authored] public TerrainTag TerrainTags;
    /// <summary>What a step onto it costs, in movement points.</summary>
    [Authored] public int MovementCost = 1;
    /// <summary>How high it lies, in steps.</summary>
    [Authored] public int HeightLevel;

    /// <summary>The models to choose from.</summary>
    [Authored] public List<SceneObject> Tiles = [];
    /// <summary>Its models are made to be seen from the south and are never turned.</summary>
    [Authored] public bool KeepsHeading;
    /// <summary>Takes the place of the models where something is built.</summary>
    [Authored] public SceneObject? LevelGround;
    /// <summary>What may lie on top.</summary>
    [Authored] public List<SceneObject> AdditionalTiles = [];
    /// <summary>Shown where the neighbour lies lower.</summary>
    [Authored] public SceneObject? Side;
    /// <summary>Instead of the sides that all terrain has.</summary>
    [Authored] public SceneObject? CustomColumn;
    /// <summary>Moves the models of units that stand here.</summary>
    [Authored] public Vector3 UnitModelOffset;
    /// <summary>For all tiles of this kind when they are drawn as one.</summary>
    [Authored] public Material? MergedMaterial;
}
