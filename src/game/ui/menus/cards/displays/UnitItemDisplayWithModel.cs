using Engine.Animation;
using Engine.Ui;
using InventorySystem;
using UI.LevelUI;

namespace UI.Menu.EquipView;

/// <summary>A large card, on which the unit itself stands on a meadow.</summary>
public sealed class UnitItemDisplayWithModel : EquipItemDisplay
{
    /// <summary>Its model has a "Place" for the unit.</summary>
    [Authored] private ModelImage Land = null!;
    /// <summary>Lets the player look at it from all sides.</summary>
    [Authored] private OnScrollRotator Turning = null!;

    private SceneObject? _figure;
    private SceneObject? _template;

    public override void SetItem(ItemInstance item, bool upgrade, bool rarityUp)
    {
        base.SetItem(item, upgrade, rarityUp);
        PlaceFigure();
    }

    /// <summary>The land is made anew each time that it is shown.</summary>
    protected override void OnShow()
    {
        base.OnShow();
        PlaceFigure();
    }

    protected override void Cheer() => _figure.OrNull()?.GetBelow<Animator>()?.SetTrigger("Taunt");

    private void PlaceFigure()
    {
        var template = (ItemReference?.Definition as UnitItemDefinition)?.UnitPreset.OrNull()?.GetPrefab();
        if (Land.Model?.Transform.FindChild("Place") is not { } place || _figure.Exists() && template == _template)
            return;
        Destroy(_figure);
        _figure = null;
        _template = template;
        if (!template.Exists())
            return;
        _figure = Copy(template, place);
        _figure.Transform.LocalPosition = default;
        _figure.Transform.LocalRotation = Quaternion.Identity;
        _figure.SetActive(true);
        (Turning.target, Turning.TargetRotation) = (_figure.Transform, 0);
        OwnerColor.Put(_figure, OwnerColor.Player);
        _figure.SetLayer(place.SceneObject.Layer, includeChildren: true);
    }
}
