/*
 * Changes a number by one authored operation and operand, in Fixed64 or float. The base class
 * orders modifiers by ItemPriority, and each subclass picks the operator by its Modification. The
 * order matters: 10 with +5 and then *2 gives 30, with *2 first 25.
 */
namespace Tavu.Modules;

public abstract class AModifier<T> : IModifier<T>
{
    [Authored] public virtual int ItemPriority { get; set; }

    public virtual int CompareTo(IModifier<T>? other) => ItemPriority.CompareTo(other!.ItemPriority);
    /// <summary>
    /// Anything that is no modifier of the same T, null included, ranks as equal.
    /// </summary>
    public virtual int CompareTo(object? obj) => obj is IModifier<T> other ? CompareTo(other) : 0;
    public abstract T ApplyModification(T currentValue);

    protected static Exception UnknownType(ModificationType modification) =>
        new ArgumentOutOfRangeException(nameof(modification), modification, null);
}

public class Fixed64Modifier : AModifier<Fixed64>, IFixed64Modifier
{
    [Authored] public ModificationType Modification;
    [Authored] public Fixed64 Value;

    /// <summary>
    /// None has no arm and is the enum's default, so a Modification left unset throws.
    /// </summary>
    public override Fixed64 ApplyModification(Fixed64 currentValue) => Modification switch
    {
        ModificationType.Addition => currentValue + Value,
        ModificationType.Subtraction => currentValue - Value,
        ModificationType.Multiplication => currentValue * Value,
        ModificationType.Division => currentValue / Value,
        _ => throw UnknownType(Modification),
    };
}

public class FloatModifier : AModifier<float>, IFloatModifier
{
    [Authored] public ModificationType Modification;
    [Authored] public float Value;

    /// <summary>
    /// A zero Value does not throw in a float division: 6 / 0 gives infinity.
    /// </summary>
    public override float ApplyModification(float currentValue) => Modification switch
    {
        ModificationType.Addition => currentValue + Value,
        ModificationType.Subtraction => currentValue - Value,
        ModificationType.Multiplication => currentValue * Value,
        ModificationType.Division => currentValue / Value,
        _ => throw UnknownType(Modification),
    };
}
