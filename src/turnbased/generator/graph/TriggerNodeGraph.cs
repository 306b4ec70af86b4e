using Engine.Graphs;

namespace Tavu.EditorUtils.NodeEditor;

/// <summary>A graph that computes anew only what a change reaches. Every change gets a stamp one higher than the last.</summary>
public class TriggerNodeGraph : NodeGraph
{
    /// <summary>Heavy steps compute on threads of their own.</summary>
    [Authored] public bool AsyncProcessing { get; set; }

    public int NodeStateStamp { get; private set; } = 1;

    /// <summary>A new stamp is on its way to the nodes.</summary>
    public bool UpdatingStamp { get; private set; }

    /// <summary>Computes the node and all behind it anew. Gives the new stamp, or -1 while another one is on its way.</summary>
    public int InvalidateAndUpdate(TriggerNode invalidatedNode)
    {
        if (!UpdatingStamp)
            return InvalidateAndTriggerNodes(invalidatedNode);
        Debug.LogError("[TriggerNodeGraph] Stamp is currently being updated - new stamp can be created after previous update ends! (in InvalidateAndUpdate)", this);
        return -1;
    }

    /// <summary>Makes several nodes anew at once: what lies behind two of them sees only the new state of both.</summary>
    public int InvalidateAndTriggerNodes(params ReadOnlySpan<TriggerNode> invalidatedNodes)
    {
        var stamp = InvalidateNodes(invalidatedNodes);
        foreach (var node in invalidatedNodes)
            node.ValidateData();
        return stamp;
    }

    /// <summary>What lies behind the nodes is computed when somebody asks for it.</summary>
    public int InvalidateNodes(params ReadOnlySpan<TriggerNode> invalidatedNodes)
    {
        var stamp = ++NodeStateStamp;
        UpdatingStamp = true;
        try
        {
            foreach (var node in invalidatedNodes)
                node.SetNodeStampAndPropagate(stamp);
        }
        finally
        {
            UpdatingStamp = false;
        }
        return stamp;
    }

    /// <summary>Forgets all that was computed. Gives the new stamp, or -1 while another one is on its way.</summary>
    public int ClearAndInvalidateAll()
    {
        if (UpdatingStamp)
        {
            Debug.LogError("[TriggerNodeGraph] Stamp is currently being updated - new stamp can be created after previous update ends! (in ClearAndInvalidateAll)", this);
            return -1;
        }
        NodeStateStamp++;
        foreach (var node in Nodes.OfType<TriggerNode>())
        {
            node.Clear();
            node.SetNodeStamp(NodeStateStamp);
        }
        return NodeStateStamp;
    }

    /// <summary>A step has finished on another thread, and those behind it have been told.</summary>
    public virtual void OnJobComplete(Exception? error) { }

    public void UpdateAllNodes()
    {
        foreach (var node in Nodes.OfType<TriggerNode>())
            node.ValidateData();
    }

    /// <summary>What other threads still compute reaches nobody.</summary>
    protected override void WhenDestroyed()
    {
        foreach (var node in Nodes.OfType<TriggerNode>())
            node.Clear();
        base.WhenDestroyed();
    }
}
