/*
 * Leads through a row of pages, of which one at most is active, and closes after the last. The top
 * bar is hidden while the window prepares and comes back when it closes. The button is listened to
 * only between opening and closing.
 */
using Engine.Ui;
using UI.Menu;

namespace UI.LevelUI;

/// <summary>The first words of the first match, page by page. Meanwhile the top bar is away.</summary>
public sealed class TutorialWelcomeWindowController : WindowControllerExtended
{
    [Authored] private Button nextPageButton = null!;
    [Authored] private List<SceneObject> pages = [];

    private int _currentPageIndex;
    private IngameTopUIController? _ingameTopUiController;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        // Kept until closing, because the same bar must be switched on again.
        _ingameTopUiController = SceneManager.FindFirst<IngameTopUIController>(inactive: true);
        _ingameTopUiController?.SceneObject.SetActive(false);
        SetPage(0);
    }

    public override void OnWindowOpened()
    {
        base.OnWindowOpened();
        nextPageButton.Clicked.Add(ShowNextPage);
    }

    public override void OnWindowClosed(bool onPreload)
    {
        base.OnWindowClosed(onPreload);
        nextPageButton.Clicked.Remove(ShowNextPage);
        _ingameTopUiController.OrNull()?.SceneObject.SetActive(true);
        _ingameTopUiController = null;
    }

    public void SetPage(int index)
    {
        _currentPageIndex = index;
        // An index outside the list hides all pages.
        for (var i = 0; i < pages.Count; i++)
            pages[i].SetActive(i == index);
    }

    public void ShowNextPage()
    {
        // With three pages the index goes 0, 1, 2, and the next press closes. An empty list closes
        // at the first press.
        if (_currentPageIndex + 1 < pages.Count)
            SetPage(_currentPageIndex + 1);
        else
            CloseWindow();
    }
}
