/*
 * Keeps the values of one theme in one table per kind, with reference assets as keys. The typed
 * TryGet methods share one lookup, and some then reject entries that hold nothing usable. The
 * GetAll methods hand out the keys of the same tables. The utility bundles call these pairs, and
 * through them a reference asset finds its current value.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.Currency;

namespace Tavu.Modules;

/// <summary>One theme: a value for each reference that it knows.</summary>
public class VivaRudizuzSkin : DataAsset
{
    [Authored] private SerializableDictionary<VivaRudizuzPrefabReference, SceneObject> prefabs = [];
    [Authored] private SerializableDictionary<VivaRudizuzTransformReference, TransformSnapshot> transforms = [];
    [Authored] private SerializableDictionary<VivaRudizuzColorReference, Color> colors = [];
    [Authored] private SerializableDictionary<VivaRudizuzSpriteReference, Sprite> sprites = [];
    [Authored] private SerializableDictionary<VivaRudizuzCurrencySkinReference, ABaseCurrencySkin> currencySkins = [];
    [Authored] private SerializableDictionary<VivaRudizuzLocalizedStringReference, LocalizedString> localizedStrings = [];
    [Authored] private SerializableDictionary<VivaRudizuzAudioGroupReference, VivaRudizuzAudioGroupHandler> audioGroups = [];

    /// <summary>
    /// Being listed is not enough: an entry whose prefab fails Exists() gives false, so a caller
    /// that gets true can use the object without a further check.
    /// </summary>
    public bool TryGetPrefab(VivaRudizuzPrefabReference? reference, [NotNullWhen(true)] out SceneObject? value) =>
        TryGetValue(reference, prefabs, out value) && value.Exists();

    public bool TryGetTransform(VivaRudizuzTransformReference? reference, [NotNullWhen(true)] out TransformSnapshot? value) =>
        TryGetValue(reference, transforms, out value) && value != null;

    /// <summary>
    /// No check follows the lookup, because a colour has no empty state: a stored entry counts even
    /// when it is fully transparent.
    /// </summary>
    public bool TryGetColor(VivaRudizuzColorReference? reference, out Color value) => TryGetValue(reference, colors, out value);

    public bool TryGetSprite(VivaRudizuzSpriteReference? reference, [NotNullWhen(true)] out Sprite? value) =>
        TryGetValue(reference, sprites, out value) && value.Exists();

    public bool TryGetCurrencySkin(VivaRudizuzCurrencySkinReference? reference, [NotNullWhen(true)] out ABaseCurrencySkin? value) =>
        TryGetValue(reference, currencySkins, out value) && value.Exists();

    /// <summary>
    /// An entry with a blank term, such as " ", counts as missing, though the out value then still
    /// carries that entry.
    /// </summary>
    public bool TryGetLocalizedString(VivaRudizuzLocalizedStringReference? reference, out LocalizedString value) =>
        TryGetValue(reference, localizedStrings, out value) && !string.IsNullOrWhiteSpace(value.Term);

    public bool TryGetAudioGroup(VivaRudizuzAudioGroupReference? reference, [NotNullWhen(true)] out VivaRudizuzAudioGroupHandler? value) =>
        TryGetValue(reference, audioGroups, out value) && value.Exists();

    /// <summary>
    /// These are the keys as stored, including those whose value TryGetPrefab would reject, so
    /// callers have to look each one up and handle false.
    /// </summary>
    public ICollection<VivaRudizuzPrefabReference> GetAllPrefabReferences() => GetAllValueReferences(prefabs);
    public ICollection<VivaRudizuzTransformReference> GetAllTransformReferences() => GetAllValueReferences(transforms);
    public ICollection<VivaRudizuzColorReference> GetAllColorReferences() => GetAllValueReferences(colors);
    public ICollection<VivaRudizuzSpriteReference> GetAllSpriteReferences() => GetAllValueReferences(sprites);
    public ICollection<VivaRudizuzCurrencySkinReference> GetAllCurrencySkinReferences() => GetAllValueReferences(currencySkins);
    public ICollection<VivaRudizuzLocalizedStringReference> GetAllLocalizedStringReferences() => GetAllValueReferences(localizedStrings);
    public ICollection<VivaRudizuzAudioGroupReference> GetAllAudioGroupReferences() => GetAllValueReferences(audioGroups);

    /// <summary>
    /// Protected and static, so that a derived skin can use it for tables of its own.
    /// </summary>
    protected static bool TryGetValue<TKey, TValue>(TKey? reference, SerializableDictionary<TKey, TValue> table, [MaybeNullWhen(false)] out TValue value)
        where TKey : DataAsset => table.TryGetValue(reference!, out value);

    protected static ICollection<TKey> GetAllValueReferences<TKey, TValue>(SerializableDictionary<TKey, TValue> table) where TKey : DataAsset => table.Keys;
}
