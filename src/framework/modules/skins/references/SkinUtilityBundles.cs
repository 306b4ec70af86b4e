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

internal sealed class VivaRudizuzSceneObjectUtilityBundle : IVivaRudizuzSkinUtilityBundle<VivaRudizuzSkin, SceneObject>
{
    public bool TryGetValue(VivaRudizuzSkin skin, AVivaRudizuzSkinReference<VivaRudizuzSkin, SceneObject> reference, [MaybeNullWhen(false)] out SceneObject value) =>
        skin.TryGetPrefab(reference as VivaRudizuzPrefabReference, out value);
    public IEnumerable<AVivaRudizuzSkinReference<VivaRudizuzSkin, SceneObject>> GetAllValueReferences(VivaRudizuzSkin skin) => skin.GetAllPrefabReferences();
}

internal sealed class VivaRudizuzTransformSnapshotUtilityBundle : IVivaRudizuzSkinUtilityBundle<VivaRudizuzSkin, TransformSnapshot>
{
    public bool TryGetValue(VivaRudizuzSkin skin, AVivaRudizuzSkinReference<VivaRudizuzSkin, TransformSnapshot> reference, [MaybeNullWhen(false)] out TransformSnapshot value) =>
        skin.TryGetTransform(reference as VivaRudizuzTransformReference, out value);
    public IEnumerable<AVivaRudizuzSkinReference<VivaRudizuzSkin, TransformSnapshot>> GetAllValueReferences(VivaRudizuzSkin skin) => skin.GetAllTransformReferences();
}

internal sealed class VivaRudizuzColorUtilityBundle : IVivaRudizuzSkinUtilityBundle<VivaRudizuzSkin, Color>
{
    public bool TryGetValue(VivaRudizuzSkin skin, AVivaRudizuzSkinReference<VivaRudizuzSkin, Color> reference, out Color value) =>
        skin.TryGetColor(reference as VivaRudizuzColorReference, out value);
    public IEnumerable<AVivaRudizuzSkinReference<VivaRudizuzSkin, Color>> GetAllValueReferences(VivaRudizuzSkin skin) => skin.GetAllColorReferences();
}

internal sealed class VivaRudizuzSpriteUtilityBundle : IVivaRudizuzSkinUtilityBundle<VivaRudizuzSkin, Sprite>
{
    public bool TryGetValue(VivaRudizuzSkin skin, AVivaRudizuzSkinReference<VivaRudizuzSkin, Sprite> reference, [MaybeNullWhen(false)] out Sprite value) =>
        skin.TryGetSprite(reference as VivaRudizuzSpriteReference, out value);
    public IEnumerable<AVivaRudizuzSkinReference<VivaRudizuzSkin, Sprite>> GetAllValueReferences(VivaRudizuzSkin skin) => skin.GetAllSpriteReferences();
}

internal sealed class VivaRudizuzCurrencySkinUtilityBundle : IVivaRudizuzSkinUtilityBundle<VivaRudizuzSkin, ABaseCurrencySkin>
{
    public bool TryGetValue(VivaRudizuzSkin skin, AVivaRudizuzSkinReference<VivaRudizuzSkin, ABaseCurrencySkin> reference, [MaybeNullWhen(false)] out ABaseCurrencySkin value) =>
        skin.TryGetCurrencySkin(reference as VivaRudizuzCurrencySkinReference, out value);
    public IEnumerable<AVivaRudizuzSkinReference<VivaRudizuzSkin, ABaseCurrencySkin>> GetAllValueReferences(VivaRudizuzSkin skin) => skin.GetAllCurrencySkinReferences();
}

internal sealed class VivaRudizuzLocalizedStringUtilityBundle : IVivaRudizuzSkinUtilityBundle<VivaRudizuzSkin, LocalizedString>
{
    public bool TryGetValue(VivaRudizuzSkin skin, AVivaRudizuzSkinReference<VivaRudizuzSkin, LocalizedString> reference, out LocalizedString value) =>
        skin.TryGetLocalizedString(reference as VivaRudizuzLocalizedStringReference, out value);
    public IEnumerable<AVivaRudizuzSkinReference<VivaRudizuzSkin, LocalizedString>> GetAllValueReferences(VivaRudizuzSkin skin) => skin.GetAllLocalizedStringReferences();
}

internal sealed class VivaRudizuzAudioGroupUtilityBundle : IVivaRudizuzSkinUtilityBundle<VivaRudizuzSkin, VivaRudizuzAudioGroupHandler>
{
    public bool TryGetValue(VivaRudizuzSkin skin, AVivaRudizuzSkinReference<VivaRudizuzSkin, VivaRudizuzAudioGroupHandler> reference, [MaybeNullWhen(false)] out VivaRudizuzAudioGroupHandler value) =>
        skin.TryGetAudioGroup(reference as VivaRudizuzAudioGroupReference, out value);
    public IEnumerable<AVivaRudizuzSkinReference<VivaRudizuzSkin, VivaRudizuzAudioGroupHandler>> GetAllValueReferences(VivaRudizuzSkin skin) => skin.GetAllAudioGroupReferences();
}
