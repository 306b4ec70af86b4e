/*
 * Keeps cleared records in a list used as a stack, and makes a new one when it is empty, so the
 * starting size is no limit.
 */
namespace Tavu.View.Window.DataStructures;

/// <summary>Records that are free for the next window.</summary>
public sealed class WindowDetailPool
{
    private List<WindowDetail> _free = [];

    public WindowDetailPool(int size) => InitWindowDetailsPool(size);

    public void InitWindowDetailsPool(int size) => _free = [.. Enumerable.Range(0, size).Select(_ => new WindowDetail())];

    public WindowDetail GetWindowDetailFromPool()
    {
        if (_free.Count == 0)
            return new WindowDetail();
        var last = _free[^1];
        _free.RemoveAt(_free.Count - 1);
        return last;
    }

    public void AddWindowDetailToPool(WindowDetail windowDetail)
    {
        // This wipes the definition and the id, so a record must leave WindowsStorage, which looks
        // it up by its definition, before it comes here.
        windowDetail.Recycle();
        _free.Add(windowDetail);
    }
}
