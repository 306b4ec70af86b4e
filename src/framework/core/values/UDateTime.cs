using System.Globalization;
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Tavu.DataStructures;

/// <summary>A date and time in authored content and save files. Text that is none counts as the first moment of all.</summary>
[JsonTypeName("UDateTime"), JsonObject(MemberSerialization.OptIn)]
public sealed class UDateTime : IAuthoredCallbacks, IComparable<UDateTime>, IComparable<DateTime>
{
    public DateTime dateTime;

    [Authored, JsonProperty("_dateTime"), JsonConverter(typeof(TextConverter))] private string _dateTime = "";

    public static implicit operator UDateTime(DateTime value) => new() { dateTime = value };
    public static implicit operator DateTime(UDateTime value) => value.dateTime;

    public static string ConvertToString(DateTime value) => value.ToString("o");

    /// <summary>A text with a time zone gives the local time.</summary>
    public static DateTime ConvertToDateTime(string? value) => DateTime.TryParse(value, CultureInfo.InvariantCulture, out var read) ? read : DateTime.MinValue;

    public int CompareTo(DateTime other) => dateTime.CompareTo(other);
    public int CompareTo(UDateTime? other) => other is null ? 1 : dateTime.CompareTo(other.dateTime);

    public override string ToString() => dateTime.ToString(CultureInfo.CurrentCulture);

    public void BeforeSave() => _dateTime = ConvertToString(dateTime);
    public void AfterLoad() => dateTime = ConvertToDateTime(_dateTime);

    [OnSerializing]
    private void OnSerializing(StreamingContext context) => BeforeSave();

    [OnDeserialized]
    private void OnDeserialized(StreamingContext context) => AfterLoad();

    /// <summary>Whoever read the JSON into a tree may have made a time of the text already.</summary>
    private sealed class TextConverter : JsonConverter<string>
    {
        public override bool CanWrite => false;

        public override string ReadJson(JsonReader reader, Type type, string? existing, bool hasExisting, JsonSerializer serializer) => reader.Value switch
        {
            DateTime read => ConvertToString(read),
            DateTimeOffset read => read.ToString("o"),
            var other => other?.ToString() ?? "",
        };

        public override void WriteJson(JsonWriter writer, string? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
