/*
 * Checks views that hang below a parent view: parts that are switched on and off, buttons,
 * translated texts, data-bound elements and the safe area. The constructor creates the panel and
 * Make places components beneath it, so calling OnShowView and OnHideView on the panel reaches
 * them. The private classes at the end are minimal views that record what happens to them.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.View;
using Tavu.View.Modular;
using Xunit;

namespace Larkmere.Tests.Views;

public class LeafViewTests : GameFixture
{
    private readonly BaseParentViewBehaviour _panel;

    public LeafViewTests() => _panel = new SceneObject("Panel", rect: true).Add<BaseParentViewBehaviour>();

    [Fact]
    public void Parts_of_a_hidden_view_are_switched_off()
    {
        var text = Make<Text>();
        text.SceneObject.Add<ViewTextBehaviour>();
        var group = Make<CanvasGroup>();
        group.SceneObject.Add<ViewCanvasGroupBehaviour>();
        var animator = Make<Animator>();
        // This one is told to ignore visibility and must stay enabled when the panel hides, unlike
        // the text and the group.
        animator.SceneObject.Add<ViewAnimatorBehaviour>().IgnoreViewVisibility = true;

        _panel.OnShowView();
        Assert.Equal((true, 1, true), (text.IsEnabled, group.Alpha, group.Interactable));
        _panel.OnHideView();
        Assert.Equal((false, 0, false), (text.IsEnabled, group.Alpha, group.Interactable));
        Assert.True(animator.IsEnabled);
    }

    [Fact]
    public void A_button_passes_its_clicks_on_while_it_is_shown()
    {
        var button = Make<Button>();
        var clicks = 0;
        button.SceneObject.Add<SingleButtonViewBehaviour>().OnClickEvent = () => clicks++;
        // Three clicks are made, before, during and after showing, and only the middle one may
        // reach the handler.
        button.Clicked.Invoke();
        _panel.OnShowView();
        button.Clicked.Invoke();
        _panel.OnHideView();
        button.Clicked.Invoke();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Finished_texts_change_their_language_as_soon_as_they_are_shown()
    {
        var sign = Make<Sign>();
        _panel.OnShowView();
        Localization.Language = "German (Germany)";
        _panel.OnHideView();
        Localization.Language = "Spanish (Spain)";
        // The language changed again while the view was hidden, so the sign still shows the words
        // from before.
        Assert.Equal("Deutsch", sign.Words);
        _panel.OnShowView();
        _panel.OnHideView();
        _panel.OnShowView();
        // Two writings in all, one for each language: the change made while hidden is caught up
        // once on showing, and showing again in the same language writes nothing more.
        Assert.Equal(("Español", 2), (sign.Words, sign.Writings));
    }

    [Fact]
    public void Elements_show_the_data_of_their_view()
    {
        var view = Make<Card>();
        var element = Make<CardName>();
        element.ParentModularView = view;
        var news = new List<string?>();
        view.SignalDataWillUnlink.AddListener(old => news.Add("without " + old));
        view.SignalLinkedDataChanged.AddListener(data => news.Add(data));

        // The data is linked before the panel is shown, so the element has to receive it on
        // showing.
        view.LinkedData = "Bowman";
        _panel.OnShowView();
        Assert.Equal("Bowman", element.Name);
        // Linking the same value again must be silent, so the list below holds "Bowman" only once.
        view.LinkedData = "Bowman";
        view.LinkedData = "Scout";
        _panel.OnHideView();
        // The panel is hidden by now. The view still signals the change, but the element is not
        // updated and keeps "Scout".
        view.LinkedData = null;
        Assert.Equal("Scout", element.Name);
        // The signal for unlinking comes before the one for the new data, and it is not sent for
        // the first link because there was nothing to unlink.
        Assert.Equal(["Bowman", "without Bowman", "Scout", "without Scout", null], news);
    }

    [Fact]
    public void The_interface_keeps_clear_of_the_edges_that_it_is_told()
    {
        var area = Make<Notched>().Require<RectTransform>();
        // Only the height is respected: 0.1 and 0.1 + 0.8 = 0.9 become the vertical anchors, while
        // the left inset of 100 is ignored and the width stays at 0 to 1.
        Assert.Equal((new Vector2(0, 0.1f), new Vector2(1, 0.9f)), (area.AnchorMin, area.AnchorMax));
    }

    private T Make<T>() where T : Component => new SceneObject(typeof(T).Name, _panel.Transform, rect: true).Add<T>();

    private sealed class Sign : AViewBehaviour
    {
        public string? Words { get; private set; }
        public int Writings { get; private set; }

        protected override void WhenCreated()
        {
            base.WhenCreated();
            // Counts the writings along with the words, so that a needless second writing shows up
            // in the test.
            WriteInEachLanguage(() => (Words, Writings) = (Localization.Translate("Settings/Language/Own"), Writings + 1));
        }
    }

    private sealed class Card : AModularView<string>;

    private sealed class CardName : AModularViewElement<string>
    {
        public string? Name { get; private set; }

        protected override void OnLinkedDataChanged(string? data) => Name = data;
    }

    private sealed class Notched : SafeAreaController
    {
        protected override Rect GetSafeArea() => new(100, Device.ScreenHeight * 0.1f, 1000, Device.ScreenHeight * 0.8f);
    }
}
