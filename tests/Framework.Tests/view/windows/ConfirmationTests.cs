/*
 * Opens the game's own confirmation window through the window manager and checks its answers, its
 * texts, leaving the game and the blurred picture behind it. The constructor loads the window
 * definition and a setup, which a test may change before it passes the setup to Open as the
 * context. Answers are read from the last line of Told, which the callback given by Open writes on
 * closing.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Window.Blur;
using Tavu.View.Window.Util;
using Xunit;

namespace Larkmere.Tests.Views.Windows;

public class ConfirmationTests : WindowFixture
{
    private const string Buttons = "Main/Confirm/Frame/Body/";

    private readonly WindowDefinition _confirm;
    private readonly ConfirmationWindowSetup _quit;

    public ConfirmationTests()
    {
        _confirm = Assets.Load<WindowDefinition>("WindowConfirm")!;
        _quit = Assets.Load<ConfirmationWindowSetup>("ConfirmQuit")!;
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.Orthographic, camera.OrthographicSize) = (true, 4.5f);
    }

    /// <summary>
    /// YesButtonPosition decides which button means true: with Right, the right button answers true
    /// and the left one false. The back key answers false.
    /// </summary>
    [Theory]
    [InlineData("Left", ConfirmationWindowSetup.Position.Right, false)]
    [InlineData("Right", ConfirmationWindowSetup.Position.Right, true)]
    [InlineData("Back", ConfirmationWindowSetup.Position.Right, false)]
    [InlineData("Left", ConfirmationWindowSetup.Position.Left, true)]
    [InlineData("Right", ConfirmationWindowSetup.Position.Left, false)]
    public void A_question_is_answered_by_its_buttons_and_the_back_key(string pressed, ConfirmationWindowSetup.Position yes, bool answer)
    {
        _quit.YesButtonPosition = yes;
        Open(_confirm, _quit);
        Host.StepSeconds(0.5f);
        var isYesLeft = yes == ConfirmationWindowSetup.Position.Left;
        Assert.Equal(isYesLeft ? "Yes, see you!" : "No, I'll stay", Words("Left/Label"));
        if (pressed == "Back")
            Manager.WindowDetailInFocus!.WindowController!.HandleBackKeyPress();
        else
            Host.Click(Buttons + pressed);
        Host.StepSeconds(0.5f);
        Assert.Equal($"WindowConfirm: closed with {answer}", Told[^1]);
    }

    /// <summary>
    /// The same window is filled twice, so the setup's text has to replace the plain one left from
    /// the first opening.
    /// </summary>
    [Fact]
    public void A_question_may_be_a_plain_text_and_then_a_setup_again()
    {
        Open(_confirm, "Really?");
        Assert.Equal("Really?", Words("Question"));
        Manager.CloseAllWindowsImmediately();
        Open(_confirm, _quit);
        Assert.StartsWith("Everything is saved.", Words("Question"));
    }

    /// <summary>
    /// The first close brings no result and must not count as a yes; the result of the second
    /// decides whether the host quits.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_yes_leaves_the_game(bool isYes)
    {
        QuitGameButton.QuitGameWithConfirmation(_confirm, _quit);
        Manager.CloseWindow("WindowConfirm");
        Host.StepSeconds(0.5f);
        Manager.CloseWindow("WindowConfirm", isYes);
        Host.StepSeconds(0.5f);
        Assert.Equal(isYes, Host.HasQuit);
    }

    [Fact]
    public void The_picture_behind_a_window_is_taken_before_it_opens_and_given_back_when_it_has_closed()
    {
        var camera = Camera.All[0];
        camera.Layers = LayerMask.All;
        Manager.BlurredBackgroundIgnoreLayers = LayerMask.Of(5);
        CachedRenderTextures.SignalWillRenderBlurredBackground.AddListener(() => Told.Add("picture begins"));
        CachedRenderTextures.SignalBlurredBackgroundRenderingFinished.AddListener(() => Told.Add("picture ends"));

        var window = Open(_confirm, _quit);
        // The list is complete: the picture is finished before the Opening event, and nothing else
        // is told before the host steps.
        Assert.Equal(["picture begins", "picture ends", "WindowConfirm: event Opening"], News());
        // The camera has its own layers and target back, although layer 5 was left out of the
        // picture.
        Assert.Equal((LayerMask.All, null), (camera.Layers, camera.Target));
        var picture = window!.RootObject!.GetBelow<RawImage>()!;
        Assert.False(picture.Require<WindowBlurredBackground>().LayerMask.Has(5));
        Assert.Equal((Device.ScreenWidth, Device.ScreenHeight), (picture.Texture!.Width, picture.Texture.Height));
        Manager.CloseAllWindowsImmediately();
        Assert.Null(picture.Texture);

        Manager.TurnOffBlurredBackgrounds = true;
        Open(_confirm, _quit);
        // The fixture sets the game's windows to LoadAndStore, so the reopened window still has
        // the same RawImage to look at.
        Assert.Null(picture.Texture);
    }

    private string Words(string path) => Host.Find(Buttons + path)!.Require<Text>().Value;
}
