/*
 * Holds three temporary lists from construction until Dispose, so whoever creates it fills and
 * reads them in between and then disposes it.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>The pieces of a city's border that come, go and stay when its land changes.</summary>
public sealed class BorderChangeData : IDisposable
{
    private TempList<SceneObject>? _addedBorders = TempList<SceneObject>.GetList();
    private TempList<SceneObject>? _removedBorders = TempList<SceneObject>.GetList();
    private TempList<SceneObject>? _remainingBorders = TempList<SceneObject>.GetList();

    public List<SceneObject> AddedBorders => _addedBorders!;
    public List<SceneObject> RemovedBorders => _removedBorders!;
    public List<SceneObject> RemainingBorders => _remainingBorders!;

    public void Dispose()
    {
        _addedBorders?.Dispose();
        _removedBorders?.Dispose();
        _remainingBorders?.Dispose();
        // Clearing the fields makes a second Dispose do nothing; the lists cannot be reached
        // through the properties afterwards, so copy what must last longer.
        _addedBorders = _removedBorders = _remainingBorders = null;
    }
}
