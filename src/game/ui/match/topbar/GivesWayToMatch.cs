using Engine.Animation;
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>Leaves the upper corners to the numbers of a running match. Its result has them for itself again.</summary>
public sealed class GivesWayToMatch : Component
{
    private const float SlideSeconds = 0.3f;

    /// <summary>How far it goes to the left, in canvas units.</summary>
    [Authored] private float Room;
    /// <summary>How far it goes down, in canvas units.</summary>
    [Authored] private float Down;

    private bool _isAside;

    protected override void EachFrame()
    {
        base.EachFrame();
        var isAside = AGame.TryGetService(out AGameController? game) && game.GameStateController is { GameEnded: false };
        if (isAside == _isAside)
            return;
        _isAside = isAside;
        var place = (RectTransform)Transform;
        Tweens.KillAll(place);
        place.TweenAnchoredPosition(isAside ? new Vector2(-Room, -Down) : Vector2.Zero, SlideSeconds).Eased(Ease.InOutQuad).RealTime();
    }
}
