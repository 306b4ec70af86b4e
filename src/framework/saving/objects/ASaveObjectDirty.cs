using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>A save object that says how urgently it must be written. Between two saves its flag only rises.</summary>
public abstract class ASaveObjectDirty : ASaveObject, ISaveObjectDirty
{
    private event Action<ISaveObjectDirty, DirtyFlag>? OnDirtyChangeEvent;

    public abstract DirtyFlag DirtyFlag { get; protected set; }

    public void AddDirtyFlagChangeListener(Action<ISaveObjectDirty, DirtyFlag> listener) => OnDirtyChangeEvent += listener;
    public void RemoveDirtyFlagChangeListener(Action<ISaveObjectDirty, DirtyFlag> listener) => OnDirtyChangeEvent -= listener;

    public bool IsDirty() => DirtyFlag != DirtyFlag.NoChange;

    public void SetDirty(DirtyFlag flag)
    {
        if (flag > DirtyFlag)
            Change(flag);
    }

    public void ClearDirty()
    {
        if (IsDirty())
            Change(DirtyFlag.NoChange);
    }

    private void Change(DirtyFlag flag)
    {
        var previous = DirtyFlag;
        DirtyFlag = flag;
        OnDirtyChangeEvent?.Invoke(this, previous);
    }
}

/// <summary>Base of the game's save records: only members marked with <see cref="JsonPropertyAttribute"/> reach the file.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AJsonNetSaveObjectDirty : ASaveObjectDirty
{
    public override DirtyFlag DirtyFlag { get; protected set; }

    /// <summary>For setters: the new value reaches the file.</summary>
    protected void Change<T>(ref T member, T value, DirtyFlag flag = DirtyFlag.OnEndOfFrame)
    {
        member = value;
        SetDirty(flag);
    }
}
