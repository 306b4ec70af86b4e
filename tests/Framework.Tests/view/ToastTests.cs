/*
 * Checks the in-game notification manager: how toasts are queued, stacked, moved up and filled
 * with text and icons. The constructor builds a manager with the "ui/Toast" prefab and connects it
 * to an event aggregator. Tests then send toasts either as events or directly through
 * ShowNotification, advance the host, and read the state back through Shown and Lines.
 */
using Engine.Rendering;
using Engine.Ui;
using Larkmere.Tests.Modules;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.View.Notifications;
using Xunit;

namespace Larkmere.Tests.Views;

public class ToastTests : SequenceFixture
{
    private readonly EventAggregator _events = new();
    private readonly InGameNotificationManager _manager;

    public ToastTests()
    {
        var place = new SceneObject("Toasts", rect: true);
        _manager = place.Add<InGameNotificationManager>();
        _manager.ParentTransform = place.Require<RectTransform>();
        _manager.NotificationPrefab = Assets.Load<AInGameNotificationController>("ui/Toast")!;
        // Without this the manager would not hear the events that most tests trigger on the
        // aggregator.
        _manager.RegisterListeners(_events);
    }

    [Fact]
    public void A_few_toasts_stand_below_each_other_and_the_others_follow_in_their_order()
    {
        for (var i = 1; i <= 5; i++)
            _events.Trigger(new CustomNotificationEvent($"News {i}", null));
        Host.Step();
        // Three toasts fit at once, each 150 lower than the one before; "News 4" and "News 5" wait
        // their turn.
        Assert.Equal([("News 1", 0), ("News 2", -150), ("News 3", -300)], Shown());

        // All three go together, and the next ones use the same objects.
        Assert.True(Host.StepUntil(() => Shown()[0].Text == "News 4", 5));
        Host.Step();
        Assert.Equal(["News 4", "News 5"], Shown().Select(toast => toast.Text));
        // Five toasts were shown with three objects, so finished ones are used again instead of
        // new ones being made.
        Assert.Equal(3, _manager.Transform.ChildCount);
    }

    [Fact]
    public void Toasts_rise_when_one_above_them_has_gone()
    {
        _manager.ShowNotification(new InGameInfoNotification("First", null));
        // The head start of one second lets "First" end while "Second" is still standing.
        Host.StepSeconds(1);
        _manager.ShowNotification(new InGameInfoNotification("Second", null));
        Assert.True(Host.StepUntil(() => Shown().Count == 1, 5));
        var start = Shown()[0].Y;
        Host.Step(10);
        // Speed is a distance per step, not per second: ten steps raise the toast by exactly ten
        // times Speed.
        Assert.Equal(start + 10 * _manager.Speed, Shown()[0].Y);
        Host.Step(30);
        // Forty steps in all bring it to the top place, where it stops at 0 and does not
        // overshoot.
        Assert.Equal(0, Shown()[0].Y);
    }

    [Fact]
    public void Toasts_that_were_cleared_away_make_room_for_others()
    {
        for (var i = 1; i <= 3; i++)
            _events.Trigger(new CustomNotificationEvent($"Old {i}", null));
        Host.StepSeconds(1);
        foreach (var toast in _manager.Transform.Children)
            EngineObject.Destroy(toast.SceneObject);
        // The destroyed toasts were never dismissed through the manager, yet after this step it
        // must count their places as free and put "New" at the top.
        Host.Step();
        _events.Trigger(new CustomNotificationEvent("New", null));
        Assert.Equal(("New", 0), Shown().Single());
    }

    [Fact]
    public void A_toast_shows_the_lines_and_the_icon_that_it_was_given()
    {
        var icon = Assets.Load<Sprite>("IconGift");
        _events.Trigger(new CustomNotificationEvent("Hurrah", "A gift", icon, new Color(1, 0, 0)));
        _events.Trigger(new CustomLocalizedNotificationEvent("", "Object/Forest", null, Color.White));
        _events.Trigger(new CustomUniversalNotificationEvent(new I2UniversalTranslation("Currency/Gold", localizeParams: [new IntLocalizeParam("n", 3)]), icon));
        // A null notification is ignored, so three toasts are expected below, not four.
        _manager.ShowNotification((IInGameNotification?)null);
        Host.Step();
        Assert.Equal(["Hurrah|A gift|", "||Forest", "||Gold"], _manager.ActiveNotifications.Select(toast => Lines(toast.View)));
        // The second toast was given no icon and falls back to "IconLark".
        Assert.Equal(["IconGift", "IconLark", "IconGift"], _manager.ActiveNotifications.Select(toast => toast.View.Icon.Sprite!.Name));
        Assert.Equal(new Color(1, 0, 0), _manager.ActiveNotifications[0].View.TitleText.Color);
    }

    /// <summary>
    /// A line whose object is inactive is read as empty text, so leftover text in a hidden line
    /// does not count.
    /// </summary>
    private static string Lines(InGameNotificationView view) =>
        string.Join('|', new[] { view.TitleText, view.DescriptionText, view.InfoText }.Select(line => line.SceneObject.ActiveSelf ? line.Value : ""));

    private List<(string Text, float Y)> Shown() =>
        [.. _manager.ActiveNotifications.Select(toast => (toast.View.InfoText.Value, toast.Require<RectTransform>().AnchoredPosition.Y))];
}
