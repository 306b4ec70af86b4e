/*
 * Checks what the screens share: the shield that catches touches, the short messages that rise and
 * vanish, and the names by which screens are found. The shield and the messages are driven through
 * services of the running game and then read from the scene, with the host stepped where an
 * animation has to run. Where a call is meant to log a complaint, Host.Expect comes before it.
 */
using Engine.Ui;
using Larkmere.Tests.Levels;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>What all screens and windows share.</summary>
public class ShellTests : LevelFixture
{
    private static ViewExtensions Shell => AGame.Service<ViewExtensions>();

    [Fact]
    public void Touches_are_caught_until_the_last_caller_lets_go()
    {
        var shield = Host.Find("TopUI/InputShield")!;
        Shell.ShowInvisibleLoadingOverlay("match");
        Shell.ShowInvisibleLoadingOverlay("shop");
        Host.Expect("called multiple times by shop");
        // Callers are held by name and not counted: after this second call for the shop a single
        // Hide still frees it.
        Shell.ShowInvisibleLoadingOverlay("shop");
        Shell.HideInvisibleLoadingOverlay("match");
        Assert.True(shield.Active);
        Shell.HideInvisibleLoadingOverlay("shop");
        Assert.False(shield.Active);
        Host.Expect("without first calling");
        Shell.HideInvisibleLoadingOverlay("shop");
    }

    [Fact]
    public void A_message_rises_where_the_player_has_tapped_and_is_gone_after_a_second()
    {
        var messages = AGame.Service<MessagesManager>();
        messages.SpawnHintMessage(messages.TermNotEnoughCoins, messages.ColorNegative, new Vector3(1, 2, 50), MessageLayerType.UI);
        messages.SpawnHintMessage(messages.TermOccupied, messages.ColorNegative, new Vector3(1, 2, 50), MessageLayerType.WindowLayer);
        Host.StepSeconds(0.5f);
        List<MessageController> shown = [];
        Host.Find("TopUI/Messages")!.GetAllBelow(shown);
        Assert.Equal(["Not enough coins", "Somebody stands there"], shown.Select(message => message.MessageText!.Value));
        Assert.Equal([5, 27], shown.Select(message => message.SceneObject.Layer));
        // The message's own place stays at the tapped point, while its inner rectangle climbs.
        Assert.All(shown, message => Assert.True(message.RectTransform.AnchoredPosition.Y > 20 && (message.Transform.Position.X, message.Transform.Position.Y) == (1, 2)));
        Host.StepSeconds(0.7f);
        // By now 1.2 seconds have passed since the messages were spawned.
        Assert.All(shown, message => Assert.False(message.SceneObject.Active));
    }

    [Fact]
    public void Near_the_edge_a_message_stands_aside_to_be_read()
    {
        var canvas = (RectTransform)Host.Find("TopUI")!.Transform;
        var messages = AGame.Service<MessagesManager>();
        // Half the width from the middle is the right edge. On a canvas 1600 wide the message is
        // spawned at 800, and its right end must come to rest at 800 or less.
        messages.SpawnHintMessage("Supply/Empty", Color.White, canvas.ToWorld(new Vector3(canvas.Rect.Width / 2, 0, 0)), MessageLayerType.UI);
        Host.StepSeconds(0.7f);
        var words = Host.Find("TopUI/Messages")!.GetBelow<MessageController>()!.RectTransform;
        Assert.InRange(canvas.ToLocal(words.ToWorld(new Vector3(words.Rect.Width / 2, 0, 0))).X, 0, canvas.Rect.Width / 2);
    }

    [Theory]
    [InlineData("PlayView", true, ScreenIDs.ScreenID.PLAY_SCREEN)]
    [InlineData("EventsView", true, ScreenIDs.ScreenID.EVENTS_SCREEN)]
    [InlineData("eventsview", false, ScreenIDs.ScreenID.PLAY_SCREEN)]
    [InlineData(null, false, ScreenIDs.ScreenID.PLAY_SCREEN)]
    public void Screens_are_known_by_name(string? name, bool isKnown, ScreenIDs.ScreenID id)
    {
        // The tuple is filled from left to right, so found is set before it is read. Names are
        // matched by case, and a failed lookup leaves PLAY_SCREEN.
        Assert.Equal((isKnown, id), (ScreenIDs.TryToParseScreenID(name, out var found), found));
        Assert.Null(ScreenIDs.ToStringID((ScreenIDs.ScreenID)7));
    }
}
