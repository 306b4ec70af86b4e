using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.View.Window;

namespace UI.Menu;

public sealed record NewWorldUnlockedContext(WorldDefinition World);

/// <summary>A new isle is open, and brings new units.</summary>
public sealed class NewWorldPopupWindowController : BaseWindowController
{
    [Authored] private Text _name = null!;
    [Authored] private Transform unlockedUnitsLayoutParentTransform = null!;
    [Authored] private SceneObject unlockedUnitDisplayPrefab = null!;
    [Authored] private SceneObject unlockedUnitsParent = null!;

    private DynamicSceneObjectList<StageRewardUnlockedUnitDisplay>? _dynamicList;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        if (context is not NewWorldUnlockedContext { World: var world })
        {
            Debug.LogError($"[{this}] Trying to open with invalid context {context}");
            CloseWindowImmediately();
            return;
        }
        Show(world);
        AGame.Service<WorldManager>().SetWorld(world);
    }

    private void Show(WorldDefinition world)
    {
        _name.Value = $"{world.WorldNumber}. {world.NameLocalized}";
        _dynamicList ??= new(unlockedUnitDisplayPrefab, unlockedUnitsLayoutParentTransform);
        unlockedUnitsParent.SetActive(world.UnlockedUnits.Count > 0);
        _dynamicList.Fill(world.UnlockedUnits, (view, unit) => view.SetUnit(unit));
    }
}
