/*
 * Saves which model of a list was picked, as an index, and the direction it is turned to. One
 * constructor draws both at random, the others take a given index, for example from
 * GetRandomIndex. As only the index is saved, reordering the list changes what an existing save
 * shows.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

public interface IModularObjectPersistentData
{
    sbyte ObjectIndex { get; }
    Direction Direction { get; }
}

/// <summary>One model out of an authored list, and how it is turned.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record ModularObjectPersistentData : IModularObjectPersistentData
{
    private const sbyte NoObject = -1;

    [JsonConstructor]
    public ModularObjectPersistentData() { }

    public ModularObjectPersistentData(IReadOnlyCollection<SceneObject>? models, IRandom random)
    {
        // An sbyte ends at 127, so an index of 130 would become -126 in this unchecked cast.
        // Without models no index is drawn, but the direction still is.
        ObjectIndex = models is { Count: > 0 } ? (sbyte)random.NextInt(0, models.Count) : NoObject;
        Direction = RandomHeading.Get(random);
    }

    public ModularObjectPersistentData(sbyte index, System.Random random) : this(index, RandomHeading.Get(random)) { }

    public ModularObjectPersistentData(sbyte index, Direction direction)
    {
        ObjectIndex = index;
        Direction = direction;
    }

    /// <summary>-1 when there is nothing to choose from.</summary>
    [JsonProperty("I")] public sbyte ObjectIndex { get; private set; } = NoObject;
    [JsonProperty("D")] public Direction Direction { get; private set; }

    public static T? GetRandomObject<T>(IReadOnlyList<T>? models, System.Random random) where T : class =>
        models is { Count: > 0 } ? models[random.Next(0, models.Count)] : null;

    /// <summary>
    /// Next leaves out its upper bound, so three models give 0, 1 or 2. The result is an int; the
    /// constructors need it cast to sbyte.
    /// </summary>
    public static int GetRandomIndex<T>(IReadOnlyList<T>? models, System.Random random) where T : class =>
        models is { Count: > 0 } ? random.Next(0, models.Count) : NoObject;
}
