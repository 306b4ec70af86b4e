using System.Threading;

namespace Engine.Rendering;

/// <summary>Small numbers by which meshes and materials are brought into an order that puts equal ones side by side.</summary>
internal static class SortIds
{
    private static int _last;

    public static int Next() => Interlocked.Increment(ref _last);
}
