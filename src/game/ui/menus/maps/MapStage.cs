using Engine.Rendering;
using Tavu.Render.MeshMerge;

namespace UI.Menu;

/// <summary>
/// Takes pictures of whole maps, with everything that the match begins with. It stands on an object with light and a camera, which
/// sleeps between the pictures.
/// </summary>
public sealed class MapStage : Component
{
    /// <summary>How far the land reaches above and below the middle.</summary>
    private const float Top = 2, Bottom = -1.5f;
    private const int SeesEverything = -1;
    /// <summary>In cells: an isle has shallows only, a whole map lies in a sea as wide as the picture.</summary>
    private const int ShallowsWidth = 2, SeaWidth = 14;

    [Authored] private SceneObject World = null!;
    [Authored] private Camera Camera = null!;
    /// <summary>The corners of the map lie under water, as nobody sees isles with straight sides.</summary>
    [Authored] private bool IsIsle;

    private GameWorld? _world;
    private Bounds _bounds;

    /// <summary>The map that stands on it, as soon as it is whole.</summary>
    public GameWorld? Map { get; private set; }

    /// <summary>Takes the match, which is never saved. Each step takes so long that it should have a frame of its own.</summary>
    /// <param name="shallows">Their colour, if it is not that of a match.</param>
    public IEnumerator Load(SinglePlayerMapData match, Color? shallows = null)
    {
        Clear();
        Work(() => Build(match));
        yield return null;
        var graphics = _world!.WorldGraphics;
        Work(() => graphics.UpdateGraphics());
        yield return null;
        graphics.Shallows = shallows ?? graphics.Shallows;
        Work(() => graphics.LaySea(IsIsle ? ShallowsWidth : SeaWidth, isKnown: true));
        yield return null;
        Work(() => graphics.MergeEnqueuedTerrain(OnMergeAction.None));
        _bounds = Measure(_world);
        Map = _world;
        yield return null;
    }

    public void Clear() => MapEvents.Silently(() =>
    {
        if (_world != null)
            DestroyNow(_world.SceneObject);
        Map = _world = null;
    });

    /// <param name="place">The part of the picture that the map fills, in shares of it.</param>
    public void Draw(RenderTexture picture, Rect place)
    {
        Camera.Target = picture;
        SceneObject.SetActive(true);
        Frame(place);
        Camera.Render();
        picture.DropDepth();
        SceneObject.SetActive(false);
    }

    /// <summary>Where a place of the map is seen in the last picture, in shares of it.</summary>
    public Vector2 WhereIs(Vector3 place)
    {
        var seen = Camera.WorldToViewport(place);
        return new Vector2(seen.X, seen.Y);
    }

    private void Work(Action step) => MapEvents.Silently(() =>
    {
        SceneObject.SetActive(true);
        step();
        SceneObject.SetActive(false);
    });

    private void Build(SinglePlayerMapData match)
    {
        _world = Copy(World, Transform).Require<GameWorld>();
        _world.WorldGraphics.IsOnlySeen = true;
        _world.LoadWorld([match, new MapEventAggregator(), new MapSequencer()]);
        // It is only looked at: nothing of it may reach a file.
        match.Dispose();
        _world.WorldGraphics.SetObserver(SeesEverything, apply: false);
        if (IsIsle)
            RoundOff(_world);
    }

    /// <summary>Moves the camera until the map fills its place.</summary>
    private void Frame(Rect place)
    {
        var (transform, distance) = (Camera.Transform, _bounds.Size.Length() * 3);
        transform.Position = _bounds.Center - transform.Forward * distance;
        for (var i = 0; i < 8; i++)
        {
            var (min, max) = Seen();
            transform.Position += Camera.ViewportToWorld(new Vector3((min + max) / 2, distance)) - Camera.ViewportToWorld(new Vector3(place.Center, distance));
            var share = Math.Max((max.X - min.X) / place.Width, (max.Y - min.Y) / place.Height);
            transform.Position += transform.Forward * distance * (1 - share);
            distance *= share;
        }
        Camera.Far = distance * 3;
    }

    /// <summary>The part of the picture that the map takes.</summary>
    private (Vector2 Min, Vector2 Max) Seen()
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < 8; i++)
        {
            var seen = WhereIs(_bounds.Min + _bounds.Size * new Vector3(i & 1, i >> 1 & 1, i >> 2));
            (min, max) = (Vector2.Min(min, seen), Vector2.Max(max, seen));
        }
        return (min, max);
    }

    /// <summary>Hides what lies outside of a wavy oval.</summary>
    private static void RoundOff(GameWorld world)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var cell in world.Cells)
            (min, max) = (Vector2.Min(min, OnGround(cell)), Vector2.Max(max, OnGround(cell)));
        foreach (var cell in world.Cells)
        {
            var place = (OnGround(cell) - (min + max) / 2) / (max - min) * 2;
            var angle = MathF.Atan2(place.Y, place.X);
            // Maps of another size have other bays.
            var reach = 1.08f + 0.07f * MathF.Sin(angle * 3 + max.X) + 0.05f * MathF.Sin(angle * 5 + max.Y * 2) + 0.03f * MathF.Sin(angle * 8 + 1);
            if (place.Length() > reach)
                ((HexCell)cell).ClearRevealedAndShadowState();
        }

        static Vector2 OnGround(ABaseCell cell) => new(cell.Transform.Position.X, cell.Transform.Position.Z);
    }

    /// <summary>Of the land without the sea around it.</summary>
    private static Bounds Measure(GameWorld world)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var cell in world.Cells)
            if (cell.IsRevealed)
                (min, max) = (Vector3.Min(min, cell.Transform.Position), Vector3.Max(max, cell.Transform.Position));
        var (x, z) = (world.WorldGraphics.OuterHexRadius, world.WorldGraphics.InnerHexRadius);
        return Bounds.FromMinMax(min + new Vector3(-x, Bottom, -z), max + new Vector3(x, Top, z));
    }
}
