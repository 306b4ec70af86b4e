using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>A save file names a class that this version of the game does not know.</summary>
public sealed class JsonSerializationBinderException : JsonSerializationException
{
    public JsonSerializationBinderException() { }
    public JsonSerializationBinderException(string message) : base(message) { }
    public JsonSerializationBinderException(string message, Exception innerException) : base(message, innerException) { }
}
