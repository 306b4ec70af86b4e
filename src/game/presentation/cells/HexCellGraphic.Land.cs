/*
 * Keeps the meshes of one cell's land in step with the cell and its neighbours. Each piece takes
 * one of two forms: while IsStatic holds it is an entry in the world's merged mesh, known here by
 * its ID, otherwise an object of its own. UpdateLand refreshes land that stays shown; the Create
 * and Destroy methods serve it and also the changes between display states. SideVisibility must be
 * up to date before CreateSides, which reads it and fills only the gaps. UpdateTapShape derives
 * the collider's shape from the ground, the city and the units.
 */
using Engine.Rendering;
using Tavu.Render.MeshMerge;
using Tavu.Render.MeshModification;
using Tavu.TurnBasedGame.Map.Entities.Structures;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.Presentation;

/// <summary>
/// Builds the land of the cell: a top and, towards each neighbour that does not cover it, a side with a column below. All are
/// turned from the north to their heading, and coloured by the biome.
/// </summary>
public sealed partial class HexCellGraphic
{
    private const int Headings = 6;

    /// <summary>
    /// The template of the latest top, not the piece that is shown. It keeps its value when the top
    /// is destroyed, so a value here does not prove that land is seen.
    /// </summary>
    private SceneObject? _ground;

    /// <summary>By heading.</summary>
    public readonly bool[] SideVisibility = new bool[Headings];
    /// <summary>
    /// Indexed by (int)Direction, like SideVisibility. CreateWalls looks at both the ID and the
    /// object of a heading before it builds, so that no heading is filled twice.
    /// </summary>
    public readonly MergedMeshID[] MergedSideIDs = new MergedMeshID[Headings];
    public readonly MergedMeshID[] MergedColumnIDs = new MergedMeshID[Headings];
    public readonly SceneObject?[] Sides = new SceneObject?[Headings];
    public readonly SceneObject?[] Columns = new SceneObject?[Headings];

    public MergedMeshID MergedTerrainTopID { get; private set; }
    public SceneObject? TerrainTop { get; private set; }

    private TerrainTilePreset Terrain => _targetCell!.Data.TerrainTilePreset!;
    /// <summary>
    /// Null if there is no biome or its modification is switched off; the mesh is then used as it
    /// is.
    /// </summary>
    private MeshUVModification? BiomeColours => _targetCell!.Data.BiomeTilePreset is { UVModificationEnabled: true } biome ? biome.GetMeshUVModification() : null;

    /// <summary>Taps hit what is seen.</summary>
    public void UpdateTapShape()
    {
        // A cell that has been let go, as in WhenDestroyed, ends here, so the lines below can rely
        // on _targetCell.
        if (_targetCell.OrNull()?.Get<MeshCollider>() is not { } collider || _worldGraphics!.IsOnlySeen)
            return;
        // The "or" belongs to the pattern and binds before &&, so both states need a ground. The
        // state has to be asked too, because _ground outlives the top.
        var isSeen = State is DisplayState.Revealed or DisplayState.RevealedMerged && _ground != null;
        CellShapes.Town? town = _targetCell!.GetMapEntityOnCell<BaseCity>() is { } city && BaseCityGraphic.GetTemplate(city) is { } model
            ? new(model, _targetCell.GetObjectPosition() - _targetCell.Transform.Position, city.PersistentData.Direction.ToQuaternion(model.Transform.LocalEulerAngles)) : null;
        Vector3? figure = _targetCell.Units is { Count: > 0 } ? _targetCell.GetUnitPosition() - _targetCell.Transform.LocalPosition : null;
        collider.SharedMesh = isSeen ? _worldGraphics!.CellShapes.Get(MeshOf(_ground!), CellGround.GetHeading(_targetCell!), town, figure) : _worldGraphics!.CellShapes.Flat;
    }

    /// <summary>Picks up what has changed on the neighbours, and what was built here.</summary>
    private void UpdateLand()
    {
        // CreateTop refuses to build while a top exists in either form, so both forms are cleared
        // first. It also stores the new model in _ground, which ends the difference found here.
        if (CellGround.GetModel(_targetCell!) != _ground)
        {
            DestroyTop();
            DestroyMergedTop();
            CreateTop();
        }
        UpdateSideVisibility();
        // Only merged sides can become covered: while the cell is not static, UpdateSideVisibility
        // leaves all headings visible, so single sides need no check.
        for (var heading = Direction.N; heading <= Direction.NW; heading++)
            if (!SideVisibility[(int)heading])
                DestroyMergedSide(heading);
        CreateSides();
    }

    /// <summary>A resting neighbour of the same height or higher covers the side.</summary>
    private void UpdateSideVisibility()
    {
        // With this cell at height 2, a resting, revealed neighbour at 2 or 3 hides the side and
        // one at 1 leaves it. At equal heights both cells drop the side between them. A missing,
        // fogged or moving neighbour leaves it visible, so the land is closed at the edge of the
        // map.
        var neighbours = _targetCell!.GetCachedNeighbours();
        for (var i = 0; i < Headings; i++)
            SideVisibility[i] = !IsStatic || neighbours?[i] is not HexCell { IsRevealed: true, Graphics.IsStatic: true } neighbour
                || neighbour.Data.TerrainTilePreset!.HeightLevel < Terrain.HeightLevel;
    }

    private void CreateTop()
    {
        // The order of the tests matters: _ground is assigned only when there is no top yet. If
        // the cell has no model, _ground becomes null and no top is made.
        if (TerrainTop != null || MergedTerrainTopID.IsValid || (_ground = CellGround.GetModel(_targetCell!)) is not { } template)
            return;
        var isWater = (Terrain.TerrainTags & (TerrainTag.Water | TerrainTag.Ocean)) != 0;
        // Water is marked where it meets a shore, so it may not be turned away from it.
        var (mesh, heading) = isWater ? (_worldGraphics!.GetWaterTop(MeshOf(template), GetShores(), GetDepths()), Direction.N) : (MeshOf(template), CellGround.GetHeading(_targetCell!));
        if (IsStatic)
            MergedTerrainTopID = Merge(mesh, template, Terrain.MergedMaterial!, heading);
        else
            TerrainTop = Instantiate(mesh, template, heading);
    }

    private void CreateSides()
    {
        // Checked before visibility, so a terrain needs a side even where all headings are
        // covered. A column is optional: the terrain's own goes before the world's.
        if (Terrain.Side is not { } side)
            throw new InvalidOperationException($"The terrain {Terrain} has no side");
        CreateWalls(side, Terrain.MergedMaterial!, MergedSideIDs, Sides);
        if ((Terrain.CustomColumn ?? _worldGraphics!.ColumnSide) is { } column)
            CreateWalls(column, column.Get<MeshRenderer>()!.SharedMaterial!, MergedColumnIDs, Columns);
    }

    /// <summary>
    /// Fills headings that are visible and still empty, and leaves existing pieces alone; to give a
    /// piece another mesh or other colours, destroy it first. The material counts only for merged
    /// pieces.
    /// </summary>
    private void CreateWalls(SceneObject template, Material material, MergedMeshID[] merged, SceneObject?[] single)
    {
        for (var i = 0; i < Headings; i++)
            if (!SideVisibility[i] || merged[i].IsValid || single[i] != null)
                continue;
            else if (IsStatic)
                merged[i] = Merge(MeshOf(template), template, material, (Direction)i);
            else
                single[i] = Instantiate(MeshOf(template), template, (Direction)i);
    }

    private MergedMeshID Merge(Mesh mesh, SceneObject template, Material material, Direction heading)
    {
        // The turn stands left of the cell's matrix, so the mesh is turned about its own origin
        // before it is moved to the cell's place. Of the template's transform only the rotation
        // enters.
        var rotation = heading.ToQuaternion(template.Transform.LocalRotation);
        return _worldGraphics!.EnqueueTerrainMesh(material, mesh, Matrix4x4.CreateFromQuaternion(rotation) * Transform.LocalToWorld, BiomeColours);
    }

    private SceneObject Instantiate(Mesh mesh, SceneObject template, Direction heading)
    {
        var piece = Copy(template, Transform.Position, heading.ToQuaternion(template.Transform.LocalEulerAngles), Transform);
        // Set even without biome colours, because for water the mesh comes from GetWaterTop and is
        // not the template's own.
        piece.Get<MeshFilter>()!.SharedMesh = BiomeColours is { } colours ? CachedMeshModifications.GetModifiedMesh(mesh, colours) : mesh;
        return piece;
    }

    private void DestroyTop()
    {
        Destroy(TerrainTop);
        TerrainTop = null;
    }

    private void DestroySides()
    {
        for (var heading = Direction.N; heading <= Direction.NW; heading++)
            DestroySide(heading);
    }

    private void DestroySide(Direction heading)
    {
        Destroy(Sides[(int)heading]);
        Destroy(Columns[(int)heading]);
        Sides[(int)heading] = Columns[(int)heading] = null;
    }

    private void DestroyMergedTop()
    {
        RemoveMerged(MergedTerrainTopID);
        MergedTerrainTopID = MergedMeshID.GetInvalid();
    }

    private void DestroyMergedSides()
    {
        for (var heading = Direction.N; heading <= Direction.NW; heading++)
            DestroyMergedSide(heading);
    }

    private void DestroyMergedSide(Direction heading)
    {
        RemoveMerged(MergedSideIDs[(int)heading]);
        RemoveMerged(MergedColumnIDs[(int)heading]);
        // Marks the heading as empty, so that CreateWalls can fill it again and the same ID is not
        // queued twice for deletion.
        MergedSideIDs[(int)heading] = MergedColumnIDs[(int)heading] = MergedMeshID.GetInvalid();
    }

    private void RemoveMerged(MergedMeshID id)
    {
        if (id.IsValid)
            _worldGraphics.OrNull()?.EnqueueTerrainMeshDeletion(id);
    }

    /// <summary>The headings in which water meets land that is not hidden, as bits.</summary>
    private int GetShores()
    {
        // Bit i stands for heading i: shores at headings 0 and 2 give 1 + 4 = 5. Terrain without
        // the Water tag, or a cell without neighbours, gives 0.
        var shores = 0;
        var neighbours = (Terrain.TerrainTags & TerrainTag.Water) != 0 ? _targetCell!.GetCachedNeighbours() : null;
        for (var i = 0; i < Headings; i++)
            if (neighbours?[i] is HexCell neighbour && (neighbour.IsRevealed || neighbour.IsShadow) && WorldGraphics.IsLand(neighbour))
                shores |= 1 << i;
        return shores;
    }

    /// <summary>How deep the water is at each corner, where three cells meet. Land has no say.</summary>
    private int GetDepths()
    {
        // Three bits for each corner, 18 in all. Corner i lies between neighbours i and i + 1, and
        // corner 5 wraps round to neighbour 0.
        var depths = 0;
        var neighbours = _targetCell!.GetCachedNeighbours();
        for (var i = 0; i < Headings; i++)
        {
            var (waters, deep) = (0, 0);
            foreach (var cell in (ReadOnlySpan<ABaseCell?>)[_targetCell, neighbours?[i], neighbours?[(i + 1) % Headings]])
            {
                var tags = cell.OrNull()?.Data.TerrainTilePreset?.TerrainTags ?? 0;
                waters += (tags & (TerrainTag.Water | TerrainTag.Ocean)) != 0 ? 1 : 0;
                deep += (tags & TerrainTag.Ocean) != 0 ? 1 : 0;
            }
            // The share of ocean among the water cells, in sixths; 1, 2 and 3 divide 6, so
            // rounding loses nothing. CreateTop asks only for water and the cell counts itself, so
            // waters is at least 1. Shallow water, ocean and land at corner 2 give 1 * 6 / 2 = 3;
            // the shift comes last and makes it 3 << 6 = 192.
            depths |= deep * 6 / waters << i * 3;
        }
        return depths;
    }

    private static Mesh MeshOf(SceneObject template) => template.Get<MeshFilter>()!.SharedMesh!;
}
