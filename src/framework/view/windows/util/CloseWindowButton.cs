using Engine.Ui;
using Tavu.View.Window.Behaviour;

namespace Tavu.View.Window.Util;

public enum ReturnType { Nothing, String, Integer, Bool }

/// <summary>A button of a window that does its work while the window is shown.</summary>
[Requires(typeof(Button))]
public abstract class AWindowButton : AWindowBehaviour
{
    public abstract void OnClicked();

    protected override void OnWanted(bool isWanted)
    {
        var clicked = Get<Button>()?.Clicked;
        clicked?.Remove(OnClicked);
        if (isWanted)
            clicked?.Add(OnClicked);
    }
}

/// <summary>Closes its window with an authored answer.</summary>
public class CloseWindowButton : AWindowButton
{
    [Authored] public bool CloseImmediately;
    /// <summary>Which of the following is the answer.</summary>
    [Authored] public ReturnType ReturnValue;
    [Authored] public string ReturnString = "";
    [Authored] public int ReturnInt;
    [Authored] public bool ReturnBool;

    public override void OnClicked() => CloseWindow(CloseImmediately, ReturnValue switch
    {
        ReturnType.Nothing => null,
        ReturnType.String => ReturnString,
        ReturnType.Integer => ReturnInt,
        ReturnType.Bool => ReturnBool,
        _ => throw new ArgumentOutOfRangeException(nameof(ReturnValue), ReturnValue, $"Button '{SceneObject.Name}'"),
    });
}
