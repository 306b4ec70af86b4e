/*
 * Connects the generic lookup of references with the typed methods of a skin. A reference asks
 * VivaRudizuzSkinUtility, which picks the bundle by skin and value type; the bundle casts the
 * reference to its concrete type and calls the skin's matching TryGet method. Listing takes the
 * same path to the GetAll method. A new kind of value needs its table and methods in the skin, a
 * reference type and a bundle here.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.Currency;

namespace Tavu.Modules;

/// <summary>Knows where a skin keeps the values of one kind. The game has one such class for each kind.</summary>
public interface IVivaRudizuzSkinUtilityBundle<TSkin, TValue> where TSkin : VivaRudizuzSkin
{
    bool TryGetValue(TSkin skin, AVivaRudizuzSkinReference<TSkin, TValue> reference, [MaybeNullWhen(false)] out TValue value);
    IEnumerable<AVivaRudizuzSkinReference<TSkin, TValue>> GetAllValueReferences(TSkin skin);
}

/// <summary>
/// A delegate of its own is needed because Func cannot have out parameters.
/// </summary>
internal delegate bool SkinLookup<TReference, TValue>(VivaRudizuzSkin skin, TReference? reference, out TValue? value);

/// <summary>
/// Derived bundles pass only two functions, and the casts between general and concrete reference
/// types stay in this class.
/// </summary>
internal abstract class ASkinUtilityBundle<TReference, TValue>(SkinLookup<TReference, TValue> lookup, Func<VivaRudizuzSkin, IEnumerable<TReference>> keys)
    : IVivaRudizuzSkinUtilityBundle<VivaRudizuzSkin, TValue> where TReference : AVivaRudizuzSkinReference<VivaRudizuzSkin, TValue>
{
    /// <summary>
    /// The interface knows only the value type, so another reference class with the same value type
    /// would compile here; the cast then yields null, and the lookup receives null as its key.
    /// </summary>
    public bool TryGetValue(VivaRudizuzSkin skin, AVivaRudizuzSkinReference<VivaRudizuzSkin, TValue> reference, [MaybeNullWhen(false)] out TValue value) =>
        lookup(skin, reference as TReference, out value);

    /// <summary>
    /// Needs no cast or copy, as IEnumerable is covariant and the concrete references derive from
    /// the general one.
    /// </summary>
    public IEnumerable<AVivaRudizuzSkinReference<VivaRudizuzSkin, TValue>> GetAllValueReferences(VivaRudizuzSkin skin) => keys(skin);
}

/// <summary>
/// Bundles are told apart by skin and value type alone, so no two of them should share the same
/// pair.
/// </summary>
internal sealed class VivaRudizuzSceneObjectUtilityBundle() : ASkinUtilityBundle<VivaRudizuzPrefabReference, SceneObject>(
    static (skin, reference, out value) => skin.TryGetPrefab(reference, out value), static skin => skin.GetAllPrefabReferences());

internal sealed class VivaRudizuzTransformSnapshotUtilityBundle() : ASkinUtilityBundle<VivaRudizuzTransformReference, TransformSnapshot>(
    static (skin, reference, out value) => skin.TryGetTransform(reference, out value), static skin => skin.GetAllTransformReferences());

internal sealed class VivaRudizuzColorUtilityBundle() : ASkinUtilityBundle<VivaRudizuzColorReference, Color>(
    static (skin, reference, out value) => skin.TryGetColor(reference, out value), static skin => skin.GetAllColorReferences());

internal sealed class VivaRudizuzSpriteUtilityBundle() : ASkinUtilityBundle<VivaRudizuzSpriteReference, Sprite>(
    static (skin, reference, out value) => skin.TryGetSprite(reference, out value), static skin => skin.GetAllSpriteReferences());

internal sealed class VivaRudizuzCurrencySkinUtilityBundle() : ASkinUtilityBundle<VivaRudizuzCurrencySkinReference, ABaseCurrencySkin>(
    static (skin, reference, out value) => skin.TryGetCurrencySkin(reference, out value), static skin => skin.GetAllCurrencySkinReferences());

internal sealed class VivaRudizuzLocalizedStringUtilityBundle() : ASkinUtilityBundle<VivaRudizuzLocalizedStringReference, LocalizedString>(
    static (skin, reference, out value) => skin.TryGetLocalizedString(reference, out value), static skin => skin.GetAllLocalizedStringReferences());

internal sealed class VivaRudizuzAudioGroupUtilityBundle() : ASkinUtilityBundle<VivaRudizuzAudioGroupReference, VivaRudizuzAudioGroupHandler>(
    static (skin, reference, out value) => skin.TryGetAudioGroup(reference, out value), static skin => skin.GetAllAudioGroupReferences());
