/*
 * Lays a recorded transform of the present skin over its own object once the generic base has
 * found the record.
 */
namespace Tavu.Modules;

public sealed class VivaRudizuzTransformSwitcher : AVivaRudizuzSwitcher<VivaRudizuzSkin, TransformSnapshot>
{
    [Authored] private VivaRudizuzTransformReference? reference;

    public override AVivaRudizuzSkinReference<VivaRudizuzSkin, TransformSnapshot>? Reference => reference;
    protected override string ReferenceKind => "TransformReference";

    protected override void Apply(TransformSnapshot value) => value.ApplyTo(Transform);

    /// <summary>
    /// Used by the base only when the lookup fails; Apply is not called then.
    /// </summary>
    protected override string MissingValueMessage(string skin, string reference) =>
        $"Skin '{skin}' has no record for TransformReference '{reference}'!";
}
