/*
 * Checks how a NodeGraph wires its nodes, both from links written in JSON and from calls in code.
 * NumberNode is the probe: its Sum pulls numbers through its two input ports, and its connection
 * hooks write to the static Heard list. All nodes share that list, so the constructor of the test
 * class empties it for every test.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine.Graphs;
using Xunit;

namespace Engine.Tests.Graphs;

public class NumberNode : Node
{
    public static readonly List<string> Heard = [];

    [Authored, Input] public int Own;
    [Input] public int Left { get; set; }
    [Input] private string? _title;
    /// <summary>
    /// A port without a link yields the second argument. B has Own 4 and nothing on Left, so its
    /// Sum is 4 + 0 = 4.
    /// </summary>
    [Output] public int Sum => GetInput("Own", Own) + GetInput("Left", 0);

    public string? Title => _title;
    public override void OnCreateConnection(NodePort from, NodePort to) => Heard.Add($"{Name}: {from} > {to}");
    public override void OnRemoveConnection(NodePort port) => Heard.Add($"{Name}: {port} cut");
}

public class NodeGraphTests : ContentFixture
{
    /// <summary>
    /// The order of the links decides which one C.Left asks first. The test of wrong links replaces
    /// "A.Sum &gt; C.Left" by its text and expects the error on the fourth line, so both the
    /// spelling and the line breaks matter.
    /// </summary>
    private const string Graph = """
        { "Sums": { "$type": "NodeGraph",
            "Nodes": [ { "$type": "NumberNode", "Name": "A", "Own": 3 }, { "$type": "NumberNode", "Name": "B", "Own": 4 },
              { "$type": "NumberNode", "Name": "C", "Own": 100 } ],
            "Links": [ "B.Sum > C.Left", "A.Sum > C.Left", "B.Sum > C.Own" ] } }
        """;

    public NodeGraphTests() => NumberNode.Heard.Clear();

    [Fact]
    public void A_node_asks_the_first_link_of_an_input_and_its_own_value_without_any()
    {
        Write("assets/graphs.json", Graph);
        var graph = Engine.Assets.Load<NodeGraph>("Sums")!;
        var last = graph.Nodes[2];

        Assert.Equal(["Own", "Left", "_title", "Sum"], last.Ports.Select(p => p.FieldName));
        Assert.Equal(["B.Sum", "A.Sum"], last.GetPort("Left")!.Connections.Select(p => p.ToString()));
        // B answers both inputs of C: 4 for Own, whose authored 100 is passed over, and 4 for
        // Left. If A came first on Left, the sum would be 4 + 3 = 7.
        Assert.Equal(8, last.GetValue(last.GetPort("Sum")!));
        Assert.Equal("fallback", last.GetInput("_title", "fallback"));
        Assert.Same(graph, last.Graph);
        // Links read from JSON are made without calling the connection hooks.
        Assert.Empty(NumberNode.Heard);
    }

    [Fact]
    public void Both_ends_hear_of_links_that_come_and_go()
    {
        var graph = DataAsset.Make<NodeGraph>("Made");
        var (a, b) = (new NumberNode { Name = "A" }, new NumberNode { Name = "B" });
        graph.Add(a);
        graph.Add(b);

        b.GetPort("Own")!.Connect(a.GetPort("Sum")!);
        // The same pair joined from its other end makes no second link, so it adds nothing to
        // Heard.
        a.GetPort("Sum")!.Connect(b.GetPort("Own")!);
        a.GetPort("Sum")!.Disconnect(b.GetPort("Own")!);

        Assert.Equal(["A: A.Sum > B.Own", "B: A.Sum > B.Own", "A: A.Sum cut", "B: B.Own cut"], NumberNode.Heard);
        Assert.Throws<ArgumentException>(() => a.GetPort("Sum")!.Connect(b.GetPort("Sum")!));
    }

    [Theory]
    [InlineData("A.Sum > D.Own", "there is no node 'D' in this graph")]
    [InlineData("A.Sum > B.Owner", "NumberNode has no port 'Owner'")]
    [InlineData("A.Own > B.Sum", "expected an output before and an input after the '>' of \"A.Own > B.Sum\"")]
    [InlineData("A.Sum > B._title", "'A.Sum' gives an Int32, but 'B._title' takes a String")]
    [InlineData("A.Sum", "expected a link like \"Forest.Map > Result.Objects\", found \"A.Sum\"")]
    public void A_wrong_link_is_told_and_left_out(string link, string expected)
    {
        Write("assets/graphs.json", Graph.Replace("A.Sum > C.Left", link));
        Host.Expect(expected);

        var graph = Engine.Assets.Load<NodeGraph>("Sums")!;

        Assert.Equal("assets/graphs.json:4: " + expected, Host.Log[0].Message);
        // B.Sum keeps its links to C.Left and C.Own, so a wrong link between them costs only
        // itself.
        Assert.Equal(2, graph.Nodes[1].GetPort("Sum")!.Connections.Count);
    }
}
