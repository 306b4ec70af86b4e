/*
 * Gathers facts about the device, the engine and the running game, and turns them into plain
 * dictionaries that can be serialized. CreateDefaultSet builds the sections out of InfoEntry
 * objects, some holding a value taken at once, others a getter that runs when Value is read.
 * CreateReport drops the private entries if asked to and reads the rest. A getter that throws
 * yields a short error text in its place, so one unreadable fact does not cost the whole report.
 */
using System.Runtime.CompilerServices;

namespace Tavu.BugReport;

/// <summary>
/// The names are matched against the device's own text with its spaces taken out, so "Not Charging"
/// finds NotCharging. Renaming one breaks that match.
/// </summary>
public enum BatteryStatus { Unknown, Charging, Discharging, NotCharging, Full }

/// <summary>Describes the machine and the running game for a report, in sections of titled values.</summary>
public static class TavuSystemInformationService
{
    private const string Unknown = "Unknown";

    /// <summary>
    /// Starts at KB, since GetBytesReadable deals with plain bytes before it looks here.
    /// </summary>
    private static readonly string[] Units = ["KB", "MB", "GB", "TB", "PB", "EB"];

    /// <summary>With the values of this moment.</summary>
    public static Dictionary<string, List<InfoEntry>> CreateDefaultSet()
    {
        var facts = Device.Facts;
        // The shift by 20 takes the memory as mebibytes and makes bytes of it: 8192 becomes
        // 8,589,934,592, shown as "8 GB".
        var set = new Dictionary<string, List<InfoEntry>>
        {
            ["System"] =
            [
                Fact("Operating System"), InfoEntry.Create("Device Name", () => facts["Device Name"], isPrivate: true), Fact("Device Type"), Fact("Device Model"),
                Fact("CPU Type"), InfoEntry.Create("CPU Count", Environment.ProcessorCount), InfoEntry.Create("System Memory", () => GetBytesReadable(long.Parse(facts["System Memory"]) << 20)),
            ],
        };
        // Without a battery status, or with one that is unknown or matches no name, the section is
        // left out altogether.
        if (Enum.TryParse<BatteryStatus>(facts.GetValueOrDefault("Battery Status", "").Replace(" ", ""), ignoreCase: true, out var battery) && battery != BatteryStatus.Unknown)
            set["Battery"] = [InfoEntry.Create("Status", battery), InfoEntry.Create("Battery Level", () => float.Parse(facts["Battery Level"]))];
        set["Engine"] =
        [
            Fact("Version", "Runtime"), InfoEntry.Create("Debug", GameProgram.IsDebugBuild), InfoEntry.Create("System Language", Device.Language), InfoEntry.Create("Platform", GameProgram.Platform),
            InfoEntry.Create("Install Mode", Unknown), InfoEntry.Create("Sandbox", Unknown), InfoEntry.Create("Compiled Ahead Of Time", RuntimeFeature.IsDynamicCodeCompiled ? "No" : "Yes"),
            InfoEntry.Create("Application Version", GameProgram.Version),
        ];
        // A square screen counts as Landscape. The fullscreen entries are fixed and not asked of
        // the device.
        set["Display"] =
        [
            Fact("Resolution"), InfoEntry.Create("DPI", Device.Dpi), InfoEntry.Create("Fullscreen", false), InfoEntry.Create("Fullscreen Mode", "Windowed"),
            InfoEntry.Create("Orientation", Device.ScreenWidth >= Device.ScreenHeight ? "Landscape" : "Portrait"),
        ];
        // The level is read through a getter, so a failure there stays within its entry. The times
        // are read right here, and an exception from them would leave the method.
        set["Runtime"] =
        [
            InfoEntry.Create("Play Time", Clock.UnscaledTime), InfoEntry.Create("Level Play Time", Clock.SinceSceneLoad),
            InfoEntry.Create("Current Level", () => $"{SceneManager.Active.Name} (Index: {SceneManager.Active.Id})"), InfoEntry.Create("Quality Level", "Standard (0)"),
        ];
        // Fixed answers; nothing is probed for them.
        set["Features"] =
        [
            InfoEntry.Create("Location", false), InfoEntry.Create("Accelerometer", false), InfoEntry.Create("Gyroscope", false), InfoEntry.Create("Vibration", false), InfoEntry.Create("Audio", true),
        ];
        set["Graphics - Device"] =
        [
            Fact("Device Name", "Graphics renderer"), Fact("Device Vendor", "Graphics vendor"), Fact("Device Version", "Graphics version"),
            InfoEntry.Create("Graphics Memory", Unknown), InfoEntry.Create("Max Tex Size", () => int.Parse(facts["Graphics largest texture"])),
        ];
        set["Graphics - Features"] = GraphicsFeatures.Of(facts.GetValueOrDefault("Graphics version"), facts.GetValueOrDefault("Graphics samples"));
        return set;

        // The title is also the name of the fact unless another is given: Fact("Version",
        // "Runtime") shows facts["Runtime"] under Version.
        InfoEntry Fact(string title, string? name = null) => InfoEntry.Create(title, () => facts[name ?? title]);
    }

    /// <summary>
    /// Titles must be unique within a section, or ToDictionary throws; two sections may share one,
    /// as with Device Name. Private entries are filtered out before their getters run.
    /// </summary>
    public static Dictionary<string, Dictionary<string, object?>> CreateReport(bool includePrivate) => CreateDefaultSet().ToDictionary(
        section => section.Key,
        section => section.Value.Where(entry => includePrivate || !entry.IsPrivate).ToDictionary(entry => entry.Title, entry => entry.Value));

    /// <summary>As in "3.654 GB".</summary>
    public static string GetBytesReadable(long bytes)
    {
        // Zero and negative numbers end here too, as "0 B" or "-5 B".
        if (bytes < 1024)
            return $"{bytes:0} B";
        var unit = 0;
        // Goes up a unit while at least one whole of the next remains. The bound also keeps the
        // shift at 60 or less; at 70 C# would shift by only 6, and the loop would not stop.
        while (unit < Units.Length - 1 && bytes >> 10 * (unit + 2) > 0)
            unit++;
        // Shifts one step less than the unit asks for, so that the last division keeps a fraction:
        // 5,000,000 >> 10 is 4882, and 4882 / 1024 gives 4.768 MB.
        return $"{(bytes >> 10 * unit) / 1024.0:0.###} {Units[unit]}";
    }

    /// <summary>A titled value. Private ones stay out of reports.</summary>
    public sealed class InfoEntry
    {
        private readonly Func<object?> _getter;

        private InfoEntry(string title, Func<object?> getter, bool isPrivate) => (Title, _getter, IsPrivate) = (title, getter, isPrivate);

        public string Title { get; }
        public bool IsPrivate { get; }

        /// <summary>What cannot be read says why.</summary>
        public object? Value
        {
            get
            {
                // A text that is no number, for instance, reads "Error (FormatException)".
                try
                {
                    return _getter();
                }
                catch (Exception error)
                {
                    return $"Error ({error.GetType().Name})";
                }
            }
        }

        /// <summary>
        /// The value is fixed when the entry is made. A lambda goes to the overload below and is
        /// run again at each reading of Value.
        /// </summary>
        public static InfoEntry Create(string title, object? value, bool isPrivate = false) => new(title, () => value, isPrivate);
        public static InfoEntry Create(string title, Func<object?> getter, bool isPrivate = false) => new(title, getter, isPrivate);
    }
}
