/*
 * Sets out how a kind of building makes its objects, and gives such kinds their authored texts,
 * icon and tags to clear. The base class leaves making, loading and records abstract, so each
 * derived preset chooses its own object and record type. A new object starts from a fresh record
 * with a direction, a loaded one from a record that exists already.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Makes the objects of one kind, new or from their saved records.</summary>
public interface IBuildableMapObjectPreset
{
    /// <param name="creationParams">Passed on to the object.</param>
    IBuildableMapObject? CreateNewMapObject(ABaseCell onCell, IEntityIDProvider entityIDProvider, Direction direction, object? creationParams);
    /// <summary>
    /// The answer may be null, as it is from the factories when the record is of another kind.
    /// </summary>
    IBuildableMapObject? LoadMapObject(ABaseCell onCell, IMapObjectData mapObjectData);
    /// <summary>
    /// Only asks about the record and places nothing on a cell.
    /// </summary>
    bool CanInitializeFromData(IMapObjectData mapObjectData);
    IBuildableMapObjectData GetNewPersistentData(IEntityIDProvider entityIDProvider, Direction direction);
}

public abstract class ABuildablePreset : AMapObjectPreset, ISelectableMapObjectPreset, IBuildableMapObjectPreset
{
    [Authored, Term] private string _titleTerm = "";
    [Authored, Term] private string _descriptionTerm = "";
    [Authored] private Sprite? _icon;
    /// <summary>Whatever has one of these tags makes room when it is built.</summary>
    [Authored] public List<string> WillRemoveTags = [];

    public string TitleTerm => _titleTerm;
    public string DescriptionTerm => _descriptionTerm;
    public I2UniversalTranslation DescriptionTranslation => new(_descriptionTerm);
    public Sprite? Icon => _icon;

    public abstract IBuildableMapObject? CreateNewMapObject(ABaseCell onCell, IEntityIDProvider entityIDProvider, Direction direction, object? creationParams);
    public abstract IBuildableMapObject? LoadMapObject(ABaseCell onCell, IMapObjectData mapObjectData);
    public abstract bool CanInitializeFromData(IMapObjectData mapObjectData);
    public abstract IBuildableMapObjectData GetNewPersistentData(IEntityIDProvider entityIDProvider, Direction direction);
}
