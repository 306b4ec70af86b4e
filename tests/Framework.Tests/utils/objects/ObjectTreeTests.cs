/*
 * Checks the helpers that search and change a tree of scene objects: finding components and paths,
 * setting layers, sorting and moving children, and placing interface elements. Each test builds
 * its own small tree, mostly with Child, and compares the found instances or the child names
 * joined by Names. Several trees are switched off first, to prove that inactive objects are still
 * found. Mark, Basic and Special are empty components that only give the searches a type to look
 * for.
 */
using Engine.Ui;
using Xunit;

namespace Larkmere.Tests.Utils;

public class ObjectTreeTests : HostFixture
{
    private sealed class Mark : Component;
    private class Basic : Component;
    private sealed class Special : Basic;

    private static SceneObject Child(string name, SceneObject parent) => new(name, parent.Transform);

    [Fact]
    public void Components_are_found_upwards_from_the_object_itself()
    {
        var root = new SceneObject("Root");
        var leaf = Child("Leaf", Child("Middle", root));
        var (top, own) = (root.Add<Mark>(), leaf.Add<Mark>());
        // With the root inactive, the searches below also show that inactive objects count unless
        // includeInactive is false.
        root.SetActive(false);
        Assert.Same(own, leaf.GetComponentInParents<Mark>());
        // The exclusive search starts at the parent, so it skips the Mark on the leaf and reaches
        // the one on the root.
        Assert.Same(top, own.GetComponentInParentsExclusive<Mark>());
        Assert.Null(top.GetComponentInParentsExclusive<Mark>());
        Assert.Null(own.GetComponentInParentExclusive<Mark>(includeInactive: false));
    }

    [Fact]
    public void Only_the_topmost_components_of_each_branch_are_listed()
    {
        var root = new SceneObject("Root");
        var (left, right) = (Child("Left", root), Child("Right", root));
        var first = left.Add<Mark>();
        // This Mark sits below another one and must be left out, because a branch ends at its
        // first match. On the right side the child has none, so the search goes one level deeper.
        Child("Below", left).Add<Mark>();
        var second = Child("Below", right).Add<Mark>();
        Assert.Equal([first, second], root.GetTopComponentsInChildren<Mark>());
        Assert.Equal([first], left.GetTopComponentsInChildren<Mark>());
    }

    [Fact]
    public void A_missing_component_is_added_once()
    {
        var target = new SceneObject();
        var added = target.GetOrAddComponent<Mark>(out var newlyAdded);
        Assert.True(newlyAdded);
        Assert.Same(added, added.GetOrAddComponent<Mark>(out newlyAdded));
        Assert.False(newlyAdded);

        // The first type is searched for and the second is added when nothing is found. The second
        // call finds the Special because it is also a Basic.
        var special = target.GetOrAddComponent<Basic, Special>();
        Assert.IsType<Special>(special);
        Assert.Same(special, added.GetOrAddComponent<Basic, Special>());
    }

    [Fact]
    public void Objects_are_found_by_their_path_even_when_inactive()
    {
        var menu = new SceneObject("Menu");
        var title = Child("Title", Child("Panel", menu));
        menu.SetActive(false);
        Assert.Same(title.Transform, SceneObjectExtensions.FindIncludingInactiveInAnyOpenedScene("/Menu/Panel/Title"));
        // Backslashes and a missing leading slash are accepted as well.
        Assert.Same(title.Transform, SceneObjectExtensions.FindIncludingInactiveInScene("Menu\\Panel\\Title", menu.Scene));
        // A path that matches only in part gives null, not the deepest object reached.
        Assert.Null(SceneObjectExtensions.FindIncludingInactiveInAnyOpenedScene("Menu/Panel/Title/More"));
        // The cast selects the overload that takes the scene as a string; null there gives null
        // instead of throwing.
        Assert.Null(SceneObjectExtensions.FindIncludingInactiveInScene("Menu", (string?)null));
        Assert.Equal("/Menu/Panel/Title", title.Transform.GetFullPath());
        Assert.Equal("/Menu/Panel/Title/" + typeof(Mark).FullName, title.Add<Mark>().GetFullPath());
    }

    [Fact]
    public void Layers_reach_down_the_branch()
    {
        var root = new SceneObject();
        var child = Child("Child", root);
        child.SetActive(false);
        root.SetLayer(5);
        // Without includeChildren only the root changes. The later call must reach the child
        // although it is inactive.
        Assert.Equal((5, 0), (root.Layer, child.Layer));
        root.SetLayer(27, includeChildren: true);
        Assert.Equal(27, child.Layer);
    }

    [Fact]
    public void Children_are_sorted_moved_and_destroyed()
    {
        var root = new SceneObject();
        foreach (var name in new[] { "b", "c", "a" })
            Child(name, root);
        root.Transform.SortChildren((x, y) => string.CompareOrdinal(x.SceneObject.Name, y.SceneObject.Name));
        Assert.Equal("abc", Names(root));

        var other = new SceneObject();
        // The target is itself one of the children being moved. The call must leave all three
        // where they are, in the same order.
        root.Transform.ReParentChildren(root.Transform.Child(0), false);
        Assert.Equal("abc", Names(root));
        root.Transform.ReParentChildren(other.Transform, false);
        Assert.Equal(("", "abc"), (Names(root), Names(other)));

        // The array names the children to keep, so only a survives.
        other.Transform.DestroyChildrenImmediate([other.Transform.Child(0)]);
        Assert.Equal("a", Names(other));
        other.Transform.DestroyChildren();
        // DestroyChildren may finish its work only with the next frame, so the host steps before
        // the names are read.
        Host.Step();
        Assert.Equal("", Names(other));
    }

    private static string Names(SceneObject parent) => string.Concat(parent.Transform.GetChildren().Select(child => child.SceneObject.Name));

    [Fact]
    public void An_error_tells_its_causes()
    {
        var error = new InvalidOperationException("a", new ArgumentException("b", new TimeoutException("c")));
        // The error itself comes first, then each cause from the outside in.
        Assert.Equal("abc", string.Concat(error.InnerExceptionsAndSelf().Select(e => e.Message)));
    }

    [Fact]
    public void Anchor_presets_hold_an_element_where_they_say()
    {
        var parent = new SceneObject("Parent", null, rect: true);
        ((RectTransform)parent.Transform).SizeDelta = new Vector2(400, 200);
        var element = (RectTransform)new SceneObject("Element", parent.Transform, rect: true).Transform;

        // With the offsets cleared, the anchors alone decide the size, so stretching yields the
        // parent's 400 by 200.
        element.ResetOffset();
        element.SetAnchor(AnchorPresets.StretchAll);
        Assert.Equal(new Vector2(400, 200), element.Rect.Size);

        element.SetAnchor(AnchorPresets.BottonCenter, 10, 20);
        Assert.Equal((new Vector2(0.5f, 0), new Vector2(0.5f, 0)), (element.AnchorMin, element.AnchorMax));
        // The omitted y offset counts as 0, giving the position (3, 0), while the anchors stay as
        // the preset before left them.
        element.SetAnchor(AnchorPresets.BottomStretch, 3);
        Assert.Equal((new Vector2(0.5f, 0), new Vector2(3, 0)), (element.AnchorMin, element.AnchoredPosition));

        element.SetPivot(PivotPresets.TopRight);
        // The value 9 leaves the pivot as TopRight set it.
        element.SetPivot((PivotPresets)9);
        Assert.Equal(new Vector2(1, 1), element.Pivot);
    }
}
