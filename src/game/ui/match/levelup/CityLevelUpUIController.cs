using Engine.Audio;
using Engine.Ui;
using Shop;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.Modules;
using Tavu.View.Behaviour;

namespace UI.LevelUI;

/// <summary>The player chooses what a grown city gets. The map waits until he has.</summary>
public sealed class CityLevelUpUIController : BaseParentViewBehaviour
{
    private const string Chime = "HappyStringInstrumentChime";

    [Authored] private Transform RewardButtonParent = null!;
    [Authored] private SceneObject RewardButtonPrefab = null!;
    /// <summary>Whether other gifts are offered at all.</summary>
    [Authored] private ICondition? _showRerollCondition;
    [Authored] private VideoButtonWithCurrencySkip? rerollButton;
    [Authored] private SceneObject? rerollButtonParent;
    /// <summary>Seconds until the cards have stopped rolling.</summary>
    [Authored] private float _animationLenght = 2;
    [Authored] private LiftedView _view = null!;

    private DynamicButtonList<CityLvlUpRewardBtnController>? RewardButtonList;
    private BaseCity _city = null!;
    private IPlayer _player = null!;
    private Routine? _chime;
    private bool _isRerollAvailable;
    private bool _showReroll = true;

    public void DisplayUI(AGameStateController gameStateController, BaseCity city)
    {
        (_city, _player) = (city, city.GetOwnerPlayer()!);
        RewardButtonList ??= new(RewardButtonPrefab, RewardButtonParent);
        _isRerollAvailable = _showReroll;
        rerollButtonParent?.SetActive(_showReroll);
        _view.Lift(city.BaseCell.Transform.Position);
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
        RewardButtonList?.DeactivateAll();
        RewardButtonList?.CallOnRest(0, button => button.OnClicked -= OnRewardClicked);
        base.WhenDisabled();
    }

    private void SetupRewards()
    {
        var rewards = _city.CityPreset.GetLvlUpRewards(_city.Level, includeUnitSpawn: _city.RemainingUnitCap() > 0, includeBorderIncrease: _city.BonusLand == 0);
        if (rewards.Count == 0)
        {
            // Nobody could choose, and the map would wait for ever.
            _city.LvlUpBonusAvailable = false;
            return;
        }
        RewardButtonList!.DeactivateAll();
        for (var i = 0; i < rewards.Count; i++)
        {
            var button = RewardButtonList[i];
            button.SceneObject.SetActive(true);
            button.SetReward(rewards[i]);
            button.OnClicked -= OnRewardClicked;
            button.OnClicked += OnRewardClicked;
        }
        _chime?.Stop();
        _chime = StartRoutine(ChimeWhenRolled());
    }

    private IEnumerator ChimeWhenRolled()
    {
        yield return Wait.Seconds(_animationLenght);
        SoundSystem.Play(Chime);
    }

    /// <summary>The first tap counts: the map may notice it only a frame later.</summary>
    private void OnRewardClicked(object sender, EventArgs arguments)
    {
        if (sender is not CityLvlUpRewardBtnController { Reward: { } reward } || !_city.Exists() || !_city.LvlUpBonusAvailable)
            return;
        SoundSystem.Play(Chime);
        _city.LvlUpBonusAvailable = false;
        reward.ApplyReward(_player, _city, null);
    }
}
