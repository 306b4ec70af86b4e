/*
 * Shows a reward's picture at a given position, where it pops up from nothing, and opens the
 * rewards window on a click. Initialize sets only the picture; ShowAt and Hide decide whether it
 * is seen.
 */
using Engine.Animation;
using Engine.Ui;

namespace UI.Menu;

/// <summary>Stands over the level whose reward waits, and leads to it.</summary>
public sealed class StageRewardClaimController : Component
{
    private const float PopSeconds = 0.25f;

    [Authored] private Button ClaimButton = null!;
    [Authored] private Image rewardImage = null!;

    public void Initialize(StageRewardDefinition reward) => rewardImage.Sprite = reward.RewardSprite?.sprite;

    /// <summary>Out of sight until it is placed.</summary>
    public void Hide()
    {
        // Ends a pop still under way, so that it does not go on scaling the hidden object.
        Tweens.KillAll(Transform);
        SceneObject.SetActive(false);
    }

    public void ShowAt(Vector3 level)
    {
        SceneObject.SetActive(true);
        Transform.Position = level;
        // The pop grows from the present scale, so without this a second placing would start at
        // full size and show no growth.
        Transform.LocalScale = Vector3.Zero;
        Transform.TweenScale(Vector3.One, PopSeconds).Eased(Ease.OutBack);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ClaimButton.Clicked.Add(static () => VevIvaz.WindowManager.OpenWindowOnRoot(AGame.Service<StageRewardsManager>().WindowDefinition));
    }
}
