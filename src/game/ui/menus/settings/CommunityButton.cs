using Engine.Ui;

namespace UI.Menu;

/// <summary>Leads to what players can do for the game. A mark draws the eye to it until it was looked at once.</summary>
public sealed class CommunityButton : AViewBehaviour
{
    [Authored] private WindowDefinition _windowDefinition = null!;
    [Authored] private Button _button = null!;
    /// <summary>The window that it stands in makes room first.</summary>
    [Authored] private BaseWindowController Window = null!;
    [Authored] private SceneObject AttentionBubble = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _button.Clicked.Add(OnClicked);
    }

    protected override void OnShow()
    {
        base.OnShow();
        AttentionBubble.SetActive(!SaveData.ApplicationData.CommunityWindowOpened);
    }

    private void OnClicked()
    {
        SaveData.ApplicationData.CommunityWindowOpened = true;
        Window.CloseWindow(null, _ => VevIvaz.WindowManager.OpenWindowOnRoot(_windowDefinition));
    }
}
