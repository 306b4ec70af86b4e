/*
 * Draws a path of cells as line pieces and can set a flag on its last cell. The pieces come from
 * two pools created in WhenCreated; the two active lists hold what is taken out, so that it can go
 * back before something new is shown. DrawPath replaces line and flag together, while ShowLine and
 * ShowObjectiveFlag replace only their own part.
 */
using Tavu.Utils.Pools;

namespace Map.Presentation;

/// <summary>Shows a way over the map, with a flag where it ends. There is one at a time.</summary>
public sealed class WaypointManager : Component
{
    public const string WAYPOINT_LINE_ID = "WaypointLine";
    public const string OBJECTIVE_FLAG_ID = "ObjectiveFlag";

    private const int Capacity = 10;

    private readonly SceneObjectPools _pools = new();
    private readonly List<SceneObject> _activeLines = [];
    private readonly List<SceneObject> _activeFlags = [];
    /// <summary>
    /// Keeps its cell after Clear, but is read only while a flag is out.
    /// </summary>
    private HexCell? _goal;

    /// <summary>Reaches from the middle of one cell to that of the next; it looks north.</summary>
    [Authored] private SceneObject _waypointLine = null!;
    [Authored] private SceneObject _objectiveFlag = null!;

    public void DrawPath(List<HexCell> path, bool drawObjectiveFlag)
    {
        // Removes the flag as well, or a path drawn without one would keep the flag of the path
        // before. An empty path just leaves the map clear.
        Clear();
        ShowLine(path);
        if (drawObjectiveFlag && path is [.., var last])
            ShowObjectiveFlag(last);
    }

    public void Clear()
    {
        PutAway(WAYPOINT_LINE_ID, _activeLines);
        PutAway(OBJECTIVE_FLAG_ID, _activeFlags);
    }

    public void ShowLine(List<HexCell> path)
    {
        PutAway(WAYPOINT_LINE_ID, _activeLines);
        // Starts at the second cell, as each piece joins a cell to the one before: four cells give
        // three pieces, one or none gives no line.
        for (var i = 1; i < path.Count; i++)
        {
            var (from, to) = (path[i - 1], path[i]);
            var middle = (from.Transform.Position + to.Transform.Position) / 2;
            _activeLines.Add(_pools.GetPool(WAYPOINT_LINE_ID)!.TakeOut(middle, from.GetDirectionBetween(to).ToQuaternion()));
        }
    }

    /// <summary>It waits until the cell has been found: its top would stand out of the clouds.</summary>
    public void ShowObjectiveFlag(HexCell cell)
    {
        PutAway(OBJECTIVE_FLAG_ID, _activeFlags);
        _goal = cell;
        _activeFlags.Add(_pools.GetPool(OBJECTIVE_FLAG_ID)!.TakeOut(cell.Transform.Position));
        // Done at once, so that a flag in the clouds does not show until the next EachFrame.
        HideFlagInClouds();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _pools.CreatePool(WAYPOINT_LINE_ID, _waypointLine, Capacity, instantiate: false, Transform);
        _pools.CreatePool(OBJECTIVE_FLAG_ID, _objectiveFlag, Capacity, instantiate: false, Transform);
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        HideFlagInClouds();
    }

    protected override void WhenDestroyed()
    {
        _pools.DestroyAllPools();
        base.WhenDestroyed();
    }

    private void HideFlagInClouds()
    {
        foreach (var flag in _activeFlags)
            flag.SetActive(_goal is { IsRevealed: true });
    }

    private void PutAway(string pool, List<SceneObject> shown)
    {
        foreach (var part in shown)
            _pools.GetPool(pool)?.Recycle(part);
        // The list must forget the parts it has given back, or the next call would recycle them a
        // second time.
        shown.Clear();
    }
}
