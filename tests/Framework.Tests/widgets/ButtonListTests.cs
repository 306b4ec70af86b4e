/*
 * Checks that DynamicButtonList makes entries from a template on demand, keeps hidden ones for
 * later and passes on their clicks. Key is the smallest clickable component that the list accepts,
 * with a Click that raises its event by hand.
 */
using Tavu.CustomUI.DynamicObjectList;
using Xunit;

namespace Larkmere.Tests.Widgets;

public class ButtonListTests : HostFixture
{
    private readonly DynamicButtonList<Key> _list;

    public ButtonListTests()
    {
        var template = new SceneObject("Key");
        template.Add<Key>();
        _list = new(template, new SceneObject("Keys").Transform);
    }

    [Fact]
    public void Entries_are_made_when_they_are_needed_and_used_again()
    {
        _list.DeactivateAll();
        // An index below zero gives null and makes no entry, so the count stays 0.
        Assert.Null(_list.GetObjectAt(-1));
        Assert.Equal(0, _list.Count);
        // Asking for index 2 makes entries 0 to 2.
        var third = _list[2];
        _list.DeactivateRest(1);
        _list.ActivateFirstXItems(9, createMissingItems: false);
        Assert.True(third.SceneObject.Active);
        _list.ActivateFirstXItems(4, createMissingItems: true);
        // The call for 9 made nothing and the call for 4 added just one, while the third entry is
        // still the same object.
        Assert.Equal((4, third), (_list.Count, _list[2]));
    }

    [Fact]
    public void The_list_tells_which_entry_was_clicked_until_it_is_disposed_of()
    {
        List<string> heard = [];
        var key = _list[3];
        key.Click();
        _list.OnButtonClicked.AddListener((item, _) => heard.Add(item == key ? "item" : "another"));
        _list.OnButtonClickedIndex.AddListener((index, _) => heard.Add($"{index}"));
        key.Click();
        Assert.Equal(["item", "3"], heard);
        _list.Dispose();
        key.Click();
        Assert.Equal(2, heard.Count);
    }

    private sealed class Key : Component, IClickableComponent
    {
        public event EventHandler? OnClicked;
        /// <summary>
        /// The interface demands this event; its empty accessors drop the handlers.
        /// </summary>
        public event EventHandler? OnHold { add { } remove { } }

        public void Click() => OnClicked?.Invoke(this, EventArgs.Empty);
    }
}
