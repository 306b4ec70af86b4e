namespace Tavu.Saving;

/// <summary>An authored definition that save files name by its id.</summary>
public interface ISavedDefinition
{
    string SaveID { get; }

    /// <summary>False for a stand-in whose id no definition has any more.</summary>
    bool IsValid { get; }
    void Invalidate(string setSaveID);
}
