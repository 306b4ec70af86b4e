namespace Tavu.Utils;

/// <summary>An authored reference to an engine object that code reads as an interface; none if it does not have that interface.</summary>
public class SerializableInterfaceField<TBase, TInterface> where TBase : EngineObject where TInterface : class
{
    [Authored] internal TBase? @field;

    public TInterface? Value
    {
        get => @field as TInterface;
        set => @field = value as TBase;
    }

    public static implicit operator TInterface?(SerializableInterfaceField<TBase, TInterface> reference) => reference.Value;
}

public class SerializableInterfaceField<TInterface> : SerializableInterfaceField<EngineObject, TInterface> where TInterface : class;

public class DataAssetInterfaceField<TInterface> : SerializableInterfaceField<DataAsset, TInterface> where TInterface : class;
