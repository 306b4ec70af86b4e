/*
 * Builds small trees of notification holders in memory and checks what a badge shows for them. The
 * constructor hangs _quests under _menu, so both tests change something at or below the child and
 * the result is read from the parent. Make assembles each component on an object that stays
 * inactive until Set has filled its private fields by reflection.
 */
using System.Reflection;
using Engine.Ui;
using Tavu.Services;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>Badges, and what they count.</summary>
public class BadgeTests : GameFixture
{
    private readonly GlobalNotificationHolder _menu = DataAsset.Make<GlobalNotificationHolder>("Menu");
    private readonly GlobalNotificationHolder _quests = DataAsset.Make<GlobalNotificationHolder>("Quests");

    public BadgeTests()
    {
        Set(_menu, "globalChildHolders", new List<GlobalNotificationHolder> { _quests });
        _menu.Initialize();
    }

    [Fact]
    public void A_badge_counts_what_waits_further_inside_and_goes_with_the_last_of_it()
    {
        var content = new SceneObject("Content", rect: true);
        var number = content.Add<Text>();
        var badge = Make<NotificationIconDisplay>(("notification", _menu), ("content", content), ("number", number));
        badge.OnShowView();
        Assert.False(content.ActiveSelf);

        // Two from _quests and one from the card make 3. The badge is still hidden right after the
        // change and shows the sum only once the host has stepped.
        _quests.OwnNotificationsCount = 2;
        var card = Make<DynamicNotificationHolder>(("globalParentHolder", _menu));
        card.OwnNotificationsCount = 1;
        Assert.False(content.ActiveSelf);
        Host.Step();
        Assert.Equal((true, "3"), (content.ActiveSelf, number.Value));

        EngineObject.Destroy(card.SceneObject);
        Host.Step(2);
        Assert.Equal("2", number.Value);
        _quests.OwnNotificationsCount = 0;
        Host.Step();
        Assert.False(content.ActiveSelf);
    }

    [Fact]
    public void A_place_waits_while_any_of_its_objects_can_be_seen()
    {
        var signs = new[] { "Ready", "New" }.Select(name => new SceneObject(name).Add<EnabledSignalDispatcher>()).ToList();
        Make<NotificationEnabledSetter>(("globalHolder", _quests), ("enableDispatchers", signs));
        signs[0].SceneObject.SetActive(false);
        Assert.True(_quests.OwnNotificationEnabled);
        signs[1].SceneObject.SetActive(false);
        // The last sign has just gone, so nothing of _quests may reach the total of its parent.
        Assert.Equal(0, _menu.TotalNotificationsCount);
    }

    private static T Make<T>(params (string Name, object Value)[] authored) where T : Component
    {
        var made = new SceneObject(typeof(T).Name, rect: true);
        // Inactive while the fields are filled, so that whatever activation runs finds them set.
        made.SetActive(false);
        var component = made.Add<T>();
        foreach (var (name, value) in authored)
            Set(component, name, value);
        made.SetActive(true);
        return component;
    }

    private static void Set(object target, string name, object value)
    {
        FieldInfo? field = null;
        // Private fields of a base class are not found through the derived type, so each level is
        // asked in turn. A name that no level declares ends in a NullReferenceException above
        // object.
        for (var type = target.GetType(); field == null; type = type.BaseType!)
            field = type.GetField(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
        field.SetValue(target, value);
    }
}
