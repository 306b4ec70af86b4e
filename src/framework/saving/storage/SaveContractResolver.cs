using System.Reflection;
using System.Threading.Tasks;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tavu.Saving;

/// <summary>
/// Keeps damaged files from breaking the promises of the save classes: a null counts as missing where the class allows none,
/// and lists hold no empty records.
/// </summary>
/// <param name="refillsLists">Lists are emptied and filled in place, so that what was read before a damage stays. Otherwise they get the items of the text added.</param>
internal sealed class SaveContractResolver(bool refillsLists) : DefaultContractResolver
{
    public static readonly SaveContractResolver Adding = new(refillsLists: false);
    public static readonly SaveContractResolver Refilling = new(refillsLists: true);

    private static readonly Lazy<Task> _early = new(() => Task.Run(PrepareAll));

    /// <summary>Finds out how the save classes are called and written while the first picture is made: they are read soon after.</summary>
    [StartUp]
    private static void PrepareEarly() => _ = _early.Value;

    private static void PrepareAll()
    {
        _ = AJsonNetDataStorage.SerializationBinder;
        Adding.Prepare(ReflectionHelper.GetAssignableSubtypes(typeof(ASaveObject)));
    }

    /// <summary>Finds out how they are called and written, which takes far longer than to write them. Any thread may do that.</summary>
    public void Prepare(IEnumerable<Type> types)
    {
        var known = new HashSet<Type>();
        foreach (var type in types)
            if (!type.ContainsGenericParameters)
                Prepare(type, known);
    }

    private void Prepare(Type? type, HashSet<Type> known)
    {
        if (type == null || !known.Add(type))
            return;
        switch (ResolveContract(type))
        {
            case JsonObjectContract { Properties: var properties } when !type.IsAssignableTo(typeof(EngineObject)):
                foreach (var property in properties)
                    Prepare(property.PropertyType, known);
                break;
            case JsonArrayContract list:
                Prepare(list.CollectionItemType, known);
                break;
            case JsonDictionaryContract pairs:
                Prepare(pairs.DictionaryValueType, known);
                break;
        }
    }

    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) =>
        member is PropertyInfo property ? new PropertyValues(PropertyCode.Of(property)) : new ReflectionValueProvider(member);

    /// <summary>The library would compile a function for each class that it makes, at every start.</summary>
    protected override JsonContract CreateContract(Type objectType)
    {
        var contract = base.CreateContract(objectType);
        if (contract.DefaultCreator != null)
            contract.DefaultCreator = () => Activator.CreateInstance(contract.CreatedType, nonPublic: true)!;
        return contract;
    }

    /// <summary>Of a data asset only the name is written: nobody needs to know its members.</summary>
    protected override JsonObjectContract CreateObjectContract(Type objectType) =>
        objectType.IsSubclassOf(typeof(DataAsset)) ? new JsonObjectContract(objectType) : base.CreateObjectContract(objectType);

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        if (property.ValueProvider is { } values && !IsNullable(member))
            property.ValueProvider = new NeverNull(values);
        // A number cannot be made of null: the reader would stop there, and lose all that follows.
        if (property.PropertyType is { IsValueType: true } type && Nullable.GetUnderlyingType(type) == null)
            property.NullValueHandling ??= NullValueHandling.Ignore;
        if (refillsLists && IsList(property.PropertyType))
            property.ObjectCreationHandling ??= ObjectCreationHandling.Reuse;
        return property;
    }

    protected override JsonArrayContract CreateArrayContract(Type objectType)
    {
        var contract = base.CreateArrayContract(objectType);
        if (!IsList(objectType))
            return contract;
        if (refillsLists)
            contract.OnDeserializingCallbacks.Add((list, _) => ((IList)list).Clear());
        if (contract.CollectionItemType is { IsValueType: false })
            contract.OnDeserializedCallbacks.Add((list, _) => RemoveEmpty((IList)list));
        return contract;
    }

    private static bool IsList(Type? type) => type is { IsGenericType: true } && type.GetGenericTypeDefinition() == typeof(List<>);

    private static bool IsNullable(MemberInfo member)
    {
        var nullability = new NullabilityInfoContext(); // Not made for several threads.
        return member switch
        {
            PropertyInfo property => property.PropertyType.IsValueType || nullability.Create(property).ReadState != NullabilityState.NotNull,
            FieldInfo field => field.FieldType.IsValueType || nullability.Create(field).ReadState != NullabilityState.NotNull,
            _ => true,
        };
    }

    private static void RemoveEmpty(IList list)
    {
        for (var i = list.Count - 1; i >= 0; i--)
            if (list[i] == null)
                list.RemoveAt(i);
    }

    private sealed class PropertyValues(PropertyCode code) : IValueProvider
    {
        public object? GetValue(object target) => code.Get(target);
        public void SetValue(object target, object? value) => code.Set(target, value);
    }

    private sealed class NeverNull(IValueProvider values) : IValueProvider
    {
        public object? GetValue(object target) => values.GetValue(target);

        public void SetValue(object target, object? value)
        {
            if (value != null)
                values.SetValue(target, value);
        }
    }
}
