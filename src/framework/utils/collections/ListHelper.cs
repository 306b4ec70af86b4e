namespace Tavu.Utils.Helpers;

public static class ListHelper
{
    /// <summary>
    /// Takes the listed items and all nulls out of a list and tells how many went. A shorter list of items
    /// removes one occurrence for each of its entries, any other removes all of them.
    /// </summary>
    public static int RemoveUnion<T>(List<T?>? srcList, List<T>? itemsToRemoveList) where T : class
    {
        if (srcList is not { Count: > 0 } || itemsToRemoveList is not { Count: > 0 })
            return 0;

        if (itemsToRemoveList.Count >= srcList.Count)
            return srcList.RemoveAll(item => item == null || itemsToRemoveList.Contains(item));

        foreach (var item in itemsToRemoveList)
            if (srcList.IndexOf(item) is var index and >= 0)
                srcList[index] = null;
        return srcList.RemoveAll(item => item == null);
    }
}

public static class ListExtensions
{
    public static int RemoveUnion<T>(this List<T?>? srcList, List<T>? itemsToRemoveList) where T : class =>
        ListHelper.RemoveUnion(srcList, itemsToRemoveList);

    public static void InvokeAll(this List<Action?>? actList)
    {
        if (actList == null)
            return;
        foreach (var action in actList)
            action?.Invoke();
    }
}
