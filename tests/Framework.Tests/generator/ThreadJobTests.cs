/*
 * Checks work that runs on a thread of its own and values that arrive late. Work wraps a delegate
 * as a job, so that each test can decide what happens on the thread. OnJobDone is raised without
 * any call to Update, whereas OnJobDoneOnMainThread waits until somebody calls it. As threads end
 * when they like, the tests wait for a condition through WaitUntil before they assert.
 */
using System.Threading;
using Tavu.TurnBasedGame.Async;
using Xunit;

namespace Larkmere.Tests.Generator;

public class ThreadJobTests : HostFixture
{
    private sealed class Work(Action work) : ThreadJob
    {
        protected override void ThreadFunction() => work();
    }

    /// <summary>
    /// Gives up after 5 seconds, so a job that hangs fails its test and does not block the run.
    /// </summary>
    private static void WaitUntil(Func<bool> test) => Assert.True(SpinWait.SpinUntil(test, 5000));

    [Fact]
    public void Work_ends_on_its_own_thread_and_is_told_to_the_main_one()
    {
        var thread = 0;
        var told = 0;
        var job = new Work(() => thread = Environment.CurrentManagedThreadId);
        job.OnJobDoneOnMainThread += _ => told = Environment.CurrentManagedThreadId;
        Assert.False(job.Update());

        job.Start();
        WaitUntil(() => job.IsDone);

        Assert.NotEqual(Environment.CurrentManagedThreadId, thread);
        // Update raises the main thread's event on the thread that calls it, and goes on returning
        // true once the job is over.
        Assert.True(job.Update() && job.Update());
        Assert.Equal(Environment.CurrentManagedThreadId, told);
        Assert.False(job.IsRunning);
    }

    [Fact]
    public void Work_that_was_aborted_or_started_anew_reports_only_once()
    {
        using var gate = new SemaphoreSlim(0);
        var (begun, done) = (0, 0);
        var job = new Work(() =>
        {
            Interlocked.Increment(ref begun);
            // Each thread is held here, so that all three runs are under way at the same time
            // before any can end.
            gate.Wait();
        });
        job.OnJobDone += _ => Interlocked.Increment(ref done);

        job.Start();
        // Aborting drops the run but does not stop its thread, which still counts itself in begun
        // and waits at the gate.
        job.Abort();
        Assert.False(job.IsRunning || job.IsDone);
        job.Start();
        // Starting again while a run is under way replaces it, so of the three runs the last is
        // the one that may report.
        job.Start();
        WaitUntil(() => Volatile.Read(ref begun) == 3);
        gate.Release(3);
        WaitUntil(() => job.IsDone);

        // Leaves the two dropped threads some time to report wrongly before the count is read.
        Thread.Sleep(20);
        Assert.Equal(1, done);
    }

    [Fact]
    public void Work_that_fails_on_its_thread_is_logged_and_over()
    {
        Host.Expect("no more wood");
        var job = new Work(() => throw new InvalidOperationException("no more wood"));
        job.Start();
        WaitUntil(() => job.IsDone);
        Assert.Equal("no more wood", job.Error!.Message);
        // On the calling thread the exception reaches the caller, where a run on its own thread
        // keeps it in Error.
        Assert.Throws<InvalidOperationException>(job.StartSynchronously);
    }

    [Fact]
    public void Who_fails_when_told_of_the_end_does_not_end_the_game()
    {
        Host.Expect("no more carts");
        var job = new Work(() => { });
        job.OnJobDone += _ => throw new InvalidOperationException("no more carts");

        job.Start();

        // Waits for the log entry itself, as the job may be done before its listener has failed.
        // Uncaught on that thread, the exception would end the process.
        WaitUntil(() => Host.Log.Any(entry => entry.Message.Contains("no more carts")));
    }

    [Fact]
    public void A_late_value_is_told_to_all_who_wait()
    {
        var heard = new List<string>();
        var data = new AsyncData<string>();
        // Kept in a variable because the same delegate has to be handed to DisableWait later.
        DataAvailable always = () => heard.Add("always " + data.Value);
        data.WaitForData(() => heard.Add("once " + data.Value), once: true);
        data.WaitForData(always, once: false);

        data.SetVersionedValue("a", 3);
        // The value is already there, so this one is called at once, before "b" is set.
        data.WaitForData(() => heard.Add("late " + data.Value), once: true);
        data.Value = "b";
        data.DisableWait(always);
        data.Value = "c";

        Assert.Equal(["once a", "always a", "late a", "always b"], heard);
        // Setting Value leaves the version as SetVersionedValue put it.
        Assert.Equal(3, data.Version);
    }
}
