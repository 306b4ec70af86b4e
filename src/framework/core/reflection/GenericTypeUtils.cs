namespace Tavu.Utils;

public static class GenericTypeUtils
{
    /// <summary>Makes the one class of the game that implements the interface; false, with an error, when there is none or more than one.</summary>
    public static bool TryGetGenericMethodBundle<T>([NotNullWhen(true)] out T? resultBundle) where T : class
    {
        resultBundle = null;
        var types = ReflectionHelper.GetAssignableSubtypes(typeof(T));
        if (types.Count == 0)
            Debug.LogError($"No implementation of {typeof(T).Name} found!");
        else if (types.Count > 1)
            Debug.LogError($"There are multiple implementations of {typeof(T).Name}, this is not allowed!");
        else
            resultBundle = (T)Activator.CreateInstance(types[0])!;
        return resultBundle != null;
    }
}
