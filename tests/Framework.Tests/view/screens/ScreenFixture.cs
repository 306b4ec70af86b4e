/*
 * Gives screen tests a running game with a window manager and a screen manager, and screens that
 * record their life. The constructor writes the scenes, resets the recorder, and connects both
 * managers. Tests set preload modes with Keep, change screens with Go, and read the order of calls
 * from Heard or TakeHeard. RecordingScreen adds one entry for each step and can throw in a chosen
 * one.
 */
using Engine.Ui;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Views;

/// <summary>A game with small screens "A", "B" and "C", whose controllers write down what they hear.</summary>
public abstract class ScreenFixture : ContentFixture
{
    protected ScreenFixture()
    {
        new SceneObject("Root").Add<DefaultGame>();
        foreach (var name in (string[])["A", "B", "C"])
            Write($"scenes/{name}.xml", $"""<scene><object name="{name}"><RecordingScreen/></object></scene>""");
        // The recorder is static and outlives a test, so both the list and the chosen failure must
        // be reset here.
        RecordingScreen.Heard.Clear();
        RecordingScreen.FailsIn = "";
        Windows = MakeWindows();
        var screens = new SceneObject("Screens");
        // The object is inactive while the manager is added, so that WindowManager is set before
        // the manager becomes active.
        screens.SetActive(false);
        Screens = screens.Add<ScreenManager>();
        Screens.WindowManager = Windows;
        screens.SetActive(true);
    }

    protected WindowManager Windows { get; }

    protected ScreenManager Screens { get; }

    protected static List<string> Heard => RecordingScreen.Heard;

    protected void Go(string screen, params object[] parameters)
    {
        Assert.True(Screens.ChangeScreen(screen, parameters));
        // A change is over when NextScreenName is null again. That also holds for a change that
        // failed, so Go does not prove that the wanted screen was reached.
        Assert.True(Host.StepUntil(() => Screens.NextScreenName == null));
    }

    protected void Keep(string screen, ScreenPreloadType mode)
    {
        // The first call makes the settings asset and later calls add to it, so a test can keep
        // several screens.
        Screens.ScreenPreloadSetting ??= DataAsset.Make<ScreenModes>("Modes");
        Screens.ScreenPreloadSetting.Screens.Add(new ScreenPreloadSettings { ID = screen, PreloadType = mode });
    }

    private static WindowManager MakeWindows()
    {
        var root = new SceneObject("Windows");
        var windows = root.Add<WindowManager>();
        windows.MainUI = Layer("Main");
        windows.TopUI = Layer("Top");
        windows.BottomUI = Layer("Bottom");
        return windows;

        RectTransform Layer(string name) => (RectTransform)new SceneObject(name, root.Transform, rect: true).Transform;
    }

    /// <summary>What was heard since the last question.</summary>
    protected static string TakeHeard()
    {
        // Joined before the clear, because Heard is the live list and not a copy.
        var all = string.Join(", ", Heard);
        Heard.Clear();
        return all;
    }
}

public sealed class RecordingScreen : BaseScreenController
{
    public static readonly List<string> Heard = [];

    /// <summary>The step in which every screen throws.</summary>
    public static string FailsIn { get; set; } = "";

    public override IEnumerator InitializeScreen()
    {
        // The pause makes initialization last beyond one step, so a change cannot finish at once.
        yield return null;
        Hear("initialized");
    }

    /// <summary>
    /// Only the first string among the parameters is written: 7, " with a gift", " and another"
    /// gives "prepared with a gift".
    /// </summary>
    public override void PrepareScreen(object[]? list) => Hear("prepared" + GetParam<string>(list));
    public override void OnScreenOpened() => Hear("opened");
    public override void OnScreenReady() => Hear("ready");

    public override void OnScreenClosing()
    {
        base.OnScreenClosing();
        Hear("closing");
    }

    public override void OnScreenWillDestroy() => Hear("ending");
    public override void OnScreenFocusChange(bool hasFocus) => Hear(hasFocus ? "focused" : "unfocused");
    public override void HandleBackKeyPress() => Hear("back");

    protected override void OnShow() => Hear("shown");
    protected override void OnHide() => Hear("hidden");

    private void Hear(string step)
    {
        // The entry is written before the throw, so a failing step is still seen in the list.
        Heard.Add($"{SceneObject.Name} {step}");
        // The whole step is compared, so "prepared" fails only if no text parameter was added to
        // it.
        if (step == FailsIn)
            throw new InvalidOperationException("The test fails here");
    }
}
