using System.Reflection;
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

    /// <summary>Only a match has so many values that compiling an access to each member pays; the small files would wait for it at every start.</summary>
    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) =>
        refillsLists ? base.CreateMemberValueProvider(member) : new ReflectionValueProvider(member);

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
            PropertyInfo property => nullability.Create(property).ReadState != NullabilityState.NotNull || property.PropertyType.IsValueType,
            FieldInfo field => nullability.Create(field).ReadState != NullabilityState.NotNull || field.FieldType.IsValueType,
            _ => true,
        };
    }

    private static void RemoveEmpty(IList list)
    {
        for (var i = list.Count - 1; i >= 0; i--)
            if (list[i] == null)
                list.RemoveAt(i);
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
