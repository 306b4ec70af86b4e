using Engine.Animation;
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>Leaves the upper right corner to the numbers of a running match. Its result has the corner for itself again.</summary>
public sealed class GivesWayToMatch : Component
{
    private const float SlideSeconds = 0.3f;

    /// <summary>That the match needs there, in canvas units.</summary>
    [Authored] private float Room;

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
        place.TweenAnchoredPositionX(isAside ? -Room : 0, SlideSeconds).Eased(Ease.InOutQuad).RealTime();
    }
}
