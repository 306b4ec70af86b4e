/*
 * Checks the buttons that close a window, open one or switch an observed value, by invoking their
 * Clicked signal directly. The window tests read the outcome from Told, where the fixture and
 * TestWindow write, and the switch test reads the observable itself.
 */
using Engine.Ui;
using Tavu.DataStructures.Observables;
using Tavu.View;
using Tavu.View.Window.Util;
using Xunit;

namespace Larkmere.Tests.Views.Windows;

public class WindowButtonTests : WindowFixture
{
    /// <summary>
    /// All three return fields are filled, so the answer shows that ReturnValue alone chooses
    /// between them; Nothing leaves the result null. The window "Below" must stay open.
    /// </summary>
    [Theory]
    [InlineData(ReturnType.Nothing, "nothing")]
    [InlineData(ReturnType.String, "words")]
    [InlineData(ReturnType.Integer, "3")]
    [InlineData(ReturnType.Bool, "True")]
    public void A_button_closes_its_window_with_its_answer(ReturnType kind, string answer)
    {
        Open(Define("Below"));
        var window = Open(Define("A"));
        var button = new SceneObject("Button", window!.RootObject!.Transform).Add<CloseWindowButton>();
        (button.ReturnValue, button.ReturnString, button.ReturnInt, button.ReturnBool) = (kind, "words", 3, true);
        button.Require<Button>().Clicked.Invoke();
        Assert.Equal("A: closed with " + answer, Told[^1]);
        Assert.Single(Manager.OpenedWindows);
    }

    /// <summary>
    /// The button's own context reaches "prepare", and its close callback receives the result given
    /// to the manager.
    /// </summary>
    [Fact]
    public void A_button_opens_a_window_and_tells_of_its_end()
    {
        var button = new SceneObject("Button", rect: true).Add<OpenWindowButton>();
        (button.WindowDefinition, button.context, button.overrideContext) = (Define("A"), "hello", true);
        button.CloseCallbackEvents.Add(closed => Told.Add($"answered {closed.Result}"));
        button.Require<Button>().Clicked.Invoke();
        Assert.Equal("A: prepare hello", Told[0]);
        Manager.CloseWindow("A", 7);
        Assert.Equal("answered 7", Told[^1]);
    }

    /// <summary>
    /// Two clicks lead from false to true and back, so the button inverts the value instead of
    /// setting a fixed one.
    /// </summary>
    [Fact]
    public void A_button_turns_a_value_on_and_off()
    {
        var value = new Observable<bool>(false);
        var button = new SceneObject("Switch", rect: true).Add<ToggleObserverButton>();
        button.Button = button.Add<Button>();
        button.Observe(value);
        Host.Step();
        button.Button.Clicked.Invoke();
        Assert.True(value.Value);
        button.Button.Clicked.Invoke();
        Assert.False(value.Value);
    }
}
