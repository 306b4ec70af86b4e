/*
 * Shows the icon, title and description of a selected map object, with a list of notes about it
 * for one player. The notes come from the technology dictionary, pass through a list that is kept
 * between openings, and become views in SetInfo. SetInfo can also be called alone with other
 * notes.
 */
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.TurnBasedGame.Research;

namespace UI.Window;

/// <summary>Explains a thing of the map, and what the player could do with it.</summary>
public sealed class SelectableMODetailWindowController : BaseWindowController
{
    [Authored] public Image? Icon;
    [Authored] public LocalizedText? TitleLocalize;
    [Authored] public I2UniversalTranslationBehaviour? DescriptionTranslationBehaviour;
    [Authored] public SceneObject MapObjectInfoPrefab = null!;
    [Authored] public RectTransform MapObjectInfoParent = null!;

    /// <summary>
    /// Reused at each opening: filled by the dictionary, read by SetInfo, then cleared so that
    /// notes of one object do not mix with those of the next.
    /// </summary>
    private readonly PriorityList<I2UniversalTranslation> _cachedInfoList = [];
    private DynamicSceneObjectList<I2UniversalTranslationBehaviour>? _translationsList;

    public readonly record struct Params(ISelectableMapObject SelectableMapObject, IGameWorld GameWorld, TechnologyInfoDictionary TechnologyInfoDictionary, int ForPlayerNumber);

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        // Any other context leaves the window's contents as they were.
        if (context is not Params { SelectableMapObject: { SelectablePreset: var preset } thing } args)
            return;
        Icon.OrNull()?.Sprite = preset.Icon;
        TitleLocalize.OrNull()?.Term = preset.TitleTerm;
        if (DescriptionTranslationBehaviour.Exists())
        {
            // An empty description term hides the whole block.
            DescriptionTranslationBehaviour.SceneObject.SetActive(!string.IsNullOrEmpty(preset.DescriptionTranslation.Term));
            DescriptionTranslationBehaviour.SetTranslation(preset.DescriptionTranslation);
        }
        // The cast throws if the selected thing is not an IMapObject as well.
        args.TechnologyInfoDictionary.GetCurrentInfoForObject((IMapObject)thing, args.GameWorld, args.ForPlayerNumber, _cachedInfoList);
        SetInfo(_cachedInfoList);
        _cachedInfoList.Clear();
    }

    public void SetInfo(IReadOnlyList<I2UniversalTranslation>? translations)
    {
        // Made at the first call and kept, so later calls refill the same list.
        _translationsList ??= new(MapObjectInfoPrefab, MapObjectInfoParent);
        _translationsList.Fill(translations ?? [], (view, translation) => view.SetTranslation(translation));
        // Null compares as false here, so null and an empty list both hide the parent.
        MapObjectInfoParent.SceneObject.SetActive(translations?.Count > 0);
    }
}
