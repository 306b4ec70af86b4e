using Engine.Ui;

namespace Tavu.View.Screen.Utils;

/// <summary>The button beside it leads to another screen.</summary>
public sealed class ChangeScreenButton : Component
{
    [Authored] public string ScreenID = "";

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Require<Button>().Clicked.Add(OnClick);
    }

    private void OnClick() => AGame.Service<ScreenManager>().ChangeScreen(ScreenID, []);
}
