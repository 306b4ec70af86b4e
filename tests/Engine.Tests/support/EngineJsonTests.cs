/*
 * Checks that the converters of EngineJson write engine values with a fixed set of fields and read
 * them back as equal values. Each entry in Values runs through both directions with the same
 * settings.
 */
using System.Numerics;
using Newtonsoft.Json;
using Xunit;

namespace Engine.Tests.Support;

public class EngineJsonTests
{
    private readonly JsonSerializerSettings _settings = new() { Converters = [.. EngineJson.Converters] };

    /// <summary>
    /// The texts also fix field order and number form: whole-number types are written without a
    /// decimal point.
    /// </summary>
    public static TheoryData<object, string> Values => new()
    {
        { new Vector3(1, 2.5f, -3), """{"x":1.0,"y":2.5,"z":-3.0}""" },
        { new Color(1, 0.5f, 0), """{"r":1.0,"g":0.5,"b":0.0,"a":1.0}""" },
        { new Quaternion(0, 0, 0, 1), """{"x":0.0,"y":0.0,"z":0.0,"w":1.0}""" },
        { new Int2(4, -5), """{"x":4,"y":-5}""" },
        { new Rect(1, 2, 3, 4), """{"x":1.0,"y":2.0,"width":3.0,"height":4.0}""" },
        { new Bounds(Vector3.Zero, Vector3.One), """{"center":{"x":0.0,"y":0.0,"z":0.0},"size":{"x":1.0,"y":1.0,"z":1.0}}""" },
        { new LayerMask(32), """{"value":32}""" },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void Values_are_saved_part_by_part_and_come_back(object value, string json)
    {
        Assert.Equal(json, JsonConvert.SerializeObject(value, _settings));
        // The run-time type is passed because the parameter is an object, and reading as object
        // would not build the engine type.
        Assert.Equal(value, JsonConvert.DeserializeObject(json, value.GetType(), _settings));
    }

    /// <summary>
    /// A nullable colour must accept the null token instead of expecting an object with channels.
    /// </summary>
    [Fact]
    public void A_value_that_may_be_missing_is_saved_as_null() =>
        Assert.Null(JsonConvert.DeserializeObject<Color?>("null", _settings));
}
