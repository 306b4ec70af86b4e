using System.IO;

namespace Larkmere.Tests.Modules;

/// <summary>What comes from outside.</summary>
public static class RemoteFile
{
    /// <param name="json">All keys that are delivered, with their values.</param>
    public static void Deliver(string json)
    {
        File.WriteAllText(StandardPaths.GetSavePath("/" + LocalRemoteConfig.FileName), json);
        RemoteConfigFetcher.Fetch();
    }
}
