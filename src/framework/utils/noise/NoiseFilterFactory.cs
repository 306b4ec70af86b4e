/*
 * Picks the filter by the runtime type of the settings. Missing settings or a type without a case
 * give null, which callers must handle.
 */
namespace Tavu.NoiseGen;

public static class NoiseFilterFactory
{
    public static INoiseFilter? CreateNoiseFilter(ABaseNoiseSettings? settings) =>
        settings == null ? null : CreateNoiseFilter(settings, settings.Seed);

    public static INoiseFilter? CreateNoiseFilter(ABaseNoiseSettings? settings, int seed) => settings switch
    {
        SimpleNoiseSettings simple => new SimpleNoiseFilter(simple, seed),
        RigidNoiseSettings rigid => new RigidNoiseFilter(rigid, seed),
        _ => null,
    };
}
