using Engine.Graphs;

namespace Tavu.EditorUtils.NodeEditor;

/// <summary>
/// A step that computes only after something before it has changed. Changes travel along the links as stamps; whoever
/// reads an output learns from its stamps whether it is up to date.
/// </summary>
public abstract class TriggerNode : Node
{
    [Authored] private StampChangeAction _stampChangeAction;

    /// <summary>The first one that was asked for in vain.</summary>
    private string? _missingInput;

    public int NodeStamp { get; private set; } = 1;
    public int DataStamp { get; protected set; }

    public bool IsDataValid() => NodeStamp == DataStamp;

    /// <summary>Works on its output on another thread.</summary>
    public virtual bool IsComputing => false;

    public virtual Stamps GetStampsForPort(string portName) => new(NodeStamp, DataStamp);
    public TriggerNodeGraph? CastTriggerNodeGraph() => Graph as TriggerNodeGraph;

    /// <summary>Computes the output if it is out of date and its inputs are there; false when the caller cannot have it yet.</summary>
    public abstract bool UpdateData(string outputPort);

    /// <summary>Brings the node up to date and tells those behind it.</summary>
    public virtual bool ValidateData()
    {
        if (!UpdateData(""))
            return false;
        TriggerAllOutputs(TriggerType.NodeDataChanged);
        return true;
    }

    /// <summary>Forgets what was computed.</summary>
    public virtual void Clear() { }

    /// <summary>Makes all behind the node out of date and computes it anew. Gives the new stamp, or -1.</summary>
    public int InvalidateAndUpdate()
    {
        if (CastTriggerNodeGraph() is { } graph)
            return graph.InvalidateAndUpdate(this);
        Debug.LogError("[TriggerNode] graph is not TriggerNodeGraph! (in InvalidateAndUpdate)");
        return -1;
    }

    public void SetNodeStamp(int nodeStamp) => NodeStamp = nodeStamp;

    public void SetNodeStampAndPropagate(int nodeStamp)
    {
        SetNodeStamp(nodeStamp);
        TriggerAllOutputs(TriggerType.NodeStampChanged, nodeStamp);
    }

    /// <summary>Why there is no output yet: names the step where the trouble begins, and what it lacks. Null when all is up to date.</summary>
    public string? FindGap()
    {
        if (UpdateData(""))
            return null;
        foreach (var port in Ports)
            if (port is { IsInput: true, Connections: [{ Node: TriggerNode source }, ..] } && source.FindGap() is { } gap)
                return gap;
        var missing = _missingInput ?? Ports.FirstOrDefault(port => port is { IsInput: true, Connections.Count: 0 })?.FieldName;
        return missing != null ? $"{Name} lacks its input {missing}" : $"{Name} made nothing of its inputs";
    }

    /// <summary>The value of an output, brought up to date if that is possible at once.</summary>
    public virtual Stamps TryGetValidValue(NodePort port, out object? value)
    {
        UpdateData(port.FieldName);
        value = GetValue(port);
        return GetStampsForPort(port.FieldName);
    }

    /// <summary>Asks the node before an input. Unless the stamps are valid, the value must not be used for a result.</summary>
    protected Stamps TryGetValidInputValue<T>(string fieldName, out T value, T fallback)
    {
        if (GetPort(fieldName) is not { Connections: [{ IsInput: false, Node: TriggerNode source } from, ..] })
        {
            value = fallback;
            return Stamps.GetInvalid();
        }
        var stamps = source.TryGetValidValue(from, out var found);
        value = found is T typed ? typed : default!;
        return stamps;
    }

    /// <summary>Whether an input that the node needs is there and up to date.</summary>
    protected bool TryRead<T>(string fieldName, [NotNullWhen(true)] out T? value)
    {
        var isThere = TryGetValidInputValue(fieldName, out value, default).IsValid() && value is not null;
        if (!isThere)
            _missingInput ??= fieldName;
        else if (_missingInput == fieldName)
            _missingInput = null;
        return isThere;
    }

    /// <summary>An input that may be missing, or else the node's own setting.</summary>
    protected T ReadOr<T>(string fieldName, T own) =>
        TryGetValidInputValue(fieldName, out var value, own).IsValid() ? value : own;

    /// <summary>Whether something before the node is still to come.</summary>
    protected bool AwaitsInput()
    {
        foreach (var port in Ports)
        {
            if (port is not { IsInput: true, Connections: [{ Node: TriggerNode source } from, ..] })
                continue;
            if (!source.IsComputing)
                source.UpdateData(from.FieldName);
            if (!source.GetStampsForPort(from.FieldName).IsValid())
                return true;
        }
        return false;
    }

    protected void TriggerAllOutputs(TriggerType triggerType, object? param = null)
    {
        foreach (var port in Ports)
        {
            if (port.IsInput)
                continue;
            foreach (var target in port.Connections)
                if (target.Node is TriggerNode node)
                    node.OnInputTriggered(target.FieldName, triggerType, param);
        }
    }

    protected virtual void OnInputTriggered(string sourcePort, TriggerType triggerType, object? param)
    {
        if (triggerType == TriggerType.NodeDataChanged)
            OnInputDataChange(sourcePort);
        else if (triggerType != TriggerType.NodeStampChanged)
            return;
        else if (param is not int nodeStamp)
            Debug.LogWarning($"[{GetType().Name}] Trigger of type NodeStampChanged from port '{sourcePort}' does not have NodeStamp in param");
        else if (nodeStamp != NodeStamp)
            TakeStamp(sourcePort, nodeStamp);
    }

    protected virtual void OnInputDataChange(string sourcePort) => ValidateData();
    protected virtual void OnInputNodeStampChange(string sourcePort, int nodeStamp) => SetNodeStamp(nodeStamp);

    public override void OnCreateConnection(NodePort from, NodePort to)
    {
        if (to.Node != this)
            return;
        for (var i = 0; i < to.Connections.Count; i++)
        {
            OnInputTriggered(to.FieldName, TriggerType.Connected, null);
            InvalidateAndUpdate();
        }
    }

    public override void OnRemoveConnection(NodePort port)
    {
        if (!port.IsInput)
            return;
        OnInputTriggered(port.FieldName, TriggerType.Disconnected, null);
        InvalidateAndUpdate();
    }

    private void TakeStamp(string sourcePort, int nodeStamp)
    {
        switch (_stampChangeAction)
        {
            case StampChangeAction.PropagateToAllOutputs: SetNodeStampAndPropagate(nodeStamp); break;
            case StampChangeAction.DoNotPropagate: SetNodeStamp(nodeStamp); break;
            case StampChangeAction.Custom: OnInputNodeStampChange(sourcePort, nodeStamp); break;
            default: throw new ArgumentOutOfRangeException(null, _stampChangeAction, $"{Name} cannot react to a change before it");
        }
    }
}
