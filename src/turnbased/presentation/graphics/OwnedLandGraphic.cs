/*
 * Draws the border of one cell of owned land, piece by piece. UpdateBorder first readies the
 * holder, which is kept in ModelTransform, and then goes round the sides, adding a piece where the
 * neighbour's owner differs and removing it where the owner is the same. BorderObjects has at most
 * one piece for a direction, because AddBorder looks for a present one before it makes another.
 */
using Engine.Rendering;
using Tavu.Render;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map.Entities.Ownership;

/// <summary>The border on those sides of a cell of land where another owner's land begins.</summary>
public class OwnedLandGraphic(AWorldGraphics worldGraphics) : AMapEntityGraphic<OwnedLand>
{
    private const float BorderHeight = 0.05f;
    /// <summary>Below all marks.</summary>
    private const int FirstOrder = -80, Orders = 64;

    private AWorldGraphics? _worldGraphics = worldGraphics;

    /// <summary>Null until there is one.</summary>
    public List<BorderObject>? BorderObjects { get; private set; }

    public override void UpdateState(OwnedLand land) => UpdateBorder(land, null);

    /// <param name="borderChangeData">Takes the pieces that come, stay and go; without it those that go are put away.</param>
    public void UpdateBorder(OwnedLand land, BorderChangeData? borderChangeData)
    {
        var isVisible = IsVisible(land);
        // Must come before the sides, since new pieces are hung below the holder.
        UpdateHolder(land, isVisible);
        // Hidden land keeps its list as it is and reports no changes; the next visible update
        // catches up.
        if (!isVisible)
            return;
        // Land without an owner gets a black border.
        var color = land.TryGetOwnerPlayer(out var player) ? player.BaseData.Color : new Color(0, 0, 0);
        for (var direction = Direction.N; direction <= Direction.NW; direction++)
        {
            // A side without a neighbour, or whose neighbour has no owned land, gets a piece as
            // well. Land of owner 2 has none towards other land of owner 2, but one towards owner
            // 3 and at the map's edge.
            var neighbour = land.BaseCell.GetCachedNeighbours()?[(int)direction];
            if (neighbour?.GetMapEntityOnCell<OwnedLand>() is { } neighbourLand && neighbourLand.Owner == land.Owner)
                RemoveBorder(direction, borderChangeData);
            else
                AddBorder(land, direction, color, borderChangeData);
        }
    }

    public override void Destroy()
    {
        foreach (var border in BorderObjects ?? [])
            EngineObject.Destroy(border.BorderGO);
        BorderObjects = null;
        _worldGraphics = null;
        base.Destroy();
    }

    /// <summary>
    /// The holder is the transform that GetParentTransform returns, not a copy: this graphic moves
    /// it, switches it and, in Destroy, destroys it.
    /// </summary>
    private void UpdateHolder(OwnedLand land, bool isVisible)
    {
        if (ModelTransform.OrNull() is { } holder)
        {
            if (isVisible)
                holder.LocalPosition = land.GetPosition();
            holder.SceneObject.SetActive(isVisible);
        }
        else if (isVisible)
            ModelTransform = _worldGraphics!.GetParentTransform(land);
    }

    private void AddBorder(OwnedLand land, Direction direction, Color color, BorderChangeData? borderChangeData)
    {
        if (IndexOf(direction) is >= 0 and var index)
        {
            var present = BorderObjects![index].BorderGO;
            // The land may have changed hands since the piece was made, so it is painted again.
            Paint(present, color);
            borderChangeData?.RemainingBorders.Add(present);
            return;
        }
        var border = _worldGraphics!.CreateBorder(ModelTransform!, color, direction);
        Paint(border, color);
        // The height comes from the cell's rim, not from the holder. With the ground at 0, a unit
        // offset of -0.3 gives -0.3 + 0.05 = -0.25, while an offset of 0.8 counts as 0 and gives
        // 0.05.
        border.Transform.Position = border.Transform.Position with { Y = land.BaseCell.GetMarkPosition().Y + BorderHeight };
        (BorderObjects ??= new(2)).Add(new BorderObject(direction, border));
        borderChangeData?.AddedBorders.Add(border);
    }

    /// <summary>Pieces of one colour follow each other, so that they are drawn in one call.</summary>
    private static void Paint(SceneObject border, Color color)
    {
        if (border.GetBelow<Renderer>() is not { } renderer)
            return;
        RendererHelper.SetPerRendererColor(renderer, color);
        // The remainder keeps the order between -80 and -17. Red (1, 0, 0) gives 7 and so -73;
        // white gives 165 % 64 = 37 and so -43.
        renderer.SortOrder = FirstOrder + (int)(color.R * 7 + color.G * 31 + color.B * 127) % Orders;
    }

    private bool RemoveBorder(Direction direction, BorderChangeData? borderChangeData)
    {
        if (IndexOf(direction) is not (>= 0 and var index))
            return false;
        var border = BorderObjects![index].BorderGO;
        // The piece leaves the list in both cases, so whoever takes borderChangeData has to put it
        // away.
        BorderObjects.RemoveAt(index);
        if (borderChangeData != null)
            borderChangeData.RemovedBorders.Add(border);
        else
            _worldGraphics!.RecycleBoarderObject(border);
        return true;
    }

    /// <summary>
    /// Gives -1 both when the side has no piece and when there is no list yet.
    /// </summary>
    private int IndexOf(Direction direction) => BorderObjects?.FindIndex(border => border.Direction == direction) ?? -1;

    /// <summary>One piece of border on one side.</summary>
    public readonly record struct BorderObject(Direction Direction, SceneObject BorderGO);
}
