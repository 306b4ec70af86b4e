/*
 * Deals reward cards for a city that has grown and applies the one that is tapped. DisplayUI must
 * come first for each opening: it stores the city and its owner, decides about the reroll and
 * deals through SetupRewards, which Reroll runs once more. A tap comes back through the button
 * list to OnRewardClicked. The city's LvlUpBonusAvailable carries the outcome: it must be true for
 * a tap to count, and turns false when a reward is taken or there is none to offer.
 */
using Map.Presentation;
using Shop;
using Tavu.CustomUI.DynamicObjectList;
using Tutorials;

namespace UI.LevelUI;

/// <summary>The player chooses what a grown city gets. The map waits until he has.</summary>
public sealed class CityLevelUpUIController : BaseParentViewBehaviour
{
    [Authored] private Transform RewardButtonParent = null!;
    [Authored] private SceneObject RewardButtonPrefab = null!;
    /// <summary>Whether other gifts are offered at all.</summary>
    [Authored] private ICondition? _showRerollCondition;
    [Authored] private VideoButtonWithCurrencySkip? rerollButton;
    [Authored] private SceneObject? rerollButtonParent;
    /// <summary>Seconds until the cards have stopped rolling.</summary>
    [Authored] private float _animationLenght = 2;
    [Authored] private LiftedView _view = null!;

    private DynamicButtonList<CityLvlUpRewardBtnController> RewardButtonList = null!;
    private BaseCity _city = null!;
    private IPlayer _player = null!;
    private Routine? _chime;
    private bool _isRerollAvailable;
    private bool _showReroll = true;

    public void DisplayUI(AGameStateController gameStateController, BaseCity city)
    {
        (_city, _player) = (city, city.GetOwnerPlayer()!);
        // Decided anew for each opening, so a reroll used up for the last city does not count
        // here. While the tutorial controller is registered there is none.
        _isRerollAvailable = _showReroll && !AGame.IsServiceRegistered<HexInitialTutMatchController>();
        rerollButtonParent?.SetActive(_isRerollAvailable);
        _view.Lift(city.BaseCell.Transform.Position);
        Sounds.PlaySoundGroup(Sounds.CityLevelUp);
        SetupRewards();
    }

    /// <summary>New gifts, once for each level of a city.</summary>
    public void Reroll()
    {
        if (!_isRerollAvailable)
            return;
        _isRerollAvailable = false;
        rerollButtonParent?.SetActive(false);
        SetupRewards();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RewardButtonList = new(RewardButtonPrefab, RewardButtonParent);
        RewardButtonList.OnButtonClicked.AddListener(OnRewardClicked);
        // Without a condition there is no reroll, although the field starts as true.
        _showReroll = _showRerollCondition?.Evaluate() ?? false;
    }

    protected override void OnShow()
    {
        base.OnShow();
        rerollButton?.SignalVideoWatched.AddListener(Reroll);
    }

    protected override void OnHide()
    {
        rerollButton?.SignalVideoWatched.RemoveListener(Reroll);
        base.OnHide();
    }

    protected override void WhenDisabled()
    {
        RewardButtonList.DeactivateAll();
        base.WhenDisabled();
    }

    protected override void WhenDestroyed()
    {
        RewardButtonList.Dispose();
        base.WhenDestroyed();
    }

    private void SetupRewards()
    {
        // A new unit is offered only while the city has room under its cap, more land only while
        // its bonus land is 0.
        var rewards = _city.CityPreset.GetLvlUpRewards(_city.Level, includeUnitSpawn: _city.RemainingUnitCap() > 0, includeBorderIncrease: _city.BonusLand == 0);
        if (rewards.Count == 0)
        {
            // Nobody could choose, and the map would wait for ever.
            _city.LvlUpBonusAvailable = false;
            return;
        }
        // Cards that lie there already are dealt anew.
        RewardButtonList.DeactivateAll();
        RewardButtonList.Fill(rewards, (button, reward) => button.SetReward(reward));
        // A reroll during the roll starts the wait again; otherwise the chime of the first deal
        // would ring while the new cards still roll.
        _chime?.Stop();
        _chime = StartRoutine(ChimeWhenRolled());
    }

    private IEnumerator ChimeWhenRolled()
    {
        // Each card times its roll with a field of its own, also 2 by default. Change both
        // together, or the chime misses the end of the roll.
        yield return Wait.Seconds(_animationLenght);
        Sounds.PlaySoundGroup(Sounds.HappyChime);
    }

    /// <summary>The first tap counts: the map may notice it only a frame later.</summary>
    private void OnRewardClicked(CityLvlUpRewardBtnController button, EventArgs arguments)
    {
        if (button.Reward is not { } reward || !_city.Exists() || !_city.LvlUpBonusAvailable)
            return;
        Sounds.PlaySoundGroup(Sounds.HappyChime);
        // Cleared before the reward is applied, so whatever ApplyReward sets off already finds the
        // choice made.
        _city.LvlUpBonusAvailable = false;
        reward.ApplyReward(_player, _city, null);
    }
}
