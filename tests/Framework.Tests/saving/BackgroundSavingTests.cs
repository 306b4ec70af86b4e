/*
 * Checks saving and loading on background threads: what a save contains, who may start one, and
 * what happens on failure, on dispose and on quitting. SlowStore holds a write open through a
 * hook, so that a test can act in the middle of it. Callbacks set a flag that the test reads with
 * Volatile.Read, because another thread may have written it. Some tests wait by spinning, others
 * by stepping the host, which also lets timed saves run.
 */
using System.IO;
using System.Threading;
using Xunit;

namespace Larkmere.Tests.Saving;

public class BackgroundSavingTests : SaveFixture
{
    /// <summary>A store on a disk that takes its time.</summary>
    private sealed class SlowStore(Action whenWriting) : JsonNetDataStorageDirty<Wallet>("wallet", Key)
    {
        /// <summary>
        /// The hook comes before the write, so the file stays untouched until the hook returns.
        /// </summary>
        protected override void SaveData(string data)
        {
            whenWriting();
            base.SaveData(data);
        }
    }

    [Fact]
    public void A_save_holds_one_moment_and_what_changes_while_it_is_written_is_saved_later()
    {
        using var changed = new ManualResetEventSlim();
        // The writing thread stops here until the event is set.
        var store = new SlowStore(changed.Wait);
        store.Data.Gold = 1;
        store.SetDirty(DirtyFlag.Manual);
        var ended = false;
        Assert.True(store.SaveAsync(_ => ended = true));

        // The save above must have taken its text already, since the file is expected to hold 1
        // and not this 2.
        store.Data.Gold = 2;
        store.SetDirty(DirtyFlag.WithinOneSecond);
        changed.Set();
        // Waits without stepping the host, so the save due within a second does not replace the
        // file before it is checked.
        Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref ended), 5000));
        Assert.Equal(1, Reload().Gold);
        Host.StepSeconds(2);

        Assert.Equal(2, Reload().Gold);
    }

    [Fact]
    public void Only_one_thread_works_for_a_store()
    {
        using var goOn = new ManualResetEventSlim();
        var store = new SlowStore(goOn.Wait);
        Assert.True(store.SaveAsync());
        store.SetDirty(DirtyFlag.Manual);
        Assert.False(store.SaveAsync());
        // The refused save leaves the mark in place, so the request is not lost.
        Assert.Equal(DirtyFlag.Manual, store.DirtyFlag);
        Assert.False(store.LoadAsync());
        goOn.Set();

        var ended = false;
        // Asks again until the first thread has let go of the store. The call that returns true
        // has also started the second save.
        Assert.True(SpinWait.SpinUntil(() => store.SaveAsync(_ => ended = true), 5000));
        // The event must outlive the second write, which waits on it too; it is already set and
        // lets that write through.
        Assert.True(Host.StepUntil(() => Volatile.Read(ref ended)));
    }

    [Fact]
    public void A_background_save_that_fails_is_tried_again()
    {
        var store = Open();
        BlockWrites();
        Host.Expect(".tmp");
        store.Data.Gold = 42;
        store.SetDirty(DirtyFlag.Manual);
        var ended = false;
        store.SaveAsync(_ => ended = true);
        // The callback comes after a failed save as well, so it does not prove that anything was
        // written.
        Assert.True(Host.StepUntil(() => Volatile.Read(ref ended)));
        AllowWrites();

        Host.StepSeconds(12);

        Assert.Equal(42, Reload().Gold);
    }

    [Fact]
    public void What_was_asked_to_be_saved_is_saved_before_the_store_ends()
    {
        var store = Open();
        store.Data.Gold = 42;
        store.SaveAsync();
        // Dispose follows at once, so it has to see the running save through to its end.
        store.Dispose();

        Assert.Equal(42, Reload().Gold);
    }

    [Fact]
    public void Leaving_the_game_waits_for_what_a_thread_still_writes()
    {
        var store = new SlowStore(() => Thread.Sleep(100));
        store.SaveAsync();
        var wasSaved = false;
        // The file is looked for while the game quits; a quit that did not wait for the slow write
        // would find none.
        AGame.RegisterService(new LastWord(() => wasSaved = File.Exists(SaveFile)));

        Restart();

        Assert.True(wasSaved);
    }

    /// <summary>Comes after the saving, and before the content goes.</summary>
    private sealed class LastWord(Action act) : IApplicationQuitHandler
    {
        public void OnApplicationQuit() => act();
    }

    [Fact]
    public void A_file_that_another_program_holds_is_never_written_over()
    {
        Open().Save();
        var whole = File.ReadAllText(SaveFile);
        using var store = new JsonNetDataStorage<Wallet>("wallet", Key, autoLoad: false);
        // With the save and its copy both held, the load has nothing to read and cannot tell what
        // the player owns.
        using (new FileStream(SaveFile, FileMode.Open, FileAccess.Read, FileShare.None))
        using (new FileStream(CopyFile, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Host.Expect("being used by another process");
            Load();
            Assert.True(store.IsUnread);
        }
        // Both files are free again, but the store still has not read them. Saving now would put
        // defaults over a good save, so it throws until a load succeeds.
        Assert.Throws<IOException>(() => store.Save());
        Assert.Equal(whole, File.ReadAllText(SaveFile));

        Load();
        store.Data.Gold = 42;
        store.Save();
        Assert.Equal(42, Reload().Gold);

        void Load()
        {
            var ended = false;
            store.LoadAsync(_ => ended = true);
            Assert.True(Host.StepUntil(() => Volatile.Read(ref ended)));
        }
    }

    [Fact]
    public void A_file_that_another_program_holds_for_a_moment_is_waited_for()
    {
        Open().Save();
        var file = new FileStream(SaveFile, FileMode.Open, FileAccess.Read, FileShare.None);
        var other = new Thread(() =>
        {
            Thread.Sleep(100);
            file.Dispose();
        });
        other.Start();

        // The file is still held when this starts, so the load has to try again until the other
        // thread lets go.
        Assert.Equal(500, Reload().Gold);
        other.Join();
    }

    [Fact]
    public void Stores_load_one_after_another_and_have_a_file_then()
    {
        var finished = new List<string>();
        var stores = new[] { "a", "b", "c" }.Select(id => new JsonNetDataStorage<Wallet>(id, Key, autoLoad: false)).ToList();
        foreach (var store in stores)
            LoadingUtility.Load(store, () =>
            {
                lock (finished)
                    finished.Add(store.SaveID + ADataStorage.Exists(store.SaveID, "dat"));
                // A failing callback must not stop the queue: b and c still have to load after a
                // has thrown.
                throw new InvalidOperationException("a callback failed");
            });
        Host.Expect("a callback failed");

        Assert.True(Host.StepUntil(() => LoadingUtility.NumProcessesRunning == 0));

        // None of the stores had a file before, so "True" shows that loading wrote one before the
        // callback ran.
        Assert.Equal(["aTrue", "bTrue", "cTrue"], finished);
        LoadingUtility.Load(stores[0]);
        Assert.True(Host.StepUntil(() => LoadingUtility.NumProcessesRunning == 0));
    }
}
