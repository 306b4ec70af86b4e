namespace Engine;

/// <summary>A component, asset or plain object that a file made, and the include in another file that brought it there.</summary>
internal readonly record struct WrittenObject(object Target, ContentPlace Place, ContentPlace? Include);
