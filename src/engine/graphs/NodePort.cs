using System.Collections.Generic;

namespace Engine.Graphs;

public sealed class NodePort
{
    public string FieldName { get; internal set; } = "";
    public Node Node { get; internal set; } = null!;
    public bool IsInput { get; internal set; }
    public IReadOnlyList<NodePort> Connections => throw new System.NotImplementedException();
    public void Connect(NodePort other) => throw new System.NotImplementedException();
    public void Disconnect(NodePort other) => throw new System.NotImplementedException();
}
