using ChestRewards;
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using ItemRewards;
using Shop;
using Tavu.Purchasing.Display;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Tavu.View.Window.Events;

namespace UI.Menu;

/// <summary>
/// Shows rewards that are the player's already. What was in a chest comes out of it, one thing with each tap; then all of it stands
/// side by side, with what the bard would add and what one more would cost. The last tap asks the window to close;
/// mere amounts leave by themselves.
/// </summary>
public sealed partial class RewardDisplay : AViewBehaviour
{
    private const float HurriedSpeed = 2.5f, GlowAlpha = 0.55f;
    private static readonly int SkipOpen = NameId.Of("skipOpen"), Tap = NameId.Of("tap"), Arrive = NameId.Of("arrive");

    /// <summary>As large as the screen while things come out of a chest.</summary>
    [Authored] private Button _button = null!;
    /// <summary>The way on, once all stands there.</summary>
    [Authored] private Button _closeButton = null!;

    /// <summary>The chest and all around it.</summary>
    [Authored] private SceneObject _instanceContainer = null!;
    [Authored] private Animator _chestAnimator = null!;
    [Authored] private ChestAnimationEvents _animatorEvents = null!;
    [Authored] private Image _ChestImageOpened = null!;
    /// <summary>The wall of the open chest, before what lies in it.</summary>
    [Authored] private Image ChestImageFront = null!;
    /// <summary>Rays in the colour of what has come out.</summary>
    [Authored] private Image _gradientImage = null!;
    /// <summary>Which colour of a currency they take.</summary>
    [Authored] private CurrencyColorID GlowColor = null!;
    /// <summary>What has come out last.</summary>
    [Authored] private ARewardInstanceDisplayController _slotDisplay = null!;
    /// <summary>How many things are still in the chest.</summary>
    [Authored] private Text _rewardsCounter = null!;
    [Authored] private SceneObject _rewardNumber = null!;
    /// <summary>They stick out of the chest, as many as are left.</summary>
    [Authored] private List<SceneObject> CardsLeft = [];
    /// <summary>What a tap brings.</summary>
    [Authored] private LocalizedText _tapToContinue = null!;
    [Authored, Term] private string NextTerm = "";
    [Authored, Term] private string LastTerm = "";

    private readonly List<IRewardInstance> _chestRewardList = [];
    private ClaimRewardParams _rewardParams;
    private bool _wasOverviewDisplayed;
    private bool _isAnimatorBlocking;

    /// <summary>Begins anew, also while it still shows something else.</summary>
    /// <returns>The single rewards in what it was given.</returns>
    public IReadOnlyList<IRewardInstance> Initialize(ClaimRewardParams rewardParams)
    {
        Setup();
        _rewardParams = rewardParams;
        var rewards = rewardParams.OriginalReward.FlattenRewardInstanceToList().FindAll(reward => reward is not EmptyRewardInstance);
        var chest = rewardParams.OriginalReward.ExtractRewardInstanceType<ChestRewardInstance>()?[0].ChestDefinition;
        FillSummary(rewards, chest);
        if (chest.Exists() && rewards.Count > 0)
            BringChest(chest, rewards);
        else
            ShowSummary();
        return rewards;
    }

    /// <summary>A tap anywhere. What still moves only gets faster by it.</summary>
    public void OnClickReward()
    {
        if (_isAnimatorBlocking)
            _chestAnimator.Speed = HurriedSpeed;
        else if (_chestRewardList.Count > 0)
            BringNext(Tap);
        else if (!_wasOverviewDisplayed)
            ShowSummary();
        else
            SendGameEvent(CloseWindowEvent.EventName, new CloseWindowEvent(immediately: false));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _animatorEvents.OnChestAnimRunning.AddListener(SetAnimState);
        _button.Clicked.Add(OnClickReward);
        _closeButton.Clicked.Add(OnClickReward);
        _adBonusRewardVideoButton.SignalVideoWatched.AddListener(HandleAdBonusRewardWatched);
    }

    protected override void OnHide()
    {
        _leaving?.Stop();
        base.OnHide();
    }

    /// <summary>Nothing of the last showing may reach into the next: no chest that still moves, no price that was to appear.</summary>
    private void Setup()
    {
        _wasOverviewDisplayed = false;
        _chestRewardList.Clear();
        SetAnimState(false);
        CleanSummary();
    }

    private void BringChest(AChest chest, IReadOnlyList<IRewardInstance> rewards)
    {
        _chestRewardList.AddRange(rewards);
        _instanceContainer.SetActive(true);
        _ChestImageOpened.Sprite = chest.ChestSpriteOpened;
        ChestImageFront.Sprite = chest.ChestSpriteFront;
        _chestAnimator.SetBool(SkipOpen, false);
        _chestAnimator.Play("Idle");
        BringNext(Arrive);
    }

    private void BringNext(int movement)
    {
        var reward = _chestRewardList[0];
        _chestRewardList.RemoveAt(0);
        _chestAnimator.SetTrigger(movement);
        _slotDisplay.CleanDisplay();
        _slotDisplay.SetRewardInstance(reward);
        _gradientImage.Color = GetColor(reward) with { A = GlowAlpha };
        _rewardsCounter.Value = $"{_chestRewardList.Count}";
        _rewardNumber.SetActive(_chestRewardList.Count > 0);
        _tapToContinue.Term = _chestRewardList.Count > 0 ? NextTerm : LastTerm;
        for (var i = 0; i < CardsLeft.Count; i++)
            CardsLeft[i].SetActive(i < _chestRewardList.Count);
    }

    private Color GetColor(IRewardInstance reward) => reward switch
    {
        ItemRewardInstance { Item.Rarity: { } rarity } => rarity.Color,
        ICurrencyRewardInstance { CurrencyDefinition: { } currency } when currency.TryGetColor(GlowColor, out var color) => color,
        _ => Color.White,
    };

    private void SetAnimState(bool isBlocking)
    {
        _isAnimatorBlocking = isBlocking;
        if (!isBlocking)
            _chestAnimator.Speed = 1;
    }
}
