using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Map;

/// <summary>What the interface shows of a selected object.</summary>
public interface ISelectableMapObjectPreset
{
    string TitleTerm { get; }
    I2UniversalTranslation DescriptionTranslation { get; }
    Sprite? Icon { get; }
}

public interface ISelectableMapObject
{
    ISelectableMapObjectPreset SelectablePreset { get; }
    bool IsSelectable { get; }
}

public class MapObjectPreset : AMapObjectPreset, ISelectableMapObjectPreset
{
    [Authored, Term] private string _TitleTerm = "";
    [Authored, Term] private string _DescriptionTerm = "";
    [Authored] private Sprite? _Icon;
    [Authored] private SceneObject? _Prefab;
    /// <summary>Makes the model larger or smaller on the map.</summary>
    [Authored] private float _PrefabScaleModification = 1;

    public virtual string TitleTerm => _TitleTerm;
    public string DescriptionTerm => _DescriptionTerm;
    public virtual I2UniversalTranslation DescriptionTranslation => new(_DescriptionTerm);
    public virtual Sprite? Icon => _Icon;
    public SceneObject? Prefab => _Prefab;
    public float PrefabScaleModification => _PrefabScaleModification;

    public virtual SceneObject? GetPrefab() => _Prefab;

    /// <summary>A new copy of the model, turned from the way in which it was authored.</summary>
    public virtual Transform Instantiate(Transform? parentTransform, Vector3 position, Direction direction)
    {
        var prefab = GetPrefab()!;
        return Copy(prefab, position, direction.ToQuaternion(prefab.Transform.LocalEulerAngles), parentTransform).Transform;
    }
}
