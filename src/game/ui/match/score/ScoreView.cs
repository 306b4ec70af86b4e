using Engine.Rendering;
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using static UI.LevelUI.IngameScoreWindowController;

namespace UI.LevelUI;

/// <summary>Points by what they were earned for, and the players by rank. The score window and the results of a match share it.</summary>
public sealed class ScoreView : Component
{
    [Authored] private SceneObject _entryPrefab = null!;
    [Authored] public Transform ScoreEntryParent = null!;
    [Authored] public Button ShowDetailsBtn = null!;
    /// <summary>Says what the button does while the details are hidden.</summary>
    [Authored] public SceneObject ShowText = null!;
    [Authored] public SceneObject HideText = null!;
    [Authored] public bool DetailsVisible = true;
    [Authored] public bool AllowShowDetailsBtn = true;
    /// <summary>Rows that stay when the details are hidden.</summary>
    [Authored] public int[] HiddenDetailsActiveStatIndices = [];
    [Authored] public Text? TotalScoreText;

    /// <summary>The groups stand side by side while the details are hidden.</summary>
    [Authored] private SceneObject _sumPrefab = null!;
    [Authored] private Transform _sumParent = null!;

    [Authored] private SceneObject _otherPlayerPrefab = null!;
    [Authored] public Transform OtherPlayerScoreParent = null!;
    /// <summary>Makes room for the details.</summary>
    [Authored] private SceneObject? _shownWithoutDetails;

    [Authored] public Sprite? ExplorationCategoryIcon;
    [Authored] public Sprite? CombatCategoryIcon;
    [Authored] public Sprite? EconomyCategoryIcon;

    private DynamicSceneObjectList<ScoreEntryView>? _entries;
    private int _entriesNum;
    private DynamicSceneObjectList<ScoreEntryView>? _sums;
    private int _sumsNum;
    private DynamicSceneObjectList<ScoreOtherPlayerView>? _orderedPlayerList;
    private int _orderedPlayerNum;

    public void SetTotalScore(int totalScore) => TotalScoreText.OrNull()?.Value = totalScore.InLanguage();

    public void ResetEntries()
    {
        _entries?.DeactivateAll();
        _sums?.DeactivateAll();
        _entriesNum = _sumsNum = 0;
    }

    /// <param name="isTotal">It stands for a whole group.</param>
    public void AddEntry(string titleTerm, Sprite? icon, int score, bool useShadowDiffer, bool isTotal)
    {
        _entries ??= new(_entryPrefab, ScoreEntryParent);
        Show(_entries[_entriesNum++]!);
        _sums ??= new(_sumPrefab, _sumParent);
        if (isTotal)
            Show(_sums[_sumsNum++]!);

        void Show(ScoreEntryView entry)
        {
            entry.SetScore(titleTerm, icon, score, useShadowDiffer, isTotal);
            entry.SceneObject.SetActive(true);
        }
    }

    public void ResetOtherPlayers()
    {
        _orderedPlayerList?.DeactivateAll();
        _orderedPlayerNum = 0;
    }

    /// <summary>Below those that were added before.</summary>
    public void AddPlayerOrdered(ScoreViewPlayer scoreViewPlayer)
    {
        _orderedPlayerList ??= new(_otherPlayerPrefab, OtherPlayerScoreParent);
        var row = _orderedPlayerList[_orderedPlayerNum++]!;
        row.SetScore(_orderedPlayerNum, scoreViewPlayer);
        row.SceneObject.SetActive(true);
    }

    public void SetupShowDetailsButton()
    {
        ShowDetailsBtn.SceneObject.SetActive(AllowShowDetailsBtn);
        SetDetailsVisibility(DetailsVisible);
    }

    public void SetDetailsVisibility(bool show)
    {
        for (var i = 0; i < ScoreEntryParent.ChildCount; i++)
            ScoreEntryParent.Child(i).SceneObject.SetActive(show || HiddenDetailsActiveStatIndices.Contains(i));
        DetailsVisible = show;
        ShowText.SetActive(!show);
        HideText.SetActive(show);
        _shownWithoutDetails?.SetActive(!show);
    }

    /// <summary>What the button does.</summary>
    public void ToggleDetailsVisibility() => SetDetailsVisibility(!DetailsVisible);
}
