using Engine.Ui;
using Tavu.StateControls.Toggle;
using Tavu.View.Behaviour;

namespace UI.Menu;

/// <summary>An isle in a plain row that scrolls freely: it grows while it passes the middle.</summary>
public sealed class WorldController : AViewBehaviour
{
    private const float SideScale = 0.7f;

    /// <summary>None for the last place of the row.</summary>
    [Authored] public WorldDefinition? worldDefinition;
    /// <summary>On while the isle can be played.</summary>
    [Authored] public ToggleState? stateButton;
    [Authored] public SceneObject? ScaleRoot;

    // Canvas units.
    private float _scrollerSize;
    private float _itemWidth;
    private float _itemPosition;

    /// <summary>Bound to the scroll view of the row.</summary>
    public void UpdateScroller(Vector2 normalisedPosition)
    {
        var away = Math.Abs(_scrollerSize * normalisedPosition.X - _itemPosition) / (_itemWidth / 2);
        if (away < 1 && ScaleRoot != null)
            ScaleRoot.Transform.LocalScale = new Vector3(Maths.Lerp(1, SideScale, away));
    }

    protected override void OnShow()
    {
        base.OnShow();
        var worlds = AGame.Service<WorldManager>().CurrentModeWorlds.Length;
        _itemWidth = Math.Abs(((RectTransform)Transform).Rect.Width);
        _scrollerSize = _itemWidth * worlds;
        _itemPosition = _itemWidth * (worldDefinition?.WorldNumber ?? worlds);
        if (worldDefinition != null && stateButton != null)
            stateButton.State = worldDefinition.WorldData.Unlocked;
    }
}
