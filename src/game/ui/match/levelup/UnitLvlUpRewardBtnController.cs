/*
 * Shows one unit bonus on a card and reports a tap on it. SetBonus may run again for each deal,
 * while the click handler is added once at creation and removed at destruction, so a reused card
 * still reports each tap once.
 */
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.I2Utils.UniversalTranslation;

namespace UI.LevelUI;

/// <summary>A gift for a unit's new rank.</summary>
public sealed class UnitLvlUpRewardBtnController : ParentViewBehaviour, IClickableComponent
{
    [Authored] private I2UniversalTranslationBehaviour? title;
    [Authored] private Button button = null!;
    [Authored] private Image? image;

    public event EventHandler? OnClicked;

    /// <summary>
    /// Null until the first SetBonus; the level-up panel ignores a tap on such a card.
    /// </summary>
    public AIngameRewardWIcon? Bonus { get; private set; }

    public void SetBonus(AIngameRewardWIcon reward)
    {
        Bonus = reward;
        button.Deafen();
        title.OrNull()?.SetTranslation(reward.TitleTranslation.OnCard());
        image.OrNull()?.Sprite = reward.Icon;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        button.Clicked.Add(OnBtnClicked);
    }

    protected override void WhenDestroyed()
    {
        button.Clicked.Remove(OnBtnClicked);
        base.WhenDestroyed();
    }

    private void OnBtnClicked()
    {
        MapEvents.Raise(new ButtonClicked(Transform.Position));
        OnClicked?.Invoke(this, EventArgs.Empty);
    }
}
