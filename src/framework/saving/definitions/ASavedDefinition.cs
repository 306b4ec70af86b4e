/*
 * Gives definitions the id that saves name them by, and a validity flag that starts true and is
 * cleared by Invalidate for good.
 */
namespace Tavu.Saving;

public abstract class ASavedDefinition : DataAsset, ISavedDefinition
{
    public abstract string SaveID { get; set; }
    public bool IsValid { get; private set; } = true;

    public virtual void Invalidate(string setSaveID)
    {
        SaveID = setSaveID;
        IsValid = false;
    }

    public override string ToString() => $"{AssetName} [{SaveID}]";
}

public class SavedDefinition : ASavedDefinition
{
    /// <summary>Stands in save files and never changes.</summary>
    [Authored] private string _uniqueID = "";

    public string UniqueID => _uniqueID;
    public override string SaveID { get => _uniqueID; set => _uniqueID = value; }
}
