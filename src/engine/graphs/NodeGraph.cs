/*
 * Keeps the connections between nodes as text in the file and as joined ports in memory.
 * BeforeSave writes the links anew from the ports, and AfterLoad joins the ports again from the
 * links. WhenRead checks the same texts to report mistakes with their place. Both readers go
 * through TryFind, so what is reported is also what is not joined.
 */
using System;
using System.Collections.Generic;

namespace Engine.Graphs;

/// <summary>
/// An authored graph of nodes joined by named ports. In its file each node has a "Name", and "Links" join them:
/// "Forest.Map > Result.Objects".
/// </summary>
public class NodeGraph : DataAsset, IAuthoredCallbacks, IReadsContent
{
    [Authored] public List<Node> Nodes { get; private set; } = [];
    [Authored] private List<string> Links { get; set; } = [];

    /// <summary>
    /// The order of Nodes decides when several match.
    /// </summary>
    public T? First<T>() where T : class
    {
        foreach (var node in Nodes)
            if (node is T found)
                return found;
        return null;
    }

    public void Add(Node node)
    {
        node.Graph = this;
        Nodes.Add(node);
    }

    public virtual void BeforeSave()
    {
        // The ports are the truth at run time, so old texts go first; otherwise removed links
        // would return and others double.
        Links.Clear();
        foreach (var node in Nodes)
            foreach (var port in node.Ports)
                if (!port.IsInput)
                    foreach (var target in port.Connections)
                        Links.Add($"{port} > {target}");
    }

    public virtual void AfterLoad()
    {
        foreach (var node in Nodes)
            node.Graph = this;
        // A link that cannot be resolved is left out, and the rest of the graph still loads.
        foreach (var link in Links)
            if (TryFind(link, out var from, out var to, out _))
                from.Link(to);
    }

    void IReadsContent.WhenRead(ContentValue written, ContentScope scope)
    {
        foreach (var link in written.ItemsOf(nameof(Links)))
            if (!TryFind(link.Text, out _, out _, out var mistake))
                scope.Report(new ContentProblem(link.Place, mistake));
    }

    /// <summary>
    /// On false, mistake holds the reason; the ports may be set even then, when both exist but do
    /// not fit.
    /// </summary>
    private bool TryFind(string link, out NodePort from, out NodePort to, out string mistake)
    {
        (from, to, mistake) = (null!, null!, "");
        // A '>' within a name would give three parts and fail.
        var ends = link.Split('>', StringSplitOptions.TrimEntries);
        if (ends.Length != 2)
            mistake = $"expected a link like \"Forest.Map > Result.Objects\", found \"{link}\"";
        else if (FindPort(ends[0], ref mistake) is { } first && FindPort(ends[1], ref mistake) is { } second)
        {
            (from, to) = (first, second);
            // The types need to fit in one direction only: an output of object may feed an input
            // of string, and Node.GetInput checks the actual value later.
            if (from.IsInput || !to.IsInput)
                mistake = $"expected an output before and an input after the '>' of \"{link}\"";
            else if (!from.ValueType.IsAssignableTo(to.ValueType) && !to.ValueType.IsAssignableTo(from.ValueType))
                mistake = $"'{from}' gives {ContentTypes.OneOf(from.ValueType)}, but '{to}' takes {ContentTypes.OneOf(to.ValueType)}";
        }
        return mistake == "";
    }

    private NodePort? FindPort(string text, ref string mistake)
    {
        // The last dot divides, so node names may contain dots: "A.B.Out" is port "Out" of node
        // "A.B". Without a dot the node name is empty and the whole text is the port.
        var dot = text.LastIndexOf('.');
        var name = text[..Math.Max(dot, 0)];
        var node = Nodes.Find(n => n.Name == name);
        if (node == null)
            mistake = $"there is no node '{name}' in this graph";
        else if (node.GetPort(text[(dot + 1)..]) is { } port)
            return port;
        else
            mistake = $"{ContentTypes.NameOf(node.GetType())} has no port '{text[(dot + 1)..]}'";
        return null;
    }
}
