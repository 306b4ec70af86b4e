namespace Tavu.Saving;

/// <summary>The short name that stands for a class in save files. It never changes.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class JsonTypeNameAttribute(string typeName) : Attribute
{
    public string TypeName { get; } = typeName;
}
