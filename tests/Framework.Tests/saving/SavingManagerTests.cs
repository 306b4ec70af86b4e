/*
 * Follows a change to a Wallet from SetDirty to the disk, with game time moved on by Host. Change
 * sets Gold to 42 and raises the store's flag, the SavingManager picks the moment to write, and
 * IsSaved has a second store read the file, so the tests judge by the disk and not by memory.
 * Other tests make writes fail or rebuild the folder as a killed game would leave it, to check
 * that stores changed in the same frame are saved together or not at all.
 */
using System.IO;
using Xunit;

namespace Larkmere.Tests.Saving;

/// <summary>When a change reaches the disk.</summary>
public class SavingManagerTests : SaveFixture
{
    private readonly JsonNetDataStorageDirty<Wallet> _store;

    public SavingManagerTests() => _store = Open();

    [Fact]
    public void A_change_is_written_within_a_second_or_so()
    {
        Change(DirtyFlag.WithinOneSecond);
        Host.StepSeconds(0.9f);
        Assert.False(IsSaved);

        // Makes 1.2 seconds in all, past the limit that 0.9 had not reached.
        Host.StepSeconds(0.3f);

        Assert.True(IsSaved);
        Assert.Equal((DirtyFlag.NoChange, SavingTime.None), (_store.DirtyFlag, _store.CurrentSavingTime));
    }

    [Fact]
    public void The_flag_only_rises_until_it_is_saved()
    {
        Change(DirtyFlag.WithinOneSecond);
        Change(DirtyFlag.OnEndOfFrame);
        // A weaker flag after a stronger one must not put the write off: the single frame below
        // has to be enough.
        Change(DirtyFlag.OnApplicationPause);

        Host.Step();

        Assert.True(IsSaved);
    }

    [Fact]
    public void An_urgent_change_is_written_at_once()
    {
        Change(DirtyFlag.Immediate);

        Assert.True(IsSaved);
        Assert.False(_store.IsDirty());
    }

    [Fact]
    public void Signals_and_stores_of_one_frame_both_go_out_at_its_end()
    {
        var told = 0;
        var signal = new Signal();
        signal.AddListener(() => told++);
        Change(DirtyFlag.OnEndOfFrame);
        signal.DispatchOnEOF();

        Host.Step();

        Assert.True(IsSaved);
        Assert.Equal(1, told);
    }

    [Theory]
    [InlineData(DirtyFlag.Manual, false)]
    [InlineData(DirtyFlag.OnApplicationPause, true)]
    [InlineData(DirtyFlag.WithinOneSecond, true)]
    public void A_pause_writes_what_waits(DirtyFlag flag, bool saved)
    {
        Change(flag);
        Host.Pause();
        Host.Step();

        Assert.Equal(saved, IsSaved);
    }

    [Theory]
    [InlineData(DirtyFlag.Manual, false)]
    [InlineData(DirtyFlag.OnApplicationPause, true)]
    [InlineData(DirtyFlag.WithinOneSecond, true)]
    [InlineData(DirtyFlag.OnEndOfFrame, true)]
    public void Leaving_the_game_writes_what_waits(DirtyFlag flag, bool saved)
    {
        // The change comes in the very last moment of the game.
        AGame.RegisterService(new LastMinute(() => Change(flag)));

        // LastMinute marks the store from its pause handler while the game is shutting down, so
        // the last save has to come after that handler has run.
        Restart();

        Assert.Equal(saved, IsSaved);
    }

    [Fact]
    public void A_failing_write_is_tried_again_and_holds_up_nobody()
    {
        var other = Open(id: "other");
        // A folder now stands where the temporary file of wallet.dat would go, so this write fails
        // while that of other.dat is unaffected.
        BlockWrites();
        Host.Expect("Unable to save");
        Change(DirtyFlag.OnEndOfFrame);
        other.Data.Gold = 9;
        other.SetDirty(DirtyFlag.WithinOneSecond);
        Host.StepSeconds(2);
        Assert.True(_store.IsDirty());
        Assert.Equal(9, Reload(id: "other").Gold);

        AllowWrites();
        Host.StepSeconds(12);

        Assert.True(IsSaved);
        Assert.False(_store.IsDirty());
    }

    /// <summary>Whoever is paid must not lose or keep one half of it when the game is killed.</summary>
    [Fact]
    public void What_changes_in_one_frame_reaches_the_disk_as_one()
    {
        var purse = Open(id: "purse");
        purse.Save();
        _store.Save();
        var moments = new List<Dictionary<string, byte[]>>();
        // Copies the folder whenever a store reports a change of its saving time, to see what a
        // kill at that moment would leave.
        purse.OnSavingTimeChangeEvent += (_, _) => moments.Add(ReadFiles());
        _store.OnSavingTimeChangeEvent += (_, _) => moments.Add(ReadFiles());
        purse.Data.Gold = 42;
        purse.SetDirty(DirtyFlag.OnEndOfFrame);
        Change(DirtyFlag.OnEndOfFrame);
        Host.Step();
        Assert.Equal((42, 42), Golds(ReadFiles()));

        Assert.Equal(4, moments.Count);
        // Both files still count as the old 500 at each of these moments, though the last copy
        // already holds the new wallet in wallet.dat.tmp. A temporary file counts once
        // together.txt names its target.
        Assert.All(moments, files => Assert.Equal((500, 500), Golds(files)));
        // Killed when one of the two has taken its place.
        var torn = moments[^1];
        // Plays a kill halfway through the swap: together.txt lists both files, wallet.dat is
        // already replaced and purse.dat is not. Loading must finish the job, give 42 for both and
        // leave no temporary files behind.
        torn["together.txt"] = "purse.dat\nwallet.dat"u8.ToArray();
        Assert.True(torn.Remove("wallet.dat.tmp", out var placed));
        torn["wallet.dat"] = placed;
        Assert.Equal((42, 42), Golds(torn));
        Assert.DoesNotContain(ReadFiles().Keys, name => name.EndsWith(".tmp") || name == "together.txt");
    }

    /// <summary>There was room for the price, but not for the goods.</summary>
    [Theory]
    [InlineData("purse")]
    [InlineData("wallet")]
    [InlineData("together")]
    public void On_a_full_disk_all_changes_of_a_frame_wait(string tooLarge)
    {
        if (!File.Exists("/dev/full"))
            return;
        var purse = Open(id: "purse");
        purse.Save();
        _store.Save();
        // Writing to /dev/full fails for lack of space, so the link makes one chosen step fail:
        // the purse, the wallet or the list that joins them.
        File.CreateSymbolicLink(Path.Combine(DataFolder, tooLarge + (tooLarge == "together" ? ".txt.tmp" : ".dat.tmp")), "/dev/full");
        Host.Expect("the disk is full");
        purse.Data.Gold = 42;
        purse.SetDirty(DirtyFlag.OnApplicationPause);
        Change(DirtyFlag.OnEndOfFrame);
        Host.StepSeconds(2);
        Assert.Equal((true, true, 500, 500), (purse.IsDirty(), _store.IsDirty(), Reload(id: "purse").Gold, Reload().Gold));
        Assert.True(SaveTroubles.TryTake(out var trouble));
        Assert.Equal(SaveTrouble.NotWritten, trouble);

        // The test does not remove the link itself; the retry has to get past it and write both
        // stores.
        Host.StepSeconds(10);
        Assert.Equal((false, false, 42, 42), (purse.IsDirty(), _store.IsDirty(), Reload(id: "purse").Gold, Reload().Gold));
    }

    [Fact]
    public void What_changes_at_the_end_of_a_frame_is_written_with_it()
    {
        var purse = Open(id: "purse");
        purse.SetDirty(DirtyFlag.OnEndOfFrame);
        // This change is made while the end of the frame is already being worked off, and still
        // has to go out in the same Step.
        AGame.AddEOFCallback(() => Change(DirtyFlag.OnEndOfFrame));
        Host.Step();
        Assert.True(IsSaved);
    }

    /// <summary>Else a kill gives back the price and leaves the goods.</summary>
    [Fact]
    public void What_waits_for_a_pause_goes_along_with_what_is_written_before()
    {
        var purse = Open(id: "purse");
        purse.SetDirty(DirtyFlag.OnApplicationPause);
        Host.Step();
        Assert.True(purse.IsDirty());

        Change(DirtyFlag.OnEndOfFrame);
        Host.Step();

        Assert.False(purse.IsDirty());
    }

    [Fact]
    public void An_urgent_write_that_fails_does_not_break_what_the_player_did()
    {
        BlockWrites();
        Host.Expect("Unable to save");

        Change(DirtyFlag.Immediate);
        AllowWrites();
        Host.StepSeconds(2);

        Assert.True(IsSaved);
    }

    [Fact]
    public void A_new_save_object_is_saved_like_the_one_before()
    {
        Change(DirtyFlag.OnEndOfFrame);
        // Puts a new Wallet behind Data. The second Change goes to that one, so saving must be
        // tied to the store's current object.
        _store.ExternalLoadData("{}", overrideExisting: false, disableEncryption: true);
        Host.Step();

        Change(DirtyFlag.OnEndOfFrame);
        Host.Step();

        Assert.True(IsSaved);
    }

    [Fact]
    public void A_deleted_or_disposed_store_is_not_written_again()
    {
        Change(DirtyFlag.WithinOneSecond);
        // The write that was waiting must be dropped, or it would bring the deleted file back.
        _store.DeleteData();
        var disposed = Open(id: "other");
        disposed.SetDirty(DirtyFlag.WithinOneSecond);
        disposed.Dispose();

        Host.StepSeconds(2);

        Assert.False(ADataStorage.Exists("wallet", "dat"));
        Assert.False(ADataStorage.Exists("other", "dat"));
        Assert.False(disposed.Save());
    }

    [Fact]
    public void The_manager_is_there_as_long_as_a_store_is()
    {
        Assert.Same(_store, Assert.Single(AGame.Service<SavingManager>().DataStorages));

        _store.Dispose();
        Assert.False(AGame.IsServiceRegistered<SavingManager>());

        Open();
        Assert.True(AGame.IsServiceRegistered<SavingManager>());
    }

    private Dictionary<string, byte[]> ReadFiles() => Directory.GetFiles(DataFolder).ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);

    /// <summary>What a game finds that starts with these files.</summary>
    private (int, int) Golds(Dictionary<string, byte[]> files)
    {
        // Empties the folder first, so what Reload finds comes from the given files alone. This
        // replaces the live save files, and loading may change them again. The result has the
        // wallet first and the purse second.
        foreach (var file in Directory.GetFiles(DataFolder))
            File.Delete(file);
        foreach (var (name, bytes) in files)
            File.WriteAllBytes(Path.Combine(DataFolder, name), bytes);
        return (Reload().Gold, Reload(id: "purse").Gold);
    }

    /// <summary>
    /// A new Wallet has 500, so 42 in this file shows that the change has arrived.
    /// </summary>
    private bool IsSaved => ADataStorage.Exists("wallet", "dat") && Reload().Gold == 42;

    private void Change(DirtyFlag flag)
    {
        _store.Data.Gold = 42;
        _store.SetDirty(flag);
    }

    private sealed class LastMinute(Action act) : IApplicationPauseHandler
    {
        public void OnApplicationPause(bool paused) => act();
    }
}
