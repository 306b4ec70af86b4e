namespace Tavu.Modules;

/// <summary>Changes a value. In a sorted list the lowest priority works first.</summary>
public interface IModifier<T> : IIntPriorityItem<IModifier<T>>
{
    T ApplyModification(T currentValue);
}

public interface IFixed64Modifier : IModifier<Fixed64>;
public interface IFloatModifier : IModifier<float>;

public enum ModificationType { None, Addition, Subtraction, Multiplication, Division }
