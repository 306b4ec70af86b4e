using Engine.Rendering;
using Engine.Ui;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.Graphics;

namespace UI.LevelUI;

/// <summary>
/// Knows all signs that stand on the cells of the map, and lays them out: side by side in the rows of their cell, in the same size
/// from near and far. A new sign is a <see cref="CellSign"/> below this one; nobody has to be told about it.
/// </summary>
public sealed class CellSigns : Component
{
    /// <summary>In units of the world.</summary>
    private const float HighestStep = 0.8f;
    /// <summary>From the feet of a figure to its head, on the screen.</summary>
    private const float HeadHeight = 1.9f;

    private readonly List<CellSign> _signs = [];
    /// <summary>In the order in which they are drawn.</summary>
    private readonly List<CellSign> _drawn = [];
    private readonly Dictionary<Mesh, Vector3> _summits = [];
    private CameraController? _camera;
    private (float Unit, Quaternion Heading) _view;
    private bool _hasChanged;
    private int _lastNumber;

    /// <summary>Between two signs of a row, in canvas units.</summary>
    [Authored] private float _gapAtFeet = 6;
    [Authored] private float _gapOverHeads = 8;
    /// <summary>How much higher than elsewhere the sign of a guard stands, and how far below it that of the city.</summary>
    [Authored] private float _guardLift = 12, _rowHeight = 33;

    private bool IsFar => _camera!.CameraScale > SteadySize.Far;

    internal void Add(CellSign sign)
    {
        sign.Number = ++_lastNumber;
        _signs.Add(sign);
        _hasChanged = true;
    }

    internal void Remove(CellSign sign)
    {
        _signs.Remove(sign);
        _hasChanged = true;
    }

    /// <summary>Whether a place beside a sign lies neither over another one nor over who stands above it.</summary>
    /// <param name="place">In canvas units, from where the sign stands.</param>
    internal bool IsFree(Rect place, CellSign beside) => IsFree(place, beside, beside.Transform.Position);

    /// <summary>The same of the place where a sign will stand.</summary>
    internal bool HasRoomFor(CellSign sign) => IsFree(((RectTransform)sign.Transform).Rect, sign, sign.Place);

    private bool IsFree(Rect place, CellSign beside, Vector3 from)
    {
        var (right, up) = (beside.Transform.Right, beside.Transform.Up);
        foreach (var sign in _signs)
        {
            if (sign == beside)
                continue;
            var way = (sign.Transform.Position - from) / _view.Unit;
            var taken = ((RectTransform)sign.Transform).Rect;
            var low = taken.Min + new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, up));
            if (place.Overlaps(new Rect(low, taken.Size + new Vector2(0, sign.FigureHeight / _view.Unit))))
                return false;
        }
        return true;
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        if (!_camera.Exists() && !AGame.TryGetService(out _camera) || _camera.MainCamera is not { } camera || !AGame.TryGetService(out IGameWorldState? world))
            return;
        var view = (SteadySize.UnitFor(camera), _camera.Transform.Rotation);
        _hasChanged |= view != _view;
        _view = view;
        foreach (var sign in _signs)
            _hasChanged |= sign.HasChanged();
        if (_hasChanged)
            LayOut(world);
        _hasChanged = false;
    }

    private void LayOut(IGameWorldState world)
    {
        var hexagons = world.MapData.MapSettings.HexSize;
        foreach (var sign in _signs)
        {
            sign.Cell = hexagons.CellAt(sign.Overlay.Position);
            sign.Nearness = -Vector3.Dot(sign.Overlay.Position, _camera!.Transform.Forward);
        }
        DrawNearerLater();
        _signs.Sort(InRows);
        for (var first = 0; first < _signs.Count;)
        {
            var next = first + 1;
            var hasTwoRows = _signs[first].Row == SignRow.Feet && HasRoomBefore(_signs[first], world);
            while (next < _signs.Count && AreOnOneCell(_signs[first], _signs[next]) && (_signs[first].Order == _signs[next].Order || !hasTwoRows))
                next++;
            LayOut(first, next, world);
            first = next;
        }
    }

    /// <summary>So that what can be done above a head lies on the plates of those behind it, and takes the tap. Tags lie over all of them.</summary>
    private void DrawNearerLater()
    {
        _signs.Sort(FarFirst);
        var isInOrder = _drawn.Count == _signs.Count;
        for (var i = 0; i < _signs.Count && isInOrder; i++)
            isInOrder = _drawn[i] == _signs[i];
        if (isInOrder)
            return;
        _drawn.Clear();
        _drawn.AddRange(_signs);
        foreach (var sign in _signs)
            if (sign.Overlay.Parent != Transform)
                sign.Overlay.MoveLast();
    }

    /// <summary>A row stands where its first sign would stand alone. A guard's sign makes a little room for that of the city, which stands below it.</summary>
    private void LayOut(int first, int next, IGameWorldState world)
    {
        var isGuard = first > 0 && AreOnOneCell(_signs[first - 1], _signs[first]);
        var isGuarded = next < _signs.Count && AreOnOneCell(_signs[first], _signs[next]);
        var isShared = isGuard || isGuarded || next > first + 1;
        var (place, up) = (_signs[first].Place, _signs[first].Transform.Up);
        if (isGuard)
            place += up * _guardLift * _view.Unit;
        else if (isGuarded)
            place += up * (Vector3.Dot(_signs[next].Place - place, up) + (_guardLift - _rowHeight) * _view.Unit);
        else if (_signs[first].Row == SignRow.Feet && !isShared)
            place += StepBack(_signs[first], world);
        var gap = _signs[first].Row == SignRow.Feet ? _gapAtFeet : _gapOverHeads;
        var left = gap / 2;
        for (var i = first; i < next; i++)
            left -= (_signs[i].Width + gap) / 2;
        for (var i = first; i < next; i++)
        {
            var sign = _signs[i].Transform;
            _signs[i].Share(next > first + 1, IsFar);
            sign.LocalScale = new Vector3(_view.Unit / sign.Parent!.LossyScale.X);
            sign.Position = place + sign.Right * (left + _signs[i].Width / 2) * _view.Unit;
            left += _signs[i].Width + gap;
        }
    }

    /// <summary>For a second row: not from afar, and not while somebody stands before the cell.</summary>
    private bool HasRoomBefore(CellSign sign, IGameWorldState world) =>
        !IsFar && (!world.TryGetCell(sign.Cell, out var cell) || _camera!.GetCellBefore(cell) is not { IsRevealed: true, Units.Count: > 0 });

    /// <summary>So far up that it lies neither on a mountain that rises before its cell nor on the face of who stands there.</summary>
    private Vector3 StepBack(CellSign sign, IGameWorldState world)
    {
        if (sign.IsOnTheWay || !world.TryGetCell(sign.Cell, out var cell) || _camera!.GetCellBefore(cell) is not { IsRevealed: true } before)
            return Vector3.Zero;
        var up = sign.Transform.Up;
        var foot = Vector3.Dot(sign.Place, up) - ((RectTransform)sign.Transform).Rect.Height / 2 * _view.Unit;
        var step = Math.Clamp(Vector3.Dot(before.Transform.Position + GetSummit(before), up) - foot, 0, HighestStep);
        if (before.Units is { Count: > 0 })
            step = Math.Max(step, Vector3.Dot(before.GetUnitPosition(), up) + HeadHeight - foot);
        return up * step;
    }

    /// <summary>The highest place of a cell, from its middle.</summary>
    private Vector3 GetSummit(ABaseCell cell)
    {
        if (CellGround.GetModel(cell)?.Get<MeshFilter>()?.SharedMesh is not { } ground)
            return Vector3.Zero;
        if (!_summits.TryGetValue(ground, out var summit))
        {
            using var vertices = TempList<Vector3>.GetList();
            ground.GetVertices(vertices);
            _summits[ground] = summit = vertices.MaxBy(vertex => vertex.Y);
        }
        return Vector3.Transform(summit, CellGround.GetHeading(cell).ToQuaternion());
    }

    private static bool AreOnOneCell(CellSign a, CellSign b) => a.Cell == b.Cell && a.Row == b.Row && !a.IsOnTheWay && !b.IsOnTheWay;

    private static int FarFirst(CellSign a, CellSign b) => (a.Nearness, a.Number).CompareTo((b.Nearness, b.Number));

    private static int InRows(CellSign a, CellSign b) =>
        (a.Cell.x, a.Cell.y, a.Row, a.IsOnTheWay, a.Order, a.Number).CompareTo((b.Cell.x, b.Cell.y, b.Row, b.IsOnTheWay, b.Order, b.Number));
}
