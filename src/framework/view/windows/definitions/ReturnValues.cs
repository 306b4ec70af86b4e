namespace Tavu.View.Window.ReturnValues;

/// <summary>An authored answer, which a window gives when the back key closes it.</summary>
public abstract class ACustomReturnValue : DataAsset
{
    public abstract object? GetValue();
}

public abstract class ACustomReturnValue<T> : ACustomReturnValue
{
    [Authored] public T Value = default!;

    public override object? GetValue() => Value;
}

public sealed class BoolReturnValue : ACustomReturnValue<bool>;
public sealed class IntReturnValue : ACustomReturnValue<int>;
public sealed class StringReturnValue : ACustomReturnValue<string>;
