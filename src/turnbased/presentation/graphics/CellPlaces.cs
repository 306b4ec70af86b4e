namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Where on a cell its things have their place.</summary>
public static class CellPlaces
{
    /// <summary>From the middle, in units of the world: in front of the walls of a city, so that both can be seen.</summary>
    private static readonly Vector3 BesideCity = new(0.95f, 0, -1.05f);
    /// <summary>How far a city moves back for whoever stands in it.</summary>
    private static readonly Vector3 BehindUnit = new(-0.55f, 0, 0.55f);

    /// <summary>Where a unit stands, on top of what relief there is.</summary>
    public static Vector3 GetUnitPosition(this ABaseCell cell)
    {
        var ground = cell.Transform.LocalPosition + (cell.Data.TerrainTilePreset?.UnitModelOffset ?? Vector3.Zero);
        return cell.TryGetMapEntityOnCell(out BaseCity? _) ? ground + BesideCity : ground;
    }

    /// <summary>Where the model of a city stands.</summary>
    public static Vector3 GetCityPosition(this ABaseCell cell) => cell.IsTaken ? cell.Transform.Position + BehindUnit : cell.Transform.Position;

    /// <summary>The middle of its rim: hills rise above it, and water lies lower.</summary>
    public static Vector3 GetMarkPosition(this ABaseCell cell)
    {
        var ground = cell.Transform.LocalPosition;
        return ground with { Y = ground.Y + Math.Min(cell.Data.TerrainTilePreset?.UnitModelOffset.Y ?? 0, 0) };
    }
}
