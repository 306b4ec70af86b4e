namespace Tavu.Modules;

/// <summary>The service that delivers values from outside. Its promises are kept on the main thread, always.</summary>
public interface IRemoteConfigSource
{
    /// <summary>The values that hold since the last activation: texts, most of them JSON, by key.</summary>
    IReadOnlyDictionary<string, string> Values { get; }

    /// <summary>Brings the newest values.</summary>
    /// <param name="cacheExpiration">How old known ones may be; null leaves that to the service.</param>
    Promise<bool> Fetch(TimeSpan? cacheExpiration);

    /// <summary>Lets the fetched values hold. False: nothing is new.</summary>
    Promise<bool> Activate();
}
