/*
 * Keeps a TimeSpan for use at run time and a text of it for storage. BeforeSave writes the text
 * and AfterLoad parses it back; the JSON callbacks call the same two methods, so both ways of
 * storing agree.
 */
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Tavu.DataStructures;

/// <summary>A duration in authored content and save files, as "days.hours:minutes:seconds". Text that is none counts as zero.</summary>
[JsonTypeName("UTimeSpan"), JsonObject(MemberSerialization.OptIn)]
public sealed class UTimeSpan : IAuthoredCallbacks, IComparable<UTimeSpan>
{
    public TimeSpan timeSpan;

    [Authored, JsonProperty("_timeSpan")] private string _timeSpan = "";

    public UTimeSpan() { }
    public UTimeSpan(TimeSpan value) => timeSpan = value;
    public UTimeSpan(long ticks) : this(new TimeSpan(ticks)) { }
    public UTimeSpan(int hours, int minutes, int seconds) : this(new TimeSpan(hours, minutes, seconds)) { }

    public UTimeSpan(int days, int hours, int minutes, int seconds, int milliseconds = 0)
        : this(new TimeSpan(days, hours, minutes, seconds, milliseconds)) { }

    public static implicit operator UTimeSpan(TimeSpan value) => new(value);
    public static implicit operator TimeSpan(UTimeSpan value) => value.timeSpan;

    /// <summary>
    /// A null sorts before any duration.
    /// </summary>
    public int CompareTo(UTimeSpan? other) => other is null ? 1 : timeSpan.CompareTo(other.timeSpan);

    /// <summary>
    /// The "c" format does not depend on culture: a day, two hours and three minutes give
    /// "1.02:03:00".
    /// </summary>
    public override string ToString() => timeSpan.ToString("c");

    public void BeforeSave() => _timeSpan = ToString();
    /// <summary>
    /// TryParse also refuses null without throwing. A bare whole number counts as days, so "6"
    /// reads as six days.
    /// </summary>
    public void AfterLoad() => timeSpan = TimeSpan.TryParse(_timeSpan, out var read) ? read : TimeSpan.Zero;

    [OnSerializing]
    private void OnSerializing(StreamingContext context) => BeforeSave();

    [OnDeserialized]
    private void OnDeserialized(StreamingContext context) => AfterLoad();
}
