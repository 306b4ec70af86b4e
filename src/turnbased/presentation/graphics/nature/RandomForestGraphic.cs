namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>The trees of a forest. Each cell has its own, which always stand at the same places.</summary>
public class RandomForestGraphic(AWorldGraphics worldGraphics) : MapObjectBiomeGraphic(worldGraphics)
{
    /// <summary>The grove covers the right front of its cell.</summary>
    public bool IsInFront { get; private set; }

    /// <summary>Each tree is rooted in its own piece of ground: units keep clear of them.</summary>
    public override void MakeRoom(ABaseCell cell) { }

    protected override Vector3 GetPlace(IMapObject mapObject) => mapObject.GetPosition();

    protected override void CreateNewGraphic(IMapObject mapObject)
    {
        if (mapObject is not { PersistentData.MapObjectPreset: ForestPreset forest, ContainerLocation: ABaseCell cell })
            return;
        var biome = BiomeOf(mapObject);
        var random = WorldGraphics!.GetCustomRng(SeedOf(cell.Data.OffsetPosition));
        ModelTransform = new SceneObject("Forest", WorldGraphics.GetParentTransform(mapObject)).Transform;
        ModelTransform.Position = mapObject.GetPosition();
        // Kinds have their own source: where trees stand does not hang on how many kinds there are.
        var kinds = WorldGraphics.GetCustomRng(SeedOf(cell.Data.OffsetPosition) ^ 1);
        var trees = ForestPlanting.Plant(forest, biome, random);
        var middle = trees.Positions.Take(trees.Count).Aggregate(Vector3.Zero, (sum, tree) => sum + tree);
        IsInFront = middle is { X: > 0, Z: < 0 };
        for (var i = 0; i < trees.Count; i++)
        {
            if (forest.GetPrefab(biome, kinds) is not { } tree)
                break;
            var planted = EngineObject.Copy(tree, ModelTransform).Transform;
            planted.LocalPosition = trees.Positions[i] with { Y = CellGround.HeightAt(cell, trees.Positions[i]) };
            planted.LocalRotation = Maths.Euler(0, random.NextFloat() * 360, 0);
            planted.LocalScale = trees.Scales[i];
        }
        if (biome != null)
            ApplyMeshModification(mapObject, biome);
    }

    private static int SeedOf(Position2D cell) => Maths.ToInt(MathF.Pow(cell.x ^ cell.y << 2, 4));
}
