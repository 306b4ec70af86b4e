using Engine.Ui;

namespace UI.LevelUI;

/// <summary>The rows of a cell, in which its signs stand side by side.</summary>
public enum SignRow
{
    /// <summary>At its front edge: what tells about the things there.</summary>
    Feet,
    /// <summary>Above all heads: what can be done there.</summary>
    Head,
}

/// <summary>
/// A sign on a cell. <see cref="CellSigns"/> gives it its place and the size that it would have on the screen; it only says in which
/// row it stands. It needs no other care than to be shown and hidden.
/// </summary>
public sealed class CellSign : Component
{
    [Authored] public SignRow Row;
    /// <summary>Among the signs of its row, from left to right.</summary>
    [Authored] public int Order;
    /// <summary>
    /// Where it stands while it is alone, from the object above it: to the east, up and to the north, in units of its overlay. The
    /// first of several signs says where all of them stand.
    /// </summary>
    [Authored] public Vector3 Spot;
    /// <summary>How far who stands above it reaches up on the screen, in units of the world.</summary>
    [Authored] public float FigureHeight;
    /// <summary>What it leaves out where others stand beside it, and what else seen from far away, so that the row does not reach into the neighbours.</summary>
    [Authored] private SceneObject[] _spare = [];
    [Authored] private SceneObject[] _spareFromAfar = [];

    private CellSigns? _signs;
    private (Vector3 Place, float Width, bool IsOnTheWay) _seen;

    /// <summary>It goes along with somebody, past all other signs.</summary>
    public bool IsOnTheWay { get; set; }

    internal Position2D Cell { get; set; }
    /// <summary>To the player, in units of the world.</summary>
    internal float Nearness { get; set; }
    /// <summary>Who came first stands first, where the order does not say.</summary>
    internal int Number { get; set; }
    /// <summary>In canvas units.</summary>
    internal float Width => ((RectTransform)Transform).Rect.Width;
    /// <summary>Stands on the cell, and looks north with the camera.</summary>
    internal Transform Overlay { get; private set; } = null!;
    internal Vector3 Place => Transform.Parent!.Position + Overlay.ToWorld(Spot) - Overlay.Position;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _signs = GetAbove<CellSigns>();
        Overlay = (GetAbove<ICameraRotationChangeListener>() as Component)?.Transform ?? Transform.Parent!;
        _signs?.Add(this);
    }

    protected override void WhenDisabled()
    {
        _signs?.Remove(this);
        base.WhenDisabled();
    }

    internal void Share(bool isShared, bool isFar)
    {
        foreach (var part in _spare)
            part.SetActive(!isShared);
        foreach (var part in _spareFromAfar)
            part.SetActive(!isShared || !isFar);
    }

    /// <summary>Whether it stands elsewhere, has another width or has arrived since the last time.</summary>
    internal bool HasChanged()
    {
        var now = (Place, Width, IsOnTheWay);
        if (now == _seen)
            return false;
        _seen = now;
        return true;
    }
}
