using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A borrowed list: disposing empties it and gives it back. Any thread may use it.</summary>
public sealed class TempList<T> : List<T>, IDisposable
{
    private TempList() { }

    public static TempList<T> GetList(int capacity = 0) => throw new System.NotImplementedException();
    public void Dispose() => throw new System.NotImplementedException();
}
