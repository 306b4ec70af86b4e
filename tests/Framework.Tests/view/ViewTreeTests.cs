/*
 * Checks how a tree of view behaviours passes on showing, hiding and events, even when the tree
 * changes in the middle of it. Make builds the tree from scene objects, and the parent of an
 * object decides the parent of its view. The Leaf and Panel classes write each call into the
 * shared list Heard, so the tests compare the whole order of calls. Their WhenShown callbacks let
 * a test change the tree from inside a call.
 */
using Xunit;

namespace Larkmere.Tests.Views;

public class ViewTreeTests : GameFixture
{
    /// <summary>
    /// Static, so that the nested views can reach it; the constructor empties it because the test
    /// class is created anew for each test.
    /// </summary>
    private static readonly List<string> Heard = [];

    public ViewTreeTests() => Heard.Clear();

    [Fact]
    public void Children_are_shown_and_hidden_before_their_parent()
    {
        var panel = Make<Panel>("panel");
        Make<Panel>("box", panel);
        Make<Leaf>("button", panel.Transform.FindChild("box")!.Require<Panel>());
        panel.OnShowView();
        // Showing a panel that is already shown adds nothing: six entries come from three calls.
        panel.OnShowView();
        panel.OnHideView();
        Assert.Equal(["button shown", "box shown", "panel shown", "button hidden", "box hidden", "panel hidden"], Heard);
    }

    [Fact]
    public void A_view_is_shown_while_its_parent_wants_it_its_object_is_active_and_nothing_forbids_it()
    {
        var panel = Make<Panel>("panel");
        var leaf = Make<Leaf>("leaf", panel);
        // The inactive leaf hears "hidden" when its panel is shown, because its own object forbids
        // it to be seen.
        leaf.SceneObject.SetActive(false);
        panel.OnShowView();
        Assert.Equal(["leaf hidden", "panel shown"], Heard);
        leaf.SceneObject.SetActive(true);
        leaf.ForceHide = true;
        leaf.ForceHide = false;
        panel.SceneObject.SetActive(false);
        // Forbidding the leaf while its panel is inactive adds no entry, since it is hidden
        // already. It does count later: when the panel returns, only "panel shown" is heard, and
        // the leaf follows once ForceHide is false again.
        leaf.ForceHide = true;
        panel.SceneObject.SetActive(true);
        leaf.ForceHide = false;
        Assert.Equal(["leaf shown", "leaf hidden", "leaf shown", "leaf hidden", "panel hidden", "panel shown", "leaf shown"], Heard[2..]);
    }

    [Fact]
    public void A_new_child_takes_the_state_of_its_parent()
    {
        var panel = Make<Panel>("panel");
        Make<Leaf>("a", panel);
        // A panel that was neither shown nor hidden yet has no state to hand on, so its child
        // hears nothing.
        Assert.Empty(Heard);
        panel.OnShowView();
        Make<Leaf>("b", panel);
        panel.OnHideView();
        Heard.Clear();
        Make<Leaf>("c", panel);
        // After an explicit hide the panel does have a state, and the new child is told of it at
        // once.
        Assert.Equal(["c hidden"], Heard);
    }

    [Fact]
    public void Children_that_come_or_go_while_their_parent_is_being_shown_are_neither_forgotten_nor_shown_twice()
    {
        var panel = Make<Panel>("panel");
        var a = Make<Leaf>("a", panel);
        Make<Leaf>("b", panel);
        // This changes the list of children while the panel is going through it: "a" leaves and
        // "new" joins. Neither "b" nor "new" may be skipped.
        a.WhenShown = () =>
        {
            a.UnlinkFromParentBehaviour();
            Make<Leaf>("new", panel);
        };
        // The panel's own OnShow runs after its children have been shown, so this child comes too
        // late for that round and must be shown by being added.
        panel.WhenShown = () => Make<Leaf>("made by the panel", panel);
        panel.OnShowView();
        Assert.Equal(["a shown", "b shown", "new shown", "panel shown", "made by the panel shown"], Heard);
    }

    [Fact]
    public void A_view_that_is_hidden_while_it_is_being_shown_stays_hidden()
    {
        var panel = Make<Panel>("panel");
        Make<Leaf>("a", panel).WhenShown = () => panel.OnHideView();
        Make<Leaf>("b", panel);
        panel.OnShowView();
        // The hide wins over the show that it interrupts: "b" and the panel never hear "shown",
        // though both hear "hidden".
        Assert.Equal(["a shown", "a hidden", "b hidden", "panel hidden"], Heard);
        Assert.False(panel.IsVisible);
    }

    [Fact]
    public void Moving_an_object_in_the_scene_gives_it_another_parent_and_destroying_it_hides_it_once()
    {
        var shown = Make<Panel>("shown");
        var hidden = Make<Panel>("hidden");
        shown.OnShowView();
        hidden.OnHideView();
        var box = Make<Panel>("box", hidden);
        Heard.Clear();

        // Only the transform is moved; the links between the views must follow without any call to
        // them.
        box.Transform.SetParent(shown.Transform);
        Assert.True(shown.IsViewBehaviorLinked(box));
        Assert.False(hidden.IsViewBehaviorLinked(box));
        EngineObject.Destroy(box.SceneObject);
        // The step lets the destruction take effect. "box hidden" must come once, and the later
        // hide of "shown" must no longer reach the box.
        Host.Step(1);
        Assert.Equal(["box shown", "box hidden"], Heard);
        Assert.False(shown.IsViewBehaviorLinked(box));
        shown.OnHideView();
        Assert.Equal("shown hidden", Heard[^1]);
    }

    [Fact]
    public void Events_go_up_until_somebody_keeps_them()
    {
        var screen = Make<Panel>("screen");
        var window = Make<Panel>("window", screen);
        var button = Make<Leaf>("button", window);
        window.Keeps = "Close";

        // "Open" passes through all three levels, while "Close" stops at the window, which handles
        // it but keeps it from the screen. With skipSelfHandle the button is left out and the
        // window is the first to hear.
        button.SendGameEvent("Open", 5);
        button.SendGameEvent("Close");
        button.SendGameEvent("Open", skipSelfHandle: true);
        Assert.Equal(["button Open 5", "window Open 5", "screen Open 5", "button Close ", "window Close ", "window Open ", "screen Open "], Heard);

        // Adding the button to the screen takes it from the window, though its object stays where
        // it was. Once removed it has no parent, and its event ends with itself.
        Assert.True(screen.AddChildBehaviour(button));
        Assert.Same(button, screen.GetLastChildBehaviourOfType<Leaf>());
        Heard.Clear();
        button.RemoveFromParent();
        button.SendGameEvent("Open");
        Assert.Equal(["button Open "], Heard);
    }

    [Fact]
    public void A_tree_can_be_shown_bit_by_bit()
    {
        var panel = Make<Panel>("panel");
        var box = Make<Panel>("box", panel);
        Make<Leaf>("a", box);
        Make<Leaf>("b", box);
        Make<Leaf>("c", panel);

        // The first number allows one view to be shown before the call gives up, so only "a" is
        // heard and completed is false. Calling again with the same token goes on from there.
        var token = new DelayToken(1, 0);
        panel.OnShowView(null, token, out var completed);
        Assert.False(completed);
        Assert.Equal(["a shown"], Heard);
        token.RemainingForcedExecutions = 5;
        panel.OnShowView(null, token, out completed);
        Assert.True(completed);
        // The calls with a token reach the leaves, but write no entry for the box or the panel
        // themselves.
        Assert.Equal(["a shown", "b shown", "c shown"], Heard);
        panel.OnHideView(null, new DelayToken(), out completed);
        Assert.True(completed);
        Assert.Equal("c hidden", Heard[^1]);
    }

    [Fact]
    public void A_tree_that_changes_while_it_is_shown_bit_by_bit_is_shown_to_its_end()
    {
        var panel = Make<Panel>("panel");
        var a = Make<Leaf>("a", panel);
        var b = Make<Leaf>("b", panel);
        Make<Leaf>("c", panel);
        var token = new DelayToken(0, 0);
        // With no forced executions left this call shows nothing, so "a" can leave before its turn
        // and is never heard.
        panel.OnShowView(null, token, out _);
        a.UnlinkFromParentBehaviour();
        token.RemainingForcedExecutions = 5;
        panel.OnShowView(null, token, out var completed);
        Assert.True(completed);
        Assert.Equal(["b shown", "c shown"], Heard);

        panel.OnHideView();
        Heard.Clear();
        // While "b" is shown bit by bit, a plain show runs inside it. That inner call shows "c"
        // and the panel; the outer one must then finish without repeating them.
        b.WhenShown = () => panel.OnShowView();
        panel.OnShowView(null, new DelayToken(), out completed);
        Assert.True(completed);
        Assert.Equal(["b shown", "c shown", "panel shown"], Heard);
    }

    private static T Make<T>(string name, Component? parent = null) where T : Component => new SceneObject(name, parent?.Transform).Add<T>();

    private sealed class Leaf : AViewBehaviour
    {
        public Action? WhenShown { get; set; }

        protected override void OnShow()
        {
            // Written before the callback runs, so whatever the callback causes comes later in the
            // list.
            Heard.Add(SceneObject.Name + " shown");
            WhenShown?.Invoke();
        }

        protected override void OnHide() => Heard.Add(SceneObject.Name + " hidden");

        protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
        {
            base.HandleGameEvent(eventID, out stopPropagation, param);
            // An event without a parameter leaves a trailing space, which the expected texts
            // contain as well.
            Heard.Add($"{SceneObject.Name} {eventID} {param}");
        }
    }

    private sealed class Panel : ParentViewBehaviour
    {
        public Action? WhenShown { get; set; }
        public string? Keeps { get; set; }

        protected override void OnShow()
        {
            Heard.Add(SceneObject.Name + " shown");
            WhenShown?.Invoke();
        }

        protected override void OnHide() => Heard.Add(SceneObject.Name + " hidden");

        protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
        {
            // With Keeps unset no event matches, and the panel lets everything pass to its parent.
            stopPropagation = eventID == Keeps;
            Heard.Add($"{SceneObject.Name} {eventID} {param}");
        }
    }
}
