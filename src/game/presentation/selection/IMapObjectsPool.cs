/*
 * Defines how marks for the map are borrowed and given back. Cells get a plain SceneObject and
 * units a HexSelectorController, each with an optional colour and offset. A borrower such as
 * UnitSelection keeps the mark it got and hands it to the recycle method of the same kind.
 */
namespace Map.Presentation;

/// <summary>Lends the marks that lie on cells and below units.</summary>
public interface IMapObjectsPool
{
    SceneObject GetCellSelectorObject(Vector3 position);
    SceneObject GetCellSelectorObject(Vector3 position, Vector3 offset);
    SceneObject GetCellSelectorObject(Vector3 position, Color color);
    SceneObject GetCellSelectorObject(Vector3 position, Color color, Vector3 offset);
    void RecycleCellSelectorObject(SceneObject selector);

    HexSelectorController GetUnitSelectorObject(Vector3 position);
    HexSelectorController GetUnitSelectorObject(Vector3 position, Vector3 offset);
    HexSelectorController GetUnitSelectorObject(Vector3 position, Color color);
    HexSelectorController GetUnitSelectorObject(Vector3 position, Color color, Vector3 offset);
    /// <summary>
    /// The borrower has to drop its reference afterwards, since the mark may be lent to another
    /// unit.
    /// </summary>
    void RecycleUnitSelectorObject(HexSelectorController selector);
}
