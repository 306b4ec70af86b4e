/*
 * Animates a list row by moving its vertical scale and its preferred height together, so that the
 * rows around it close up or make room. ATasksTab calls PopOut, waits for Seconds, refills the
 * list and then calls PopIn on the new rows. Stand stops any movement and restores the full size.
 */
using Engine.Animation;
using Engine.Ui;

namespace Questboard.QuestboardWindow;

/// <summary>A row that grows into its place in a list and shrinks out of it.</summary>
public sealed class PoppingRow : Component
{
    public const float Seconds = 0.35f;

    private LayoutElement? _place;
    private float _height;

    public void PopIn()
    {
        SetShare(0);
        Move(1, Ease.OutBack, Ease.OutBack);
    }

    public void PopOut() => Move(0, Ease.InOutCubic, Ease.InBack);

    /// <summary>Whole again, whatever it did.</summary>
    public void Stand()
    {
        Tweens.KillAll(this);
        SetShare(1);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _place = Get<LayoutElement>();
        // Read once, while the row is still whole; later the preferred height may be that of a
        // half shrunk row.
        _height = _place?.PreferredHeight ?? 0;
    }

    protected override void WhenDisabled()
    {
        // A row hidden halfway would otherwise come back squashed.
        Stand();
        base.WhenDisabled();
    }

    private void Move(float share, Ease ease, Ease placeEase)
    {
        Tweens.KillAll(this);
        Tweens.To(() => Transform.LocalScale.Y, SetScale, share, Seconds).Eased(ease).RealTime().On(this);
        if (_place != null)
            Tweens.To(() => _place.PreferredHeight, SetHeight, _height * share, Seconds).Eased(placeEase).RealTime().On(this);
    }

    private void SetShare(float share)
    {
        SetScale(share);
        SetHeight(_height * share);
    }

    private void SetScale(float share) => Transform.LocalScale = new Vector3(1, share, 1);

    private void SetHeight(float height) => _place?.PreferredHeight = Math.Max(0, height);
}
