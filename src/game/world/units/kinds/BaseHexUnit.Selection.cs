using Map.Presentation;

namespace Map.World;

/// <summary>The marks that lie below the unit and follow its state.</summary>
public abstract partial class BaseHexUnit
{
    private UnitSelection _unitSelection;

    public void SetPool(IMapObjectsPool? mapObjectsPool) => _unitSelection.ObjectPools = mapObjectsPool;

    protected override void OnUnitStateChanged() => _unitSelection.OnUnitStateChanged(this);
}
