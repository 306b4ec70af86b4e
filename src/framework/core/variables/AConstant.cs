namespace Tavu.DataStructures.Variables;

/// <summary>An asset that holds one authored value for all who refer to it.</summary>
public abstract class AConstant : DataAsset;

public abstract class AConstant<T> : AConstant
{
    [Authored] private T _value = default!;

    public T Value => _value;

    public static implicit operator T(AConstant<T> constant) => constant.Value;
}

public sealed class TemplateReference : AConstant<SceneObject>;
