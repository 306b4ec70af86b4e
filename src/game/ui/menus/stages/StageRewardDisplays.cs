using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;

namespace UI.Menu;

/// <summary>A piece of the way over all isles, as the list shows it.</summary>
public abstract class AStageRewardPartDisplay : ListCell
{
    public abstract void SetData(StageRewardsItemData data);

    /// <summary>It leaves the view.</summary>
    public virtual void Clear() { }
}

public sealed class StageRewardsWorldSeparatorDisplay : AStageRewardPartDisplay
{
    public override void SetData(StageRewardsItemData data) { }
}

/// <summary>Where the way over an isle begins.</summary>
public sealed class StageRewardsWorldDisplay : AStageRewardPartDisplay
{
    [Authored] private GameWorldUIElementSetter worldElementSetter = null!;
    /// <summary>Full once the isle is open.</summary>
    [Authored] private Image progressBar = null!;
    [Authored] private Text Words = null!;
    /// <summary>For isles that are open, and for all others.</summary>
    [Authored, Term] private string WonTerm = "";
    [Authored, Term] private string LockedTerm = "";

    public override void SetData(StageRewardsItemData data)
    {
        var (world, isUnlocked) = (StageRewardsWorldDisplayData)data;
        worldElementSetter.SetWorld(world);
        progressBar.FillAmount = isUnlocked ? 1 : 0;
        Words.Value = Localization.TranslateWith(isUnlocked ? WonTerm : LockedTerm, ("Won", $"{world.WorldData.LevelsCompleted}"), ("Levels", $"{world.Levels.Length}"));
    }
}

/// <summary>The cards that an isle adds to chests. It grows with their rows.</summary>
public sealed class StageRewardsWorldUnlocksDisplay : AStageRewardPartDisplay
{
    private const int UnitsInRow = 4;

    [Authored] private float _rowSize = 120;
    /// <summary>With a single row.</summary>
    [Authored] private float _additionalPadding = 200;
    [Authored] private Transform parentTransform = null!;
    [Authored] private StageRewardUnlockedUnitDisplay unlockedUnitDisplayPrefab = null!;

    private DynamicSceneObjectList<StageRewardUnlockedUnitDisplay>? _dynamicList;

    /// <summary>Asked of the template.</summary>
    public float GetHeight(StageRewardsItemData data) =>
        _additionalPadding + (data is StageRewardsUnlockedUnitsData { Units.Count: var count } ? _rowSize * ((count - 1) / UnitsInRow) : 0);

    public override void SetData(StageRewardsItemData data)
    {
        _dynamicList ??= new(unlockedUnitDisplayPrefab.SceneObject, parentTransform);
        _dynamicList.Fill(((StageRewardsUnlockedUnitsData)data).Units, static (view, unit) => view.SetUnit(unit));
    }
}
