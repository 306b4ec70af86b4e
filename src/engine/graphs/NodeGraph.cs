using System.Collections.Generic;

namespace Engine.Graphs;

/// <summary>An authored graph of nodes joined by named ports.</summary>
public class NodeGraph : DataAsset
{
    public List<Node> Nodes { get; } = [];
    public T? First<T>() where T : class => throw new System.NotImplementedException();
}
