/*
 * Swaps the children of its object for a copy of the template that the generic base finds in the
 * present skin.
 */
namespace Tavu.Modules;

/// <summary>Puts a copy of the skin's template in the place of all children.</summary>
public sealed class VivaRudizuzPrefabSwitcher : AVivaRudizuzSwitcher<VivaRudizuzSkin, SceneObject>
{
    [Authored] private VivaRudizuzPrefabReference? reference;

    public override AVivaRudizuzSkinReference<VivaRudizuzSkin, SceneObject>? Reference => reference;
    public bool HasMoreChildren => Transform.ChildCount > 1;
    protected override string ReferenceKind => "PrefabReference";

    protected override void Apply(SceneObject value)
    {
        foreach (var child in Transform.Children)
            Destroy(child.SceneObject);
        // Only the local position is reset here, which puts the copy at its parent's origin.
        Copy(value, Transform).Transform.LocalPosition = Vector3.Zero;
    }
}
