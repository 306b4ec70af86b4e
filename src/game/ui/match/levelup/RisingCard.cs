using Engine.Animation;
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>A card that rises from below the screen when it is dealt, each a little later than the one before it.</summary>
public sealed class RisingCard : Component
{
    private const float Seconds = 0.35f, Stagger = 0.08f, Overshoot = 1.1f;

    /// <summary>Moves inside this object, whose place belongs to a layout.</summary>
    [Authored] private RectTransform _card = null!;
    /// <summary>In interface units.</summary>
    [Authored] private float _depth = 500;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Tweens.KillAll(_card);
        _card.AnchoredPosition = new Vector2(0, -_depth);
        _card.TweenAnchoredPositionY(0, Seconds).Eased(Ease.OutBack, Overshoot).Delay(Stagger * Transform.SiblingIndex).RealTime();
    }
}
