namespace Tavu.Utils.Helpers;

public static partial class MathHelper
{
    /// <summary>Keeps the items that pass the test, in one pass and without keeping their order.</summary>
    public static void BatchListFilter<T>(List<T>? list, Predicate<T> filterMethod)
    {
        if (list == null)
            return;
        var kept = list.Count;
        for (var index = 0; index < kept;)
        {
            if (filterMethod(list[index]))
                index++;
            else
                list[index] = list[--kept];
        }
        list.RemoveRange(kept, list.Count - kept);
    }
}
