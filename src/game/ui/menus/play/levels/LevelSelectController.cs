/*
 * Lays out the levels of one isle, lets them grow in one after another and keeps one of them
 * chosen. SetWorld sets up the buttons, chooses a level if the isle is unlocked and starts the
 * ShowButtons routine; Choose, also reached by a tap, marks the level and sends the event that
 * ChapterViewController listens for. The routine places the mark of a waiting reward and the icon
 * of the final one. Only at its end does it record the progress in _shown, by which a later
 * SetWorld knows that nothing needs rebuilding.
 */
using Engine.Animation;
using Tavu.CustomUI.DynamicObjectList;

namespace UI.Menu;

/// <summary>The levels of an isle in a row. They appear one after another, and the next open one is chosen.</summary>
public sealed class LevelSelectController : ParentViewBehaviour
{
    /// <summary>Tells the views around it which level was chosen, from 0.</summary>
    public const string LevelClickedEventID = "__levelClicked";

    private const float MarkSeconds = 0.2f;

    /// <summary>Canvas units up and down.</summary>
    [Authored] private float _yOffset = 25;
    [Authored] private LevelSelectButton _buttonPrefab = null!;
    [Authored] private Transform _buttonsParent = null!;
    /// <summary>Stands on the last level until all are won.</summary>
    [Authored] private Transform? _finalRewardIcon;
    /// <summary>Stands on the level whose reward waits.</summary>
    [Authored] private StageRewardClaimController? _unclaimedRewardController;
    /// <summary>Seconds for all levels, and for one.</summary>
    [Authored] private float _totalAnimationTime = 1;
    [Authored] private float _singleButtonAnimationTime = 0.3f;
    [Authored] private Ease _buttonAppearEase = Ease.OutExpo;

    private DynamicButtonList<LevelSelectButton>? _buttonList;
    private Routine? _showButtonsRoutine;
    private WorldDefinition? _world;
    /// <summary>How far the player was in the isle when its levels appeared; none until all have.</summary>
    private (int Won, bool IsUnlocked)? _shown;
    private int _chosen;

    private DynamicButtonList<LevelSelectButton> Buttons
    {
        get
        {
            // Built at first use, so that SetWorld may be called at any time, and the click
            // listener is added just once.
            if (_buttonList != null)
                return _buttonList;
            _buttonList = new(_buttonPrefab.SceneObject, _buttonsParent);
            _buttonList.OnButtonClickedIndex.AddListener((index, _) => Choose(index));
            return _buttonList;
        }
    }

    /// <summary>While nothing has changed, the chosen level stays: the player may have looked at a window only.</summary>
    public void SetWorld(WorldDefinition world)
    {
        var (levels, data) = (world.Levels.Length, world.WorldData);
        var (won, isUnlocked) = (data.LevelsCompleted, data.Unlocked);
        // During the appearance _shown is null and never matches, so a call then starts everything
        // anew. When it matches, the level is still chosen again, because the event refills the
        // start button and the facts.
        if (world == _world && _shown == (won, isUnlocked))
        {
            if (isUnlocked)
                Choose(_chosen);
            return;
        }
        (_world, _shown) = (world, null);
        for (var i = 0; i < levels; i++)
        {
            Buttons[i].SceneObject.SetActive(true);
            // With 2 of 5 levels won, indices 0 and 1 are completed, 2 is open, and 3 and 4 are
            // locked. In a locked isle all of them are locked.
            Buttons[i].SetLevel(i + 1, isUnlocked && i <= won, i < won);
            Buttons[i].SetYOffset(i % 2 == 0 ? -_yOffset : _yOffset);
        }
        Buttons.DeactivateRest(levels);
        // The first level not yet won, or the last one when all are: 2 of 5 won gives index 2, 5
        // of 5 gives 4. It follows the loop because SetLevel clears the selection.
        if (isUnlocked)
            Choose(Math.Min(won, levels - 1));
        // Two routines at once would both set the scale of the same buttons.
        _showButtonsRoutine?.Stop();
        _showButtonsRoutine = StartRoutine(ShowButtons(levels, isUnlocked && !data.IsAllCompleted));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _finalRewardIcon.OrNull()?.LocalScale = Vector3.Zero;
        AGame.Service<StageRewardsManager>().RewardClaimed.AddListener(OnRewardClaimed);
    }

    protected override void WhenDestroyed()
    {
        // The service may be gone already when the view is destroyed, so it is only tried for.
        if (AGame.TryGetService(out StageRewardsManager? rewards))
            rewards.RewardClaimed.RemoveListener(OnRewardClaimed);
        _buttonList?.Dispose();
        base.WhenDestroyed();
    }

    /// <summary>
    /// Needs _world to be set. All buttons are gone through, so that the one chosen before loses
    /// its mark.
    /// </summary>
    private void Choose(int index)
    {
        _chosen = index;
        for (var i = 0; i < _world!.Levels.Length; i++)
            Buttons[i].SetSelected(i == index);
        SendGameEvent(LevelClickedEventID, index);
    }

    /// <returns>The level whose reward waits, from 0; -1 when there is none.</returns>
    private int PrepareReward()
    {
        // Hidden first, so that no old reward stays when the isle has none waiting.
        _unclaimedRewardController.OrNull()?.Hide();
        if (!_unclaimedRewardController.Exists() || _world?.TryGetLowestUnclaimedStageRewardForWorld(out var reward) != true)
            return -1;
        _unclaimedRewardController.Initialize(reward!);
        // A reward that needs 3 completed levels stands on the third, index 2.
        return reward!.LevelsCompletedNeeded - 1;
    }

    private void ShowReward(int level) => _unclaimedRewardController!.ShowAt(Buttons[level].GetOffsetPosition());

    private void OnRewardClaimed(StageRewardDefinition claimed)
    {
        // The next waiting reward of the isle takes the place of the claimed one at once. With -1
        // the mark stays hidden.
        var level = PrepareReward();
        if (level >= 0)
            ShowReward(level);
    }

    private IEnumerator ShowButtons(int count, bool isGoalShown)
    {
        var rewardedLevel = PrepareReward();
        if (_finalRewardIcon.Exists())
        {
            Tweens.KillAll(_finalRewardIcon);
            _finalRewardIcon.LocalScale = Vector3.Zero;
        }
        for (var i = 0; i < count; i++)
        {
            // Tweens left from a stopped run would go on growing buttons that have just been set
            // to zero.
            Tweens.KillAll(Buttons[i].Transform);
            Buttons[i].Transform.LocalScale = Vector3.Zero;
        }
        var (started, elapsed) = (0, 0f);
        // The second condition keeps the loop going when slow frames use up the time, since at
        // most one button starts per frame.
        while (elapsed <= _totalAnimationTime || started < count)
        {
            // The starts are spread evenly: with 1 second and 5 levels they fall at 0, 0.2, 0.4,
            // 0.6 and 0.8.
            if (started < count && elapsed >= _totalAnimationTime / count * started)
            {
                // The callback below needs this button's own index; started has moved on by the
                // time it runs.
                var level = started++;
                var growing = Buttons[level].Transform.TweenScale(Vector3.One, _singleButtonAnimationTime).Eased(_buttonAppearEase);
                if (level == rewardedLevel)
                    growing.OnComplete(() => ShowReward(level));
            }
            yield return null;
            elapsed += Clock.Delta;
        }
        if (isGoalShown && _finalRewardIcon.Exists())
        {
            _finalRewardIcon.Position = Buttons[count - 1].GetOffsetPosition();
            _finalRewardIcon.TweenScale(Vector3.One, MarkSeconds).Eased(Ease.InOutQuad);
        }
        // Gives the last button time to finish growing. A routine stopped before the next line
        // leaves _shown null, and the next SetWorld builds the row again.
        yield return Wait.Seconds(_singleButtonAnimationTime);
        _shown = (_world!.WorldData.LevelsCompleted, _world.WorldData.Unlocked);
    }
}
