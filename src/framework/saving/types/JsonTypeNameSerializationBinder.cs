using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tavu.Saving;

/// <summary>
/// Writes short names for classes and reads back only these and the game's own save classes,
/// since a save text may come from outside. A generic class adds the name of its argument: "crcRew, Int32".
/// </summary>
public sealed class JsonTypeNameSerializationBinder : ISerializationBinder
{
    private static readonly Type[] Arguments = [typeof(int), typeof(long), typeof(float), typeof(double), typeof(bool), typeof(string)];

    private readonly Dictionary<string, Type> _nameToType = [];
    private readonly Dictionary<Type, string> _typeToName = [];

    public JsonTypeNameSerializationBinder()
    {
        foreach (var type in ReflectionHelper.GameTypes)
        {
            if (type.GetCustomAttribute<JsonTypeNameAttribute>() is { } attribute)
                RegisterType(type, attribute.TypeName);
            else if (type.IsDefined(typeof(JsonObjectAttribute)) && !type.IsAbstract)
                RegisterType(type, type.FullName!);
        }
    }

    /// <summary>All that files may hold by name.</summary>
    public IReadOnlyCollection<Type> NamedTypes => _typeToName.Keys;

    public void RegisterType(Type type, string name)
    {
        BindNameToTypeOnly(name, type);
        _typeToName.Add(type, name);
    }

    /// <summary>An old name that is still read but no longer written.</summary>
    public void BindNameToTypeOnly(string name, Type type)
    {
        if (!_nameToType.TryAdd(name, type))
            throw new ArgumentException($"Both {_nameToType[name]} and {type} are called '{name}' in save files", nameof(name));
    }

    public Type? BindToType(string typeName) => _nameToType.GetValueOrDefault(typeName);

    public Type BindToType(string? assemblyName, string typeName)
    {
        var type = BindToType(typeName);
        if (type is { IsGenericTypeDefinition: true })
            type = Array.Find(Arguments, argument => argument.Name == assemblyName) is { } argument ? type.MakeGenericType(argument) : null;
        return type ?? throw new JsonSerializationBinderException($"Save files may not name the type '{typeName}'");
    }

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
    {
        assemblyName = serializedType.IsGenericType ? serializedType.GetGenericArguments()[0].Name : null;
        var key = serializedType.IsGenericType ? serializedType.GetGenericTypeDefinition() : serializedType;
        if (_typeToName.TryGetValue(key, out typeName))
            return;
        typeName = serializedType.Name;
        Debug.LogError($"[{nameof(JsonTypeNameSerializationBinder)}] {serializedType.GetFriendlyName()} cannot be read back: "
            + "a class needs a [JsonTypeName], a list must be declared as List");
    }
}
