/*
 * Builds a new dictionary of texts about system, processor, memory, screen and battery on each
 * call and keeps nothing between calls. Collect first fills in the entries that need no window,
 * then lets AddBattery add its own, and asks for graphics only when the host is a WindowHost.
 * ReadLine turns a missing or unreadable file into null, which its callers answer with a fallback
 * or by leaving the entry out.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.InteropServices;
using Engine.Backend;
using Engine.Hosting;

namespace Engine;

/// <summary>Describes the machine for reports of faults. What cannot be told is left out.</summary>
internal static class DeviceFacts
{
    private const string BatteryFolder = "/sys/class/power_supply";

    public static IReadOnlyDictionary<string, string> Collect()
    {
        // Memory is given in whole MiB: the shift by 20 bits turns 8589934592 bytes into 8192.
        // Without a window the DPI reads 0.
        var facts = new Dictionary<string, string>
        {
            ["Operating System"] = RuntimeInformation.OSDescription,
            ["Device Name"] = Environment.MachineName,
            ["Device Type"] = "Desktop",
            ["Device Model"] = ReadLine("/sys/class/dmi/id/product_name") ?? RuntimeInformation.OSArchitecture.ToString(),
            ["CPU Type"] = CpuName() ?? RuntimeInformation.ProcessArchitecture.ToString(),
            ["CPU Count"] = $"{Environment.ProcessorCount}",
            ["System Memory"] = $"{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20}",
            ["Runtime"] = RuntimeInformation.FrameworkDescription,
            ["Resolution"] = $"{Device.ScreenWidth}x{Device.ScreenHeight}",
            ["DPI"] = $"{Device.Dpi:0}",
        };
        AddBattery(facts);
        if (Host.Current is WindowHost)
        {
            // The indexer replaces an entry of the same name, where Add would throw.
            foreach (var (name, value) in Window.GraphicsFacts)
                facts[name] = value;
            GraphicsLimits.AddTo(facts);
        }
        return facts;
    }

    /// <summary>
    /// Splits at the first colon only, so a name that contains colons stays whole; null without
    /// such a line, and Collect then names the architecture.
    /// </summary>
    private static string? CpuName() => File.Exists("/proc/cpuinfo")
        ? File.ReadLines("/proc/cpuinfo").FirstOrDefault(l => l.StartsWith("model name"))?.Split(':', 2)[1].Trim()
        : Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER");

    private static void AddBattery(Dictionary<string, string> facts)
    {
        if (!Directory.Exists(BatteryFolder))
            return;
        foreach (var battery in Directory.EnumerateDirectories(BatteryFolder, "BAT*"))
        {
            // A battery without a readable status is passed over; the first one that has it ends
            // the search.
            if (ReadLine(Path.Combine(battery, "status")) is not { } status)
                continue;
            facts["Battery Status"] = status;
            // A capacity of 57 becomes 0.57. TryParse refuses null, so an unreadable capacity
            // leaves only the status.
            if (int.TryParse(ReadLine(Path.Combine(battery, "capacity")), out var percent))
                facts["Battery Level"] = $"{percent / 100f}";
            return;
        }
    }

    /// <summary>
    /// The file is read lazily, so the first line must be taken inside the try for its errors to be
    /// caught.
    /// </summary>
    private static string? ReadLine(string file)
    {
        try
        {
            return File.Exists(file) ? File.ReadLines(file).FirstOrDefault()?.Trim() : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
