using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The numbers of a kind of unit at one rank. All points are filled up every turn.</summary>
public class BaseUnitPresetStats : DataAsset
{
    [Authored] public Sprite? MainIcon;
    [Authored] public Sprite? SmallIcon;

    /// <summary>Where it may go although the terrain has a forbidden tag.</summary>
    [Authored] public TerrainTag AllowedTerrain;
    /// <summary>Where it may not go, unless a technology of its player lets it.</summary>
    [Authored] public TerrainTag ForbiddenTerrain;
    /// <summary>What the cells of its way may cost.</summary>
    [Authored] public int MaxMovementPoints = 1;
    /// <summary>Into how many ways it may split its points.</summary>
    [Authored] public int MaxMovementActionPoints = 1;
    /// <summary>In units of the world per second; a cell is about 5 of them wide.</summary>
    [Authored] public float MovementSpeed = 5;
    /// <summary>In cells.</summary>
    [Authored] public int ViewDistance = 1;

    [Authored] public int MaxHitPoints = 10;
    /// <summary>In cells.</summary>
    [Authored] public int AttackRange = 1;
    [Authored] public int AttackFactor = 4;
    /// <summary>Its attack when it strikes back.</summary>
    [Authored] public int CounterAttack = 3;
    [Authored] public int DefenceFactor = 2;
    /// <summary>Attacks and other actions.</summary>
    [Authored] public int ActionPoints = 1;
    /// <summary>How often it strikes back.</summary>
    [Authored] public int RetaliatePoints = 1;
    /// <summary>Enemies that it must defeat for its next rank.</summary>
    [Authored] public int LevelUpKills = 3;

    /// <summary>How far its model stands above the cell.</summary>
    [Authored] public float YOffset;
}
