using UI.LevelUI;

namespace UI.Menu;

/// <summary>What a match is opened with: the saved match that is played.</summary>
public sealed class LevelScreenContext
{
    /// <summary>None any more once the match has taken it. What is still here when the screen has opened could not be played.</summary>
    public SinglePlayerMapData? SinglePlayerMapData { get; set; }
}

/// <summary>The screen of a running match: it hands the match to its controller and starts it when the player is there.</summary>
public class LevelScreenController : ScreenControllerExtended
{
    private AGameController? _gameController;
    private bool _isPlayable;

    /// <summary>Stands on a root of the same scene.</summary>
    public AGameController GameController => _gameController ??= FindGameController();

    public override void PrepareScreen(object[]? list)
    {
        base.PrepareScreen(list);
        if (GetParam<LevelScreenContext>(list) is not { SinglePlayerMapData: { } match } context)
            throw new ArgumentException("[GameController].PrepareScreen - missing MapData in params");
        _isPlayable = TryInitialize(match);
        if (_isPlayable)
            context.SinglePlayerMapData = null;
        if (_isPlayable)
            Get<LevelEnemyCitiesHintTagsController>()?.Initialize();
        if (AGame.TryGetService(out ViewExtensions? view))
            view.ClearCurrencies();
    }

    public override void OnScreenReady()
    {
        base.OnScreenReady();
        if (!_isPlayable)
            return;
        OnMatchWillStart();
        GameController.StartGame();
        VevIvaz.Instance!.StartRoutine(UncoverMatch());
    }

    public override void OnScreenFocusChange(bool hasFocus)
    {
        base.OnScreenFocusChange(hasFocus);
        GameController.OnScreenFocusChange(hasFocus);
    }

    public override void HandleBackKeyPress() => GameController.OnBackKeyPressed();

    /// <summary>The player is there, and the match has not begun.</summary>
    protected virtual void OnMatchWillStart() { }

    /// <summary>A match that cannot be loaded stays with whoever has opened the screen.</summary>
    private bool TryInitialize(SinglePlayerMapData match)
    {
        try
        {
            GameController.InitializeGame(match);
            return true;
        }
        catch (Exception error)
        {
            Debug.LogException(error, this);
            return false;
        }
    }

    private static IEnumerator UncoverMatch()
    {
        yield return null;
        yield return null;
        if (AGame.TryGetService(out ViewExtensions? view))
            view.LevelLoadingOverlay?.FadeOut();
    }

    private AGameController FindGameController()
    {
        using var roots = TempList<SceneObject>.GetList();
        SceneObject.Scene.GetRoots(roots);
        return roots.Select(root => root.Get<AGameController>()).First(controller => controller != null)!;
    }
}
