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

/// <summary>Tells whether an output is up to date.</summary>
/// <param name="Node">The newest change that has reached the node.</param>
/// <param name="Data">The change that its present output was computed for.</param>
public readonly record struct Stamps(int Node, int Data)
{
    public bool IsValid() => Node == Data;
    public static Stamps GetInvalid() => new(0, -1);
}
