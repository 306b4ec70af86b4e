namespace Tavu.EditorUtils.NodeEditor;

/// <summary>What a node tells those behind it.</summary>
public enum TriggerType
{
    Connected,
    Disconnected,

    /// <summary>Something before the node changed: its output is out of date from now on.</summary>
    NodeStampChanged,

    /// <summary>The node has a new output.</summary>
    NodeDataChanged,
}

/// <summary>What a node does with a new stamp from before it.</summary>
public enum StampChangeAction
{
    PropagateToAllOutputs,
    DoNotPropagate,

    /// <summary>The class of the node decides.</summary>
    Custom,
}
