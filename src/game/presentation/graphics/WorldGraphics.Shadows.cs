using Engine.Animation;
using Engine.Rendering;
using Tavu.Render.MeshMerge;

namespace Map.Presentation;

/// <summary>The fog that lies on unknown cells: one soft hexagon for all, merged where it rests.</summary>
public sealed partial class WorldGraphics
{
    private const float CloudHeight = 1.3f;
    private const float RimHeight = 0.1f;
    /// <summary>How much wider than its cell the fog runs out.</summary>
    private const float SkirtWidth = 1.4f;

    /// <summary>How long a cloud takes to leave, and how long after the one before it begins.</summary>
    private const float LiftTime = 0.4f, LiftStep = 0.012f, LongestWait = 0.5f;
    /// <summary>Of the time, until there is so little left of it that nothing sticks out.</summary>
    private const float OpenShare = 0.8f;

    private readonly Stack<CellShadowAction> _pooledShadowActions = new();
    private float _lastLift;
    private Mesh? _shadowMesh;

    [Authored] public Transform? CellShadowTransform;
    [Authored] public MeshMerger ShadowMeshMerger = null!;
    /// <summary>Of the fog, in the middle of a cell and at its rim.</summary>
    [Authored] public Color TopColor = new(0, 0, 0, 0.5f);
    [Authored] public Color BorderColor = new(0, 0, 0, 0.5f);
    [Authored] public Material ShadowMaterial = null!;
    /// <summary>In the worlds of the hard mode.</summary>
    [Authored] public Material ShadowMaterialHard = null!;

    private Material Fog => AGame.TryGetService(out WorldManager? worlds) && worlds.CurrentModeDiff == WorldModeDiffType.Hard ? ShadowMaterialHard : ShadowMaterial;

    /// <summary>A cone with a skirt that fades out over the neighbours.</summary>
    public static Mesh CreateCustomShadowMesh(float innerRadius, float outerRadius, Color topColor, Color borderColor)
    {
        const int sides = 6, skirt = 1 + sides, seam = skirt + sides;
        var mesh = new Mesh { Name = "Fog" };
        List<Vector3> vertices = [new(0, CloudHeight, 0)], normals = [Vector3.UnitY];
        List<Vector2> uvs = [Vector2.Zero];
        List<Color32> colors = [(Color32)topColor];
        List<int> triangles = [];
        for (var ring = 0; ring < 2; ring++)
            for (var i = 0; i < sides; i++)
                Add(ring, i, i * 0.165f);
        // The ring closes with two corners of its own, since the picture ends there.
        Add(0, 0, 1);
        Add(1, 0, 1);
        for (var i = 0; i < sides; i++)
        {
            var (corner, next) = (1 + i, 1 + (i + 1) % sides);
            triangles.AddRange([0, corner, next]);
            var (rim, foot) = i == sides - 1 ? (seam, seam + 1) : (corner + 1, skirt + i + 1);
            triangles.AddRange([corner, skirt + i, foot, foot, rim, corner]);
        }
        mesh.SetVertices(vertices);
        mesh.SetNormals(normals);
        mesh.SetUv(0, uvs);
        mesh.SetColors(colors);
        mesh.SetTriangles(0, triangles);
        return mesh;

        void Add(int ring, int side, float u)
        {
            // Clockwise from the north-east.
            var corner = side switch
            {
                0 => new Vector3(outerRadius / 2, RimHeight, innerRadius),
                1 => new Vector3(outerRadius, RimHeight, 0),
                2 => new Vector3(outerRadius / 2, RimHeight, -innerRadius),
                3 => new Vector3(-outerRadius / 2, RimHeight, -innerRadius),
                4 => new Vector3(-outerRadius, RimHeight, 0),
                _ => new Vector3(-outerRadius / 2, RimHeight, innerRadius),
            };
            vertices.Add(ring == 0 ? corner : new Vector3(corner.X * SkirtWidth, 0, corner.Z * SkirtWidth));
            normals.Add(Vector3.Normalize(corner));
            uvs.Add(new Vector2(u, ring));
            colors.Add(ring == 0 ? (Color32)borderColor : new Color32(255, 255, 255, 0));
        }
    }

    public SceneObject CreateNewShadowObject(Vector3 position)
    {
        var shadow = new SceneObject("Fog", CellShadowTransform);
        shadow.Add<MeshFilter>().SharedMesh = _shadowMesh;
        var renderer = shadow.Add<MeshRenderer>();
        renderer.SharedMaterial = Fog;
        renderer.CastShadows = false;
        shadow.Transform.Position = position;
        return shadow;
    }

    public void CreateMergedShadowForCell(HexCellGraphic graphic, Matrix4x4 placement)
    {
        if (!graphic.MergedCellShadowID.IsValid)
            graphic.MergedCellShadowID = ShadowMeshMerger.EnqueueMesh(Fog, _shadowMesh!, placement, null);
    }

    public bool EnqueueShadowDeletion(MergedMeshID id) => ShadowMeshMerger.OrNull()?.EnqueueMeshRemoval(id) ?? false;

    /// <summary>Idle ones are used again.</summary>
    public CellShadowAction GetCellShadowAction()
    {
        if (!_pooledShadowActions.TryPop(out var action))
            return new CellShadowAction();
        action.Reset(0, completeActiveTween: false, withCallbacks: false);
        return action;
    }

    public void ReleaseCellShadowAction(CellShadowAction action) => _pooledShadowActions.Push(action);

    /// <summary>Fog that gives way drifts up like a cloud and is gone, one after the other.</summary>
    /// <param name="opened">Now the land below can be seen.</param>
    internal void LiftShadow(Vector3 position, Action opened)
    {
        var delay = Math.Clamp(_lastLift + LiftStep - Clock.Time, 0, LongestWait);
        _lastLift = Clock.Time + delay;
        var cloud = CreateNewShadowObject(position);
        cloud.Transform.TweenLocalPositionY(3, LiftTime).Eased(Ease.InQuad).Delay(delay);
        cloud.Transform.TweenScale(Vector3.Zero, LiftTime).Eased(Ease.InQuad).Delay(delay).OnComplete(() => Destroy(cloud));
        Tweens.To(() => 0f, _ => { }, 1, LiftTime * OpenShare).Delay(delay).On(this).OnComplete(opened);
    }

    private void MakeShadowMesh()
    {
        Destroy(_shadowMesh);
        _shadowMesh = CreateCustomShadowMesh(InnerHexRadius, OuterHexRadius, TopColor, BorderColor);
    }
}
