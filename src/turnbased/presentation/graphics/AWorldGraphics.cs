using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Gives the graphics of the entities what they need of the scene.</summary>
public abstract class AWorldGraphics : Component
{
    /// <summary>Those of the match that is shown.</summary>
    public IMapEventAggregator? MapEventAggregator { get; protected set; }
    public IMapSequencer? MapSequencer { get; protected set; }

    /// <summary>For pictures that may differ from one look to the next.</summary>
    public abstract IRandom SharedRng { get; }

    /// <summary>The number of the player through whose eyes the map is shown.</summary>
    public abstract int GetObserver();

    /// <summary>Equal seeds give equal numbers, so that a cell always looks the same.</summary>
    public abstract IRandom GetCustomRng(int seed);

    public virtual void Initialize(IMapEventAggregator mapEventAggregator, IMapSequencer mapSequencer) =>
        (MapEventAggregator, MapSequencer) = (mapEventAggregator, mapSequencer);

    /// <summary>Null in a match without an interface.</summary>
    public abstract AMapUIController? GetMapUI();

    /// <summary>Where the model of the entity is made.</summary>
    public abstract Transform GetParentTransform(IVisualMapEntity? visualMapEntity);

    /// <summary>A piece of border for one side of a cell.</summary>
    public abstract SceneObject CreateBorder(Transform parent, Color color, Direction direction);
    public abstract void RecycleBoarderObject(SceneObject border);

    /// <summary>Takes the place of the model's own; null leaves it as it is.</summary>
    public abstract Material? GetSharedMaterial(IMapEntityGraphic forGraphic);

    /// <summary>Dust or leaves where something on the map goes or comes.</summary>
    public abstract void PlayOnCellActionParticles(Vector3 position);

    /// <param name="ground">Not on water.</param>
    public abstract void PlayMoveParticles(Vector3 position, bool ground);

    protected override void WhenDestroyed()
    {
        MapEventAggregator = null;
        MapSequencer = null;
        base.WhenDestroyed();
    }
}
