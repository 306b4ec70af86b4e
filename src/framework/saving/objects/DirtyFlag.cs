namespace Tavu.Saving;

/// <summary>How urgently a change must reach the disk.</summary>
public enum DirtyFlag
{
    NoChange,
    /// <summary>Only when the owner saves it.</summary>
    Manual,
    OnApplicationPause,
    WithinOneSecond,
    OnEndOfFrame,
    Immediate,
}

public interface IDirtyFlag
{
    DirtyFlag DirtyFlag { get; }
    void SetDirty(DirtyFlag flag);
    void ClearDirty();
    bool IsDirty();
}

public interface ISaveObjectDirty : ISavableObject, IDirtyFlag
{
    /// <summary>The listener gets the object and its previous flag.</summary>
    void AddDirtyFlagChangeListener(Action<ISaveObjectDirty, DirtyFlag> listener);
    void RemoveDirtyFlagChangeListener(Action<ISaveObjectDirty, DirtyFlag> listener);
}
