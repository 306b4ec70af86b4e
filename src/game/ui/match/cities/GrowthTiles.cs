using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;

namespace UI.LevelUI;

/// <summary>Shows a small whole number as that many tiles, and those still to come darker.</summary>
public sealed class GrowthTiles : Component
{
    [Authored] private SceneObject _tile = null!;
    [Authored] private Color _done;
    [Authored] private Color _missing;

    private DynamicSceneObjectList<Panel>? _tiles;

    public void Show(int done, int all)
    {
        _tiles ??= new(_tile, Transform);
        for (var i = 0; i < all; i++)
            _tiles[i]!.Color = i < done ? _done : _missing;
        _tiles.ActivateFirstXItems(all, createMissingItems: false);
        _tiles.DeactivateRest(all);
    }
}
