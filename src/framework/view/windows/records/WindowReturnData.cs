/*
 * Carries the definition, the id and the untyped answer of a closed window, all fixed at
 * construction, to its listeners.
 */
namespace Tavu.View.Window;

/// <summary>What a closed window tells those who opened it.</summary>
public sealed class WindowReturnData(WindowDefinition windowDefinition, int uniqueID, object? result)
{
    public WindowDefinition WindowDefinition { get; } = windowDefinition;
    public int UniqueID { get; } = uniqueID;
    public object? Result { get; } = result;

    /// <summary>
    /// A Result of 5 gives 5 and true for int, but null and false for string. A null Result gives
    /// false for whatever T.
    /// </summary>
    public bool TryCastResult<T>([MaybeNullWhen(false)] out T typedResult)
    {
        typedResult = Result is T result ? result : default;
        return Result is T;
    }
}
