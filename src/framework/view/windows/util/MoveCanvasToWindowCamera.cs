using Engine.Ui;

namespace Tavu.View.Window.Util;

/// <summary>Draws the canvas beside it with the camera of the windows.</summary>
[Requires(typeof(Canvas))]
public sealed class MoveCanvasToWindowCamera : Component
{
    protected override void WhenStarted()
    {
        base.WhenStarted();
        Require<Canvas>().Camera = AGame.Service<WindowManager>().MainCamera;
    }
}
