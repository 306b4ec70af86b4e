using System;
using System.Collections.Generic;

namespace Engine.Graphs;

/// <summary>The member is a port that takes what other nodes give; it may also be authored, for when nothing is connected.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class InputAttribute : Attribute;

/// <summary>The member is a port that gives a value to other nodes.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OutputAttribute : Attribute;

/// <summary>A step of a graph, joined to others through its ports.</summary>
public abstract class Node
{
    private NodePort[]? _ports;

    /// <summary>How links name the node; unique in its graph.</summary>
    [Authored] public string Name { get; set; } = "";
    public NodeGraph Graph { get; internal set; } = null!;

    /// <summary>One for each marked member, in the order of their declaration.</summary>
    public IReadOnlyList<NodePort> Ports => _ports ??= NodePort.Make(this);

    public NodePort? GetPort(string fieldName)
    {
        foreach (var port in Ports)
            if (port.FieldName == fieldName)
                return port;
        return null;
    }

    /// <summary>What an output port gives: what its member holds, unless the node says otherwise.</summary>
    public virtual object? GetValue(NodePort port) => port.IsInput ? null : port.ReadMember();

    /// <summary>Asks the first connection of an input port. The fallback counts only when there is none.</summary>
    public T GetInput<T>(string fieldName, T fallback)
    {
        if (GetPort(fieldName) is not { Connections: [var source, ..] })
            return fallback;
        return source.Node.GetValue(source) is T value ? value : default!;
    }

    /// <summary>A link was made at run time; called on the nodes at both ends.</summary>
    public virtual void OnCreateConnection(NodePort from, NodePort to) { }

    /// <summary>A link of the port was taken away at run time; called on the nodes at both ends, each with its own port.</summary>
    public virtual void OnRemoveConnection(NodePort port) { }
}
