namespace Conditions;

/// <summary>Asks for a number that is always known.</summary>
public abstract class ACountCondition : AIntCondition
{
    protected abstract int Count { get; }

    protected sealed override bool TryGetValue(out int value)
    {
        value = Count;
        return true;
    }
}
