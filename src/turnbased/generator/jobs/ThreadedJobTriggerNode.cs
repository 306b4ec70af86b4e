using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>
/// A heavy step. In an asynchronous graph it computes on a thread of its own, while only the main thread touches the
/// nodes: results arrive there one after the other, and a run whose inputs have changed since is dropped.
/// </summary>
public abstract class ThreadedJobTriggerNode<TResult> : TexturePreviewTriggerNode<TResult> where TResult : class
{
    private NodeThreadJob<TResult>? _nodeThreadJob;

    public override bool IsComputing => _nodeThreadJob != null;

    public override bool UpdateData(string outputPort)
    {
        if (IsDataValid())
            return true;
        DropJob();
        if (GetNewNodeThreadJob() is not { } job)
            return false;

        if (CastTriggerNodeGraph() is { AsyncProcessing: true })
        {
            var nodeStamp = NodeStamp;
            _nodeThreadJob = job;
            job.OnJobDone += _ => AGame.CallOnMainThread(() => OnNodeThreadJobComplete(job, nodeStamp));
            job.Start();
            return false;
        }
        job.StartSynchronously();
        (Result, DataStamp) = (job.OutputData, NodeStamp);
        return true;
    }

    public override void Clear()
    {
        base.Clear();
        DropJob();
    }

    /// <summary>The work for the present inputs; null while one is missing.</summary>
    protected abstract NodeThreadJob<TResult>? GetNewNodeThreadJob();

    private void OnNodeThreadJobComplete(NodeThreadJob<TResult> job, int nodeStamp)
    {
        if (job != _nodeThreadJob)
            return;
        _nodeThreadJob = null;
        var error = job.Error;
        if (error == null)
        {
            (Result, DataStamp) = (job.OutputData, nodeStamp);
            try
            {
                // Starts again if the node was invalidated meanwhile.
                ValidateData();
            }
            catch (Exception e)
            {
                Debug.LogException(error = e);
            }
        }
        CastTriggerNodeGraph()?.OnJobComplete(error);
    }

    private void DropJob()
    {
        _nodeThreadJob?.Dispose();
        _nodeThreadJob = null;
    }
}
