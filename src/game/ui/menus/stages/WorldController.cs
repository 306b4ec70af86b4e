using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace UI.Menu;

/// <summary>The card of an isle in a strip. It grows towards the middle.</summary>
public sealed class WorldController : Component
{
    private const float SideScale = 0.7f;

    [Authored] private Text Name = null!;
    /// <summary>On for isles that are open.</summary>
    [Authored] private AToggleableBehaviour stateButton = null!;
    [Authored] private Transform ScaleRoot = null!;

    private int _index, _last;

    /// <param name="index">Its place in the strip, from 0.</param>
    /// <param name="last">That of the last one.</param>
    public void Show(WorldDefinition world, int index, int last)
    {
        (_index, _last) = (index, last);
        Name.Value = $"{world.WorldNumber}. {world.NameLocalized}";
        stateButton.State = world.WorldData.Unlocked;
    }

    /// <param name="position">Of the strip: 0 is its first card, 1 its last.</param>
    public void UpdateScroller(Vector2 position)
    {
        var away = Math.Abs(position.X * _last - _index);
        ScaleRoot.LocalScale = new Vector3(Maths.Lerp(1, SideScale, Math.Clamp(away * 2, 0, 1)));
    }
}
