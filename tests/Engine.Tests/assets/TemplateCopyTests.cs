/*
 * Checks that EngineObject.Copy gives a copy its own inner world: references, event targets and
 * graph links lead to the copied parts and not back into the source. Both tests load an asset,
 * copy it, change the copy and then compare the two.
 */
using Engine.Graphs;
using Engine.Tests.Graphs;
using Xunit;

namespace Engine.Tests.Assets;

using Assets = Engine.Assets;

public class TemplateCopyTests : ContentFixture
{
    [Fact]
    public void A_copy_refers_to_its_own_parts_and_its_events_call_them()
    {
        Cart.Heard.Clear();
        Write("templates/Cart.xml", """
            <object name="Cart"><Cart Front="#Small" Trailer="#Back" Left="#Back.Cart.Say(bye); #Cart.Cart.Tow(#Back)"/>
              <object name="Small"><Wheel Size="2"/></object><object name="Back"><Cart/></object></object>
            """);
        var template = Assets.Load<Cart>("Cart")!;
        var copy = EngineObject.Copy(template);
        // The new name tells the copy's trailer from the template's, so the words heard below show
        // which of them was called.
        copy.Trailer!.SceneObject.Name = "Copied";
        // Copying runs the creation hooks, which write to the same list.
        Cart.Heard.Clear();
        copy.Left.Invoke();

        Assert.NotSame(template.Front, copy.Front);
        Assert.Equal(2, copy.Front!.Size);
        Assert.Equal(["Copied says bye", "Cart tows Copied"], Cart.Heard);
    }

    [Fact]
    public void A_copied_graph_has_its_own_nodes_with_the_links_of_the_moment()
    {
        NumberNode.Heard.Clear();
        Write("assets/graphs.json", """
            { "Sums": { "$type": "NodeGraph", "Nodes": [ { "$type": "NumberNode", "Name": "A", "Own": 3 }, { "$type": "NumberNode", "Name": "B" } ] } }
            """);
        var graph = Assets.Load<NodeGraph>("Sums")!;
        // This link is made after loading and is not in the file, so the copy must take it from
        // the living graph.
        graph.Nodes[0].GetPort("Sum")!.Connect(graph.Nodes[1].GetPort("Left")!);
        NumberNode.Heard.Clear();

        var copy = EngineObject.Copy(graph);
        ((NumberNode)copy.Nodes[0]).Own = 10;

        // The 10 set on the copy's first node arrives through the copied link, while the source
        // still yields its 3.
        Assert.Equal(10, copy.Nodes[1].GetValue(copy.Nodes[1].GetPort("Sum")!));
        Assert.Equal(3, graph.Nodes[1].GetValue(graph.Nodes[1].GetPort("Sum")!));
        Assert.Same(copy, copy.Nodes[0].Graph);
        Assert.Empty(NumberNode.Heard);
    }
}
