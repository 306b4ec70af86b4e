/*
 * Loads scene files through SceneManager and steps the host until the operation is through. One
 * test follows a good file to its roots, references and hooks; the other expects a failed
 * operation and a message with file and line.
 */
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Engine.Tests.Assets;

public class SceneFileTests : ContentFixture
{
    [Fact]
    public void A_scene_file_becomes_a_scene_whose_hooks_run_when_all_is_there()
    {
        Cart.Heard.Clear();
        Write("templates/Wagon.xml", "<object name='Wagon'><Cart Load='hay'/></object>");
        // Master names Guest, which comes later in the file, so references can be resolved only
        // once the objects exist.
        Write("scenes/Yard.xml", """
            <scene>
              <object name="Master"><Cart Trailer="#Guest" Horse="Wagon"/></object>
              <include template="Wagon" name="Guest"/>
              <object name="Off" active="false"><Cart/></object>
            </scene>
            """);

        var operation = SceneManager.Load("Yard");
        Host.Step(2);

        var roots = new List<SceneObject>();
        SceneManager.Find("Yard")!.GetRoots(roots);
        Assert.Equal(["Master", "Guest", "Off"], roots.Select(r => r.Name));
        Assert.Same(roots[1].Get<Cart>(), roots[0].Get<Cart>()!.Trailer);
        Assert.Equal("hay", roots[1].Get<Cart>()!.Load);
        // Off is inactive and so reports nothing, and neither does the Wagon template that Horse
        // refers to.
        Assert.Equal(["Master created", "Guest created"], Cart.Heard);
        Assert.Equal("scenes/Yard.xml", operation.Scene!.Path);
        Assert.All(roots, r => Assert.True(r.InstanceId >= 0));
    }

    [Fact]
    public void A_scene_file_that_cannot_be_read_fails_with_its_line()
    {
        Write("scenes/Broken.xml", "<scene>\n<object name='A'>\n</scene>");
        Host.Expect("scenes/Broken.xml:3: ");

        var operation = SceneManager.Load("Broken");
        Host.Step(2);

        Assert.True(operation.Failed);
    }
}
