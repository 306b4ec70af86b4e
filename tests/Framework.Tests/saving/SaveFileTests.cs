/*
 * Puts stores to work on real files in a data folder: a test saves, then damages, blocks or holds
 * a file, and a fresh store shows what is left. Three files matter for each store: the save, its
 * copy, which steps in when the save is bad, and the backup, which keeps damaged content before it
 * is overwritten. A test that wants damage to be noticed therefore has to leave no good copy.
 * Later tests cover the folder itself: ids that lead out of it, its lock and its troubles.
 */
using System.IO;
using System.Threading.Tasks;
using Xunit;

namespace Larkmere.Tests.Saving;

/// <summary>A save must survive whatever happens to its file.</summary>
public class SaveFileTests : SaveFixture
{
    [Fact]
    public void A_saved_wallet_comes_back_after_a_restart()
    {
        var store = Open();
        store.Data.Gold = 42;
        // The list is declared for coins, so the year survives only if the save notes the actual
        // type of the entry.
        store.Data.Coins.Add(new OldCoin { Worth = 2, Year = 1311 });
        store.Save();
        Restart();

        var wallet = Open().Data;

        // The first store had counted one load before it saved; a count carried over in the file
        // would give 2 here.
        Assert.Equal((42, 1), (wallet.Gold, wallet.TimesLoaded));
        Assert.Equal(1311, Assert.IsType<OldCoin>(Assert.Single(wallet.Coins)).Year);
    }

    [Fact]
    public void A_file_is_locked_to_its_store_and_shows_nothing()
    {
        Open().Save();
        // Without a key the store writes plain JSON, which is the counterpart to the locked file.
        using var open = new JsonNetDataStorage<Wallet>("open", null, autoLoad: true);
        open.Save();

        var locked = File.ReadAllText(SaveFile);
        // The cipher works in blocks of 16 bytes, so whole blocks are expected once the Base64 is
        // undone.
        Assert.Equal(0, Convert.FromBase64String(locked).Length % 16);
        Assert.DoesNotContain("\n", locked);
        Assert.StartsWith("{\"Gold\":500,", File.ReadAllText(Path.Combine(DataFolder, "open.dat")));
    }

    [Fact]
    public void Without_a_file_a_store_starts_with_its_defaults()
    {
        var store = Open();

        Assert.False(store.SaveFileExists);
        // The load hook runs even when there was no file to read, after the defaults were written
        // once.
        Assert.Equal((500, 1, 1), (store.Data.Gold, store.Data.DefaultsWritten, store.Data.TimesLoaded));
    }

    [Theory]
    [InlineData("", "is null or empty")]
    [InlineData("{\"Gold\":7}", "Unable to Decrypt")]
    [InlineData("bm90IG91cnM=", "Unable to Decrypt")]
    [InlineData("\0\0\0\0", "Unable to Decrypt")]
    public void A_foreign_file_is_kept_as_a_backup_and_the_game_goes_on(string content, string error)
    {
        File.WriteAllText(SaveFile, content);
        Host.Expect(error);

        var store = Open();
        Assert.Equal(500, store.Data.Gold);
        // This overwrites the foreign file, so its content must be in the backup by now.
        store.Save();

        Assert.Equal(content, File.ReadAllText(BackupFile));
        Assert.Equal(500, Reload().Gold);
    }

    /// <summary>
    /// The place is a fraction of the length of the file. A letter replaces the one at that place;
    /// null cuts the file off there.
    /// </summary>
    [Theory]
    [InlineData(0.5, 'A')]
    [InlineData(0.5, '?')]
    [InlineData(0.5, null)]
    [InlineData(0.95, 'A')]
    public void What_stands_before_a_damage_is_read_and_the_file_is_kept(double place, char? letter)
    {
        var store = Open();
        store.Data.Gold = 42;
        // Gold stands first in the text, and the long name pushes the middle of the file well
        // behind it.
        store.Data.Owner = new string('ä', 40);
        store.Save();
        var whole = File.ReadAllText(SaveFile);
        var at = (int)(whole.Length * place);
        // Putting in the same letter would damage nothing, so another one is taken.
        if (letter == whole[at])
            letter = 'B';
        var damaged = whole[..at] + letter + (letter == null ? "" : whole[(at + 1)..]);
        File.WriteAllText(SaveFile, damaged);
        // A good copy would step in and hide the damage.
        File.WriteAllText(CopyFile, damaged);
        Host.Expect("");

        using var again = new JsonNetDataStorage<Wallet>("wallet", Key, autoLoad: true);

        Assert.True(again.WasDamaged);
        Assert.Equal(42, again.Data.Gold);
        Assert.Equal(damaged, File.ReadAllText(BackupFile));
    }

    [Fact]
    public void Each_damaged_file_is_kept_once()
    {
        Host.Expect("Unable to Decrypt");
        // The repeated "second" is already in a backup and must not make a third one.
        foreach (var content in new[] { "first", "second", "second" })
        {
            File.WriteAllText(SaveFile, content);
            Reload();
        }

        Assert.Equal("first", File.ReadAllText(BackupFile));
        Assert.Equal("second", File.ReadAllText(Path.Combine(DataFolder, "wallet.1.bkp")));
        Assert.Equal(2, Directory.GetFiles(DataFolder, "*.bkp").Length);
    }

    [Fact]
    public void A_backup_that_fails_stops_no_start_but_the_file_stays_until_there_is_one()
    {
        File.WriteAllText(SaveFile, "damaged");
        // A folder under the name of the temporary file makes writing the backup fail.
        Directory.CreateDirectory(BackupFile + ".tmp");
        Host.Expect("Unable to Decrypt");
        var store = Open();
        Assert.Equal(500, store.Data.Gold);
        // The damaged file is still the only one with its content, so the store refuses to write
        // over it.
        Assert.Throws<IOException>(() => store.Save());
        Assert.Equal("damaged", File.ReadAllText(SaveFile));

        Directory.Delete(BackupFile + ".tmp");
        // With the obstacle gone, the same call first makes the backup and then saves.
        store.Save();

        Assert.Equal("damaged", File.ReadAllText(BackupFile));
        Assert.Equal(500, Reload().Gold);
    }

    [Fact]
    public void While_the_id_of_the_device_is_unknown_nothing_is_saved()
    {
        Open().Save();
        var whole = File.ReadAllText(SaveFile);
        // A restart makes the game read the id again instead of using one it already knows.
        Restart();
        Host.Expect("The id of this device is unknown");
        var places = new[] { "device.id", "device/copy.id" }.Select(place => Path.Combine(DataFolder, place));
        // ToList opens the files right here; the bare query would not hold anything until it was
        // enumerated.
        var held = places.Select(place => new FileStream(place, FileMode.Open, FileAccess.Read, FileShare.None)).ToList();
        using var store = new JsonNetDataStorage<Wallet>("wallet", Key, autoLoad: false);
        Assert.Throws<IOException>(() => store.Load(true));
        // The id is part of the password. A save without it could not be opened later and would
        // replace one that can.
        Assert.Throws<IOException>(() => store.Save());

        held.ForEach(file => file.Dispose());

        Assert.Equal(whole, File.ReadAllText(SaveFile));
        store.Load(true);
        Assert.True(store.Save());
        Assert.Equal(500, Reload().Gold);
    }

    /// <summary>
    /// The second id goes one folder down and two up, so it ends outside just like the first.
    /// Opening, deleting and writing each have to refuse it.
    /// </summary>
    [Theory]
    [InlineData("../wallet")]
    [InlineData("Act/../../wallet")]
    public void No_save_id_leads_out_of_the_save_folder(string id)
    {
        Assert.Throws<ArgumentException>(() => Open(id: id));
        Assert.Throws<ArgumentException>(() => ADataStorage.DeleteSaveFile(id, "dat"));
        Assert.Throws<ArgumentException>(() => DataStorageUtils.SaveData("/" + id, false, ""));
    }

    [Fact]
    public void Only_one_game_at_a_time_has_the_save_folder()
    {
        using (SaveFolderLock.TryTake(DataFolder, out _))
            AssertTrouble(SaveFolderTrouble.Kinds.InUse, DataFolder);
        // Leaving the using block gave the folder back, so it can be taken again.
        using var next = SaveFolderLock.TryTake(DataFolder, out _);
        Assert.NotNull(next);
    }

    [Fact]
    public async Task Who_closes_the_game_and_opens_it_at_once_waits_for_the_first_to_leave()
    {
        var first = SaveFolderLock.TryTake(DataFolder, out _)!;
        var next = Task.Run(() => SaveFolderLock.TryTake(DataFolder, out _, patience: 30));
        // Gives the second taker time to run into the lock, so that it really has to wait.
        await Task.Delay(100);
        first.Dispose();
        using var taken = await next;
        Assert.NotNull(taken);
    }

    [Fact]
    public void A_game_that_could_not_keep_what_is_won_says_why_and_where()
    {
        Open().Save();
        // With save and copy both held nothing can be read, and the trouble names the save file
        // rather than the folder.
        using (new FileStream(SaveFile, FileMode.Open, FileAccess.Read, FileShare.None))
        using (new FileStream(CopyFile, FileMode.Open, FileAccess.Read, FileShare.None))
            AssertTrouble(SaveFolderTrouble.Kinds.Unreadable, DataFolder, SaveFile);
        // A file stands where the folder should be.
        AssertTrouble(SaveFolderTrouble.Kinds.NotWritable, SaveFile);
        // A relative path is not accepted as a folder.
        AssertTrouble(SaveFolderTrouble.Kinds.NoFolder, ".local/share/Larkmere");
    }

    /// <summary>
    /// Expects no lock and exactly this trouble. The place is the folder itself unless another one
    /// is given.
    /// </summary>
    private static void AssertTrouble(SaveFolderTrouble.Kinds kind, string folder, string? place = null)
    {
        Assert.Null(SaveFolderLock.TryTake(folder, out var trouble));
        Assert.Equal(new SaveFolderTrouble(kind, place ?? folder), trouble);
    }

    /// <summary>
    /// One text ends inside the owner's name, the other has an object where the name belongs. Gold
    /// comes before both faults and is kept, while the owner falls back to the default.
    /// </summary>
    [Theory]
    [InlineData("{\"Gold\":7,\"Owner\":\"Ma")]
    [InlineData("{\"Gold\":7,\"Owner\":{},\"Coins\":[]}")]
    public void What_can_still_be_read_of_a_damaged_text_stays(string text)
    {
        Host.Expect("Failed to deserialize");
        Host.Expect("Json");
        Host.Expect("Unterminated string");
        Host.Expect("Owner");
        WriteLocked(text);

        var wallet = Reload();

        Assert.Equal((7, "Keeper"), (wallet.Gold, wallet.Owner));
        Assert.True(File.Exists(BackupFile));
        // What is locked in the file must not stand open in the log.
        Assert.DoesNotContain(Host.Log, entry => entry.Message.Contains("\"Gold\":7"));
    }

    [Fact]
    public void A_game_killed_while_it_writes_has_its_last_save()
    {
        var store = Open();
        store.Data.Gold = 42;
        store.Save();
        // Stands for a write that was cut short: loading must ignore the temporary file, and the
        // next save has to replace it and leave none behind.
        File.WriteAllText(SaveFile + ".tmp", "half a fil");

        Assert.Equal(42, Reload().Gold);
        store.Data.Gold = 43;
        store.Save();
        Assert.Equal(43, Reload().Gold);
        Assert.False(File.Exists(SaveFile + ".tmp"));
    }

    [Fact]
    public void A_failing_write_leaves_the_last_save_as_it_was()
    {
        var store = Open();
        store.Save();
        store.Data.Gold = 42;
        BlockWrites();

        Assert.ThrowsAny<Exception>(() => store.Save());

        // The 42 was only in memory; the file still holds the 500 of the save before.
        Assert.Equal(500, Reload().Gold);
    }

    [Fact]
    public void Map_and_fog_of_one_match_have_backups_of_their_own()
    {
        Host.Expect("Unable to Decrypt");
        // Both stores share the id, so a backup named by the id alone would mix up their contents.
        foreach (var extension in new[] { "map", "fog" })
        {
            File.WriteAllText(Path.Combine(DataFolder, "match." + extension), extension);
            using var store = new JsonNetDataStorage<Wallet>("match", Key, autoLoad: true, extension);
        }

        Assert.Equal("map", File.ReadAllText(Path.Combine(DataFolder, "match.bkp")));
        Assert.Equal("fog", File.ReadAllText(Path.Combine(DataFolder, "match.fog.bkp")));
    }

    [Fact]
    public void A_save_id_may_name_a_folder()
    {
        Open(id: "Act/3").Save();

        Assert.True(ADataStorage.Exists("Act/3", "dat"));
        // The names come without their folder but with the extension. A folder that does not exist
        // gives null, not an empty list.
        Assert.Equal(["3.dat"], DataStorageUtils.GetAvailableSaveFiles("/Act")!);
        ADataStorage.DeleteSaveFile("Act/3", "dat");
        Assert.False(ADataStorage.Exists("Act/3", "dat"));
        Assert.Null(DataStorageUtils.GetAvailableSaveFiles("/Elsewhere"));
    }

    [Fact]
    public void One_text_can_be_read_without_loading_the_store()
    {
        var store = Open();
        store.Data.Owner = "Mara";
        store.Save();

        Assert.Equal("Mara", store.PreloadStringValue("Owner"));
        // Gold is there but is a number, and for anything but text the result is null.
        Assert.Null(store.PreloadStringValue("Gold"));
        Assert.True(store.DirectLoad(out var text));
        Assert.Contains("Mara", text);
    }

    [Fact]
    public void A_plain_store_saves_and_loads_too()
    {
        using var store = new JSDataStorage<Wallet>("plain", Key);
        store.Data.Gold = 42;
        Assert.True(store.Data.Save());

        using var again = new JSDataStorage<Wallet>("plain", Key);
        Assert.Equal(42, again.Data.Gold);
        // This kind of store saves on the calling thread only and refuses the background call.
        Assert.Throws<NotSupportedException>(() => again.SaveAsync());
    }

    private static void WriteLocked(string text)
    {
        // Password and salt must be put together just as the store does it. Otherwise the file
        // could not be decrypted at all, and the test would never reach the damaged JSON inside.
        using var crypt = new Crypt(DataStorageUtils.AddStrings(Device.Id, Key), DataStorageUtils.Salt);
        File.WriteAllText(ADataStorage.GetFilePath("wallet", "dat"), crypt.Encrypt(text));
    }
}
