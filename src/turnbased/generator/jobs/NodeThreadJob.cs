using Tavu.TurnBasedGame.Async;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

/// <summary>One computation of a heavy step, with the inputs as they were when it was made.</summary>
public abstract class NodeThreadJob<TOutput> : ThreadJob where TOutput : class
{
    public TOutput? OutputData { get; private set; }

    protected abstract TOutput Compute();
    protected sealed override void ThreadFunction() => OutputData = Compute();
}
