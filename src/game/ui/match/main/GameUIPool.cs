/*
 * Builds one pool of cell action buttons when the component is created and lends its objects out
 * by string id, so that a panel can take a button and hand it back later. The methods for cell
 * action buttons only fill in the id, and every request ends in GetPool. Before creation and after
 * destruction there are no pools: lookups then give null and recycling does nothing, so callers
 * must check what they get.
 */
using Tavu.Utils.Pools;

namespace UI.LevelUI;

/// <summary>Keeps copies of the buttons that the panels of a match show in changing numbers.</summary>
public sealed class GameUIPool : Component
{
    private const string CellActionButtonID = "CellActionBtn";
    private const int CellActionButtonCapacity = 5;

    [Authored] private SceneObject _cellActionButtonPrefab = null!;
    /// <summary>Where the buttons wait.</summary>
    [Authored] public Transform? CellActionButtonParentTransform;

    private SceneObjectPools? _sceneObjectPools;

    public PooledObjects? GetPool(string objectID) => _sceneObjectPools?.GetPool(objectID);

    /// <summary>Keeps its place in the world.</summary>
    public SceneObject? GetObject(string objectID, Transform parent) => GetPool(objectID)?.TakeOut(parent, worldPositionStays: true);
    public void RecycleObject(string objectID, SceneObject obj) => GetPool(objectID)?.Recycle(obj);

    public PooledObjects? GetCellActionButtonPool() => GetPool(CellActionButtonID);
    public SceneObject? GetCellActionButton(Transform parent) => GetObject(CellActionButtonID, parent);
    public void RecycleCellActionButton(SceneObject obj) => RecycleObject(CellActionButtonID, obj);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _sceneObjectPools = new SceneObjectPools();
        _sceneObjectPools.CreatePool(CellActionButtonID, _cellActionButtonPrefab, CellActionButtonCapacity, instantiate: true, CellActionButtonParentTransform);
    }

    protected override void WhenDestroyed()
    {
        // The field is cleared as well, so that a panel torn down later gets null instead of a
        // destroyed pool.
        _sceneObjectPools?.DestroyAllPools();
        _sceneObjectPools = null;
        base.WhenDestroyed();
    }
}
