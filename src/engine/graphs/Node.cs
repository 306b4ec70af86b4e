using System;
using System.Collections.Generic;

namespace Engine.Graphs;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class InputAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OutputAttribute : Attribute;

public abstract class Node
{
    public string Name { get; set; } = "";
    public NodeGraph Graph { get; internal set; } = null!;
    public IReadOnlyList<NodePort> Ports => throw new System.NotImplementedException();
    public NodePort? GetPort(string fieldName) => throw new System.NotImplementedException();
    public virtual object? GetValue(NodePort port) => null;
    public T GetInput<T>(string fieldName, T fallback) => throw new System.NotImplementedException();
    public virtual void OnCreateConnection(NodePort from, NodePort to) { }
    public virtual void OnRemoveConnection(NodePort port) { }
}
