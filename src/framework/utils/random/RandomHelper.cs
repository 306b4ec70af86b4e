namespace Tavu.Utils.Helpers.Random;

/// <summary>Turns a random source into decisions. Without a source of its own, a call draws from the global one.</summary>
public static partial class RandomHelper
{
    private static IRandom? _globalRng;
    private static System.Random? _systemRng;

    public static IRandom GlobalRng => _globalRng ??= new EngineRandom();

    private static System.Random SystemRng => _systemRng ??= SystemRandom.NewGenerator();

    /// <summary>Null brings back the engine's source.</summary>
    public static void SetGlobalRng(IRandom? globalRng) => _globalRng = globalRng;

    [ResetStatics]
    private static void ResetSources()
    {
        _globalRng = null;
        _systemRng = null;
    }

    public static long RandomRange(long min, long max) =>
        min + (long)System.Math.Floor(SystemRng.NextDouble() * ((double)max - min));

    public static int RandomRange(int min, int max) => SystemRng.Next(min, max);
}

public static class RandomExtensionMethods
{
    public static IRandom GlobalRNGIfNull(this IRandom? random) => random ?? RandomHelper.GlobalRng;
}
