using System.IO;

namespace Larkmere.Tests.Saving;

/// <summary>Stores of the test's own, and their files.</summary>
public abstract class SaveFixture : GameFixture
{
    protected const string Key = "acorn";

    protected string SaveFile => Path.Combine(DataFolder, "wallet.dat");
    protected string CopyFile => Path.Combine(DataFolder, "copies", "wallet.dat");
    protected string BackupFile => Path.Combine(DataFolder, "wallet.bkp");

    protected static JsonNetDataStorageDirty<Wallet> Open(string key = Key, string id = "wallet") => new(id, key);

    /// <summary>What a new start of the game would find in the file.</summary>
    protected static Wallet Reload(string key = Key, string id = "wallet")
    {
        using var store = new JsonNetDataStorage<Wallet>(id, key, autoLoad: true);
        return store.Data;
    }

    /// <summary>Makes every write of the file fail until the folder is gone again.</summary>
    protected void BlockWrites() => Directory.CreateDirectory(SaveFile + ".tmp");
    protected void AllowWrites() => Directory.Delete(SaveFile + ".tmp");
}
