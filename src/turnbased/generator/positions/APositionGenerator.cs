using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

/// <summary>Gives each cell a point of the plane at which noise is sampled: the closer the points, the smoother the land.</summary>
public abstract class APositionGenerator
{
    public abstract MapTypeSettings Settings { get; }
    public abstract Vector2 Offset { get; }
    public abstract Vector2 MapScale { get; }

    public Vector3 GetPosition2D(Position2D position) => GetPosition2D(position.x, position.y);

    /// <summary>The plane lies along x and z.</summary>
    public abstract Vector3 GetPosition2D(int x, int y);

    public abstract void ChangeSettings(MapTypeSettings settings);
    public abstract APositionGenerator GetCopy();
}
