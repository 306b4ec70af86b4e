/*
 * Checks how a change travels through a small graph of trigger nodes and when their results are
 * calculated anew. NumberNode supplies a number, and AddingNode adds two inputs while recording
 * its calculations and the stamps it is told of. Four graphs come from one text, Sums, by
 * replacing parts of it, and Load fetches them by name. Invalidating a node hands a newer stamp to
 * the nodes behind it, which leaves their old result out of date until UpdateData runs and pulls
 * in the inputs first.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Xunit;

namespace Larkmere.Tests.Generator;

/// <summary>Hands out a number.</summary>
public sealed class NumberNode : InputTriggerNode
{
    [Authored, Output] public int Number;
}

/// <summary>Adds up two inputs and counts how often it had to.</summary>
public sealed class AddingNode : TriggerNode
{
    /// <summary>
    /// The port is found by this name, both in UpdateData and in links such as "One.Number &gt;
    /// Left.A", so renaming the field means changing the texts too.
    /// </summary>
    [Input] public int A;
    [Input] public int B;
    [Output] public int Sum { get; private set; }

    public int Computed { get; private set; }
    public List<int> Stamps { get; } = [];
    public Action? WhenStamped;

    /// <summary>
    /// Calculates only if the result is out of date and both inputs can be read; otherwise the old
    /// Sum stays and the return value tells whether it can be used.
    /// </summary>
    public override bool UpdateData(string outputPort)
    {
        if (!IsDataValid() && TryRead(nameof(A), out int a) && TryRead(nameof(B), out int b))
        {
            Sum = a + b;
            Computed++;
            // Marks the sum as belonging to the current change. Without this the node would stay
            // out of date and add again on each request.
            DataStamp = NodeStamp;
        }
        return IsDataValid();
    }

    protected override void OnInputNodeStampChange(string sourcePort, int nodeStamp)
    {
        base.OnInputNodeStampChange(sourcePort, nodeStamp);
        Stamps.Add(nodeStamp);
        // Runs while the stamp is still on its way through the graph, which lets a test try to
        // start another change at that very moment.
        WhenStamped?.Invoke();
    }

    /// <summary>Asks for a text where there is a number.</summary>
    public string Text => TryGetValidInputValue(nameof(A), out string? text, "none").IsValid() ? $"valid {text}" : $"invalid {text}";
}

/// <summary>One and Two give to Left and Right, which both give to End.</summary>
public class GraphTests : ContentFixture
{
    private const string Sums = """
        { "$type": "TriggerNodeGraph",
          "Nodes": [ { "$type": "NumberNode", "Name": "One", "Number": 1 }, { "$type": "NumberNode", "Name": "Two", "Number": 2 },
            { "$type": "AddingNode", "Name": "Left" }, { "$type": "AddingNode", "Name": "Right", "_stampChangeAction": "PropagateToAllOutputs" }, { "$type": "AddingNode", "Name": "End" } ],
          "Links": [ "One.Number > Left.A", "Two.Number > Left.B", "One.Number > Right.A", "Two.Number > Right.B", "Left.Sum > End.A", "Right.Sum > End.B" ] }
        """;

    /// <summary>
    /// Replace does nothing if its text is not found, so a changed spelling or space in Sums would
    /// quietly turn a variant into a plain copy. In "Silent" End gets both inputs from Right, in
    /// "Cut" its input A has no link.
    /// </summary>
    private static readonly string Graphs = $$"""
        { "Sums": {{Sums}},
          "Silent": {{Sums.Replace("PropagateToAllOutputs", "DoNotPropagate").Replace("Left.Sum > End.A", "Right.Sum > End.A")}},
          "Special": {{Sums.Replace("PropagateToAllOutputs", "Custom")}},
          "Cut": {{Sums.Replace("\"Left.Sum > End.A\", ", "")}} }
        """;

    public GraphTests() : base(GameContent.Folder, "assets/sums.json", Graphs) { }

    private static TriggerNodeGraph Load(string name) => Engine.Assets.Load<TriggerNodeGraph>(name)!;

    private static T Node<T>(NodeGraph graph, string name) where T : Node => (T)graph.Nodes.Find(node => node.Name == name)!;

    /// <summary>
    /// End can be reached by four ways, yet it must be calculated once. Left and Right both give 10
    /// + 20 = 30, so End gives 60.
    /// </summary>
    [Fact]
    public void A_change_of_two_numbers_is_computed_once_in_every_step()
    {
        var graph = Load("Sums");
        var (one, two, end) = (Node<NumberNode>(graph, "One"), Node<NumberNode>(graph, "Two"), Node<AddingNode>(graph, "End"));
        (one.Number, two.Number) = (10, 20);

        Assert.Equal(2, graph.InvalidateAndTriggerNodes(one, two));

        Assert.Equal(60, end.Sum);
        Assert.All(graph.Nodes.OfType<AddingNode>(), node => Assert.Equal(1, node.Computed));
        // Each change gets the next number, 3 after 2, and raises End's count by just one again.
        Assert.Equal(3, graph.InvalidateAndUpdate(two));
        Assert.Equal(2, end.Computed);
    }

    /// <summary>
    /// After the new number 5, End still shows the old 3 + 3 = 6. Asking it for an update also
    /// updates Left and Right, and 5 + 2 on both sides gives 14.
    /// </summary>
    [Fact]
    public void What_lies_behind_a_change_is_out_of_date_until_somebody_asks()
    {
        var graph = Load("Sums");
        var end = Node<AddingNode>(graph, "End");
        graph.InvalidateAndTriggerNodes(Node<NumberNode>(graph, "One"), Node<NumberNode>(graph, "Two"));
        Node<NumberNode>(graph, "One").Number = 5;

        graph.InvalidateNodes(Node<NumberNode>(graph, "One"));

        Assert.False(end.GetStampsForPort("Sum").IsValid());
        Assert.Equal(6, end.Sum);
        Assert.True(end.UpdateData("Sum"));
        Assert.Equal(14, end.Sum);
    }

    /// <summary>
    /// Right becomes out of date itself but does not pass the change on. End listens to nobody else
    /// here, so it goes on taking its old result for valid.
    /// </summary>
    [Fact]
    public void A_step_may_keep_changes_to_itself()
    {
        var graph = Load("Silent");
        var (one, two) = (Node<NumberNode>(graph, "One"), Node<NumberNode>(graph, "Two"));
        graph.UpdateAllNodes();

        graph.InvalidateNodes(one, two);

        Assert.False(Node<AddingNode>(graph, "Right").IsDataValid());
        Assert.True(Node<AddingNode>(graph, "End").IsDataValid());
    }

    [Fact]
    public void Without_a_usable_input_a_step_learns_so()
    {
        var graph = Load("Cut");
        graph.UpdateAllNodes();
        Assert.Equal("invalid none", Node<AddingNode>(graph, "End").Text);
        // The link is there and up to date, so the input is valid, but a number cannot be read as
        // a text and the text stays empty. The fallback "none" appears only where the link is
        // missing.
        Assert.Equal("valid ", Node<AddingNode>(graph, "Left").Text);
        Assert.False(Node<AddingNode>(graph, "End").IsDataValid());
    }

    /// <summary>
    /// Both calls made from inside the running change are refused with -1 and one message each.
    /// They use up no number either: the next change after 2 is 3.
    /// </summary>
    [Fact]
    public void While_a_change_travels_there_can_be_no_other()
    {
        var graph = Load("Special");
        var right = Node<AddingNode>(graph, "Right");
        var answers = new List<int>();
        right.WhenStamped = () => answers.AddRange([right.InvalidateAndUpdate(), graph.ClearAndInvalidateAll()]);
        Host.Expect("Stamp is currently being updated");
        Host.Expect("Stamp is currently being updated");

        Assert.Equal(2, Node<NumberNode>(graph, "One").InvalidateAndUpdate());

        Assert.Equal([-1, -1], answers);
        Assert.Equal([2], right.Stamps);
        // Has to go before the next change, or the callback would be run by it and add two more
        // refusals.
        right.WhenStamped = null;
        Assert.Equal(3, graph.ClearAndInvalidateAll());
        Assert.All(graph.Nodes.OfType<TriggerNode>(), node => Assert.False(node.IsDataValid()));
    }

    [Fact]
    public void New_links_count_at_once()
    {
        var graph = Load("Sums");
        graph.UpdateAllNodes();
        var end = Node<AddingNode>(graph, "End");
        Assert.Equal(6, end.Sum);

        end.GetPort("A")!.Disconnect(end.GetPort("A")!.Connections[0]);
        Assert.False(end.IsDataValid());
        end.GetPort("A")!.Connect(Node<NumberNode>(graph, "One").GetPort("Number")!);
        // Sum is read without asking for an update, so connecting alone must have led to the new
        // calculation: 1 straight from One plus 3 from Right.
        Assert.Equal(4, end.Sum);
    }
}
