/*
 * Offers the bonuses of a unit's new level as cards and applies the one that is tapped. DisplayUI
 * stores the unit and deals through SetupRewards; a tap runs OnRewardClicked. Both ways out, a
 * choice made or nothing to choose, lead through Close, which raises the event that switches the
 * panel off. _unit marks an open choice: DisplayUI sets it, and after Close it is null, so a
 * second tap is ignored.
 */
using Engine.Audio;
using Tavu.CustomUI.DynamicObjectList;
using UI.LevelUI.Events;

namespace UI.LevelUI;

/// <summary>The player chooses what a unit gets for its new rank. The map waits until he has.</summary>
public sealed class UnitLevelUpUIController : BaseParentViewBehaviour
{
    [Authored] private Transform RewardButtonParent = null!;
    [Authored] private SceneObject RewardButtonPrefab = null!;
    [Authored] private LiftedView _view = null!;

    private DynamicButtonList<UnitLvlUpRewardBtnController> RewardButtonList = null!;
    private AGameStateController _gameStateController = null!;
    private ABaseUnit? _unit;
    private IPlayer _player = null!;

    public void DisplayUI(AGameStateController gameStateController, ABaseUnit unit)
    {
        (_gameStateController, _unit, _player) = (gameStateController, unit, unit.GetOwnerPlayer()!);
        _view.Lift(unit.Transform.Position);
        SetupRewards();
    }

    /// <summary>Without anything to choose it closes at once.</summary>
    public void SetupRewards()
    {
        // Needs the unit from DisplayUI. Another kind of preset, no entry for this level and an
        // empty list all count as nothing to choose.
        if (_unit!.BaseData.BaseUnitPersistentData.UnitPreset is not HexUnitPreset preset || !preset.TryGetLvlUpBonuses(_unit.BaseData.Level, out var bonuses) || bonuses.Count == 0)
        {
            // On an opening this happens within DisplayUI, so the closing event is raised before
            // that call returns.
            Close();
            return;
        }
        RewardButtonList.DeactivateAll();
        RewardButtonList.Fill(bonuses, (button, bonus) => button.SetBonus(bonus));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RewardButtonList = new(RewardButtonPrefab, RewardButtonParent);
        RewardButtonList.OnButtonClicked.AddListener(OnRewardClicked);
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

    /// <summary>Once for each opening.</summary>
    private void OnRewardClicked(UnitLvlUpRewardBtnController button, EventArgs arguments)
    {
        if (button.Bonus is not { } bonus || _unit is not { } unit)
            return;
        SoundSystem.Play("HappyStringInstrumentChime");
        bonus.ApplyReward(_player, unit, unit);
        Close();
    }

    private void Close()
    {
        // Kept in a local because the event still needs the unit, while the field is emptied
        // before the event goes out.
        var unit = _unit!;
        _unit = null;
        _gameStateController.MapEventAggregator!.Trigger(new ToggleUnitLvlUpBonusUIEvent(unit, Enable: false));
    }
}
