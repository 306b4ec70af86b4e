using System.Collections.Generic;

namespace Engine;

/// <summary>A shared object that content names, but that is loaded only when the game first wants it. The check of the content looks for it all the same.</summary>
public sealed class Later<T> : IContentRule where T : EngineObject
{
    [Authored] private string _Name = "";

    /// <summary>Null when there is none of that name.</summary>
    public T? Value => field ??= _Name == "" ? null : Assets.Load<T>(_Name);

    public IEnumerable<string> FindMistakes() => _Name == "" || Value != null ? [] : [$"there is no {ContentTypes.NameOf(typeof(T))} '{_Name}'"];
}
