using Analytics;
using Analytics.Events;
using Tavu.Rewards.CurrencyRewards;

namespace Shop;

/// <summary>The wheel of a place, which turns once. Its window says when: after a song, or for gems.</summary>
public sealed class SingleLuckyWheelController : ALuckyWheelController
{
    /// <summary>Gone from the first tap on.</summary>
    [Authored] private List<SceneObject> _buttons = [];

    private string _instanceName = "";

    public void Initialize(SingleLuckyWheelContext context)
    {
        _instanceName = context.InstanceName;
        Begin(context.Player, context.RewardsPool.RewardsPool);
    }

    public void TrySpinWheel()
    {
        if (AnimateWheel())
            ShowButtons(false);
    }

    /// <summary>The next place may have no wheel, but it has buttons.</summary>
    public override void End()
    {
        base.End();
        ShowButtons(true);
    }

    protected override void OnClaimed(CurrencyIntRewardInstance reward) => VevIvaz.Tell(new EventRewardCollected(RewardType.SingleLuckyWheel, reward, _instanceName));

    protected override void OnWon(SingleLuckyWheelPoolMember prize)
    {
        ApplyInMatch(prize);
        CloseWindow();
    }

    private void ShowButtons(bool areShown)
    {
        foreach (var button in _buttons)
            button.SetActive(areShown);
    }
}
