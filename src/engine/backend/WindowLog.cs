using System;
using System.Collections.Generic;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>Passes on what the window library reports, and ends the program with a clear sentence where no window can open.</summary>
internal static unsafe class WindowLog
{
    /// <summary>OpenGL is missing, too old, or offers no picture of the wanted kind.</summary>
    private static readonly int[] NoGraphics = [65542, 65543, 65545];

    private static readonly Dictionary<string, string> Known = [];

    /// <summary>Name and version of the graphics driver.</summary>
    public static IReadOnlyDictionary<string, string> Facts => Known;

    /// <summary>The last warnings, for the message of what failed because of them.</summary>
    public static string LastWarning { get; private set; } = "";

    public static void Listen()
    {
        Raylib.SetTraceLogCallback(&Receive);
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
    }

    /// <summary>Once the driver has introduced itself, only what went wrong is worth a text.</summary>
    public static void HearWarningsOnly() => Raylib.SetTraceLogLevel(TraceLogLevel.Warning);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Receive(int level, sbyte* format, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((IntPtr)format, (IntPtr)arguments);
        if (level <= (int)TraceLogLevel.Info)
            Remember(message);
        else if (message.StartsWith("GLFW: Failed to initialize", StringComparison.Ordinal))
            EndWithoutWindow();
        else
            Report(level, message);
    }

    /// <summary>The driver introduces itself in lines such as "    > Renderer: name".</summary>
    private static void Remember(string message)
    {
        var text = message.TrimStart(' ', '>');
        var colon = text.IndexOf(':', StringComparison.Ordinal);
        if (message.StartsWith("    > ", StringComparison.Ordinal) && colon > 0)
            Known["Graphics " + text[..colon].ToLowerInvariant()] = text[(colon + 1)..].Trim();
    }

    private static void Report(int level, string message)
    {
        LastWarning = message;
        if (NoGraphics.Any(code => message.StartsWith("GLFW: Error: " + code, StringComparison.Ordinal)))
            EndWithoutWindow();
        if (message.StartsWith("GLFW: Error", StringComparison.Ordinal))
            return;
        EngineLog.Write(level >= (int)TraceLogLevel.Error ? LogKind.Error : LogKind.Warning, message, null, false);
    }

    /// <summary>The library would go on and crash, so there is no way back to the caller.</summary>
    private static void EndWithoutWindow()
    {
        Console.Error.WriteLine($"{GameProgram.Product} cannot open a window: it needs a screen and OpenGL 3.3 or newer. ({LastWarning})");
        Environment.Exit(1);
    }
}
