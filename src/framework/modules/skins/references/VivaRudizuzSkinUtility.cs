/*
 * Finds the bundle for a pair of skin and value type and lets it do the work; without a bundle, a
 * lookup gives false and a listing is empty.
 */
namespace Tavu.Modules;

/// <summary>Looks values of any kind up in a skin, with the bundle that knows the table of that kind.</summary>
public static class VivaRudizuzSkinUtility
{
    public static bool TryGetValue<TSkin, TValue>(TSkin? skin, AVivaRudizuzSkinReference<TSkin, TValue> reference, [MaybeNullWhen(false)] out TValue value)
        where TSkin : VivaRudizuzSkin
    {
        // Set beforehand, since a null skin or a missing bundle skips the call that would assign
        // it.
        value = default;
        return skin != null && VivaRudizuzSkinUtility<TSkin, TValue>.UtilityBundle is { } bundle && bundle.TryGetValue(skin, reference, out value);
    }

    public static IEnumerable<AVivaRudizuzSkinReference<TSkin, TValue>> GetAllValueReferences<TSkin, TValue>(TSkin skin) where TSkin : VivaRudizuzSkin =>
        VivaRudizuzSkinUtility<TSkin, TValue>.UtilityBundle?.GetAllValueReferences(skin) ?? [];
}

public static class VivaRudizuzSkinUtility<TSkin, TValue> where TSkin : VivaRudizuzSkin
{
    /// <summary>
    /// A static field of a generic class exists once per pair of type arguments, so each pair is
    /// searched for only once, and a failed search is kept as null.
    /// </summary>
    public static readonly IVivaRudizuzSkinUtilityBundle<TSkin, TValue>? UtilityBundle =
        GenericTypeUtils.TryGetGenericMethodBundle<IVivaRudizuzSkinUtilityBundle<TSkin, TValue>>(out var bundle) ? bundle : null;
}
