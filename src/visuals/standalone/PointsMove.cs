using Wendamar.Framework.Core;

namespace Wendamar.Framework.Visuals;

/// <summary>Moves its object from one point to the next.</summary>
public sealed class PointsMove : UpdateInEditorCore
{
    /// <summary>A point counts as reached from here on, so corners are cut a little.</summary>
    private const float Near = 1;

    /// <summary>After the last point comes the first.</summary>
    [Authored] public bool _Loop;
    /// <summary>Begins on the first point, and not where it stands.</summary>
    [Authored] public bool _FistPositionSet;
    /// <summary>Units of the world in a second.</summary>
    [Authored] public float _Speed;
    [Authored] public SceneObject[] _Positions = [];
    [Authored] public int _IndexStart;

    private readonly List<Vector3> _points = [];
    private int _target;
    private bool _isFinished = true;

    /// <summary>Tells the way from one point to the next when it heads there.</summary>
    public event EventHandler<Vector3>? DIRECTION_CHANGE;

    public void AddPosition(Vector3 point) => _points.Add(point);

    /// <summary>Starts over.</summary>
    public void Refresh()
    {
        if (_IndexStart < 0 || _IndexStart >= _points.Count)
            return;
        _isFinished = false;
        _target = _IndexStart;
        if (!_FistPositionSet)
            return;
        Transform.Position = _points[_IndexStart];
        _target = Math.Min(_IndexStart + 1, _points.Count - 1);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _points.Clear();
        _points.AddRange(_Positions.Where(position => position.Exists()).Select(position => position.Transform.Position));
        Refresh();
    }

    protected override void OnUpdate()
    {
        if (_isFinished)
            return;
        var from = _points[_target];
        Transform.Position = Maths.MoveTowards(Transform.Position, from, _Speed * GetDeltaTime());
        if (Vector3.Distance(Transform.Position, from) >= Near)
            return;
        if (_target == _points.Count - 1 && (!_Loop || _points.Count == 1))
        {
            _isFinished = true;
            return;
        }
        _target = (_target + 1) % _points.Count;
        DIRECTION_CHANGE?.Invoke(this, _points[_target] - from);
    }
}
