/*
 * Gives each kind of value a reference type of its own, which keys the matching table in the skin.
 * The types add no behaviour: lookup and caching come from the base class.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Modules;

public sealed class VivaRudizuzPrefabReference : AVivaRudizuzSkinReference<VivaRudizuzSkin, SceneObject>;
public sealed class VivaRudizuzTransformReference : AVivaRudizuzSkinReference<VivaRudizuzSkin, TransformSnapshot>;
public sealed class VivaRudizuzColorReference : AVivaRudizuzSkinReference<VivaRudizuzSkin, Color>;
public sealed class VivaRudizuzSpriteReference : AVivaRudizuzSkinReference<VivaRudizuzSkin, Sprite>;
public sealed class VivaRudizuzLocalizedStringReference : AVivaRudizuzSkinReference<VivaRudizuzSkin, LocalizedString>;
public sealed class VivaRudizuzAudioGroupReference : AVivaRudizuzSkinReference<VivaRudizuzSkin, VivaRudizuzAudioGroupHandler>;
