namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Where on a cell its things stand, so that a unit is seen beside the city, the deer or the trees that are there, too.</summary>
public static class CellPlaces
{
    /// <summary>From the middle, in units of the world.</summary>
    private static readonly Vector3 InFront = new(0.95f, 0, -1.05f);
    private static readonly Vector3 Behind = new(-0.55f, 0, 0.55f);
    /// <summary>On a hill units stand on its top, so others have to go further.</summary>
    private static readonly Vector3 Downhill = new(-1.2f, 0, 1.2f);

    public static Vector3 GetUnitPosition(this ABaseCell cell)
    {
        var ground = cell.Transform.LocalPosition;
        if (IsCrowded(cell) && !CellGround.IsSteep(cell))
            return ground + OnGround(cell, InFront);
        return ground + (cell.Data.TerrainTilePreset?.UnitModelOffset ?? Vector3.Zero);
    }

    /// <summary>Where the model of a city or a thing stands.</summary>
    public static Vector3 GetObjectPosition(this ABaseCell cell)
    {
        var offset = !cell.IsTaken ? Vector3.Zero : CellGround.IsSteep(cell) ? Downhill : Behind;
        return cell.Transform.Position + OnGround(cell, offset);
    }

    /// <summary>The middle of its rim: hills rise above it, and water lies lower.</summary>
    public static Vector3 GetMarkPosition(this ABaseCell cell)
    {
        var ground = cell.Transform.LocalPosition;
        return ground with { Y = ground.Y + Math.Min(cell.Data.TerrainTilePreset?.UnitModelOffset.Y ?? 0, 0) };
    }

    private static bool IsCrowded(ABaseCell cell)
    {
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            if (cell.MapEntityContainer[i] is IVisualMapEntity entity && entity.TryCastGraphic(out AMapEntityGraphic? graphic) && graphic.TakesRoom)
                return true;
        return false;
    }

    private static Vector3 OnGround(ABaseCell cell, Vector3 offset)
    {
        // Nobody hides behind the trees.
        if (cell.TryGetMapEntityOnCell(out Forest? forest) && forest.TryCastGraphic(out RandomForestGraphic? trees) && trees.IsInFront)
            offset.X = -offset.X;
        return offset with { Y = CellGround.HeightAt(cell, offset) };
    }
}
