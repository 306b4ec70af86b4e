using Engine.Animation;
using Engine.Audio;
using Map.Presentation;

namespace Shop;

/// <summary>
/// A wheel with equal fields and a pointer on top. Which field wins is drawn before it turns; it stops wherever that field comes to lie below
/// the pointer. It neither pays nor knows where it stands.
/// </summary>
public sealed class PrizeWheel : Component
{
    private const int FullTurn = 360;
    /// <summary>How far from the middle of its field the pointer may stand, as a share of the way to the edge.</summary>
    private const float MostAside = 0.35f;
    /// <summary>How much faster it turns for who does not want to wait, and after how many seconds: the second click of an impatient hand is none.</summary>
    private const float HurriedPace = 8, SecondsBeforeHurry = 0.5f;

    [Authored] private LuckyWheelReward _rewardPrefab = null!;
    [Authored] private LuckyWheelSegment _segmentPrefab = null!;
    [Authored] private SceneObject _stickPrefab = null!;
    [Authored] private Transform _rewardsParent = null!;
    [Authored] private Transform _segmentParent = null!;
    [Authored] private Transform _sticksParent = null!;
    /// <summary>All that turns.</summary>
    [Authored] private Transform _spinner = null!;
    [Authored] private Transform _wheelHead = null!;

    /// <summary>Seconds, on a clock that runs also while the match is hurried or paused.</summary>
    [Authored] private float _wheelSpinningDuration = 5;
    /// <summary>The way over the time, both from 0 to 1. One of them is drawn.</summary>
    [Authored] private List<Curve> _rotationsCurves = [];
    /// <summary>Whole turns before it looks for its place. One of them is drawn.</summary>
    [Authored] private int[] _rotations = [3, 4, 5];
    /// <summary>Degrees by which a stick pushes the pointer, over the way from the last stick to the next one.</summary>
    [Authored] private Curve _bumpCurve = null!;
    /// <summary>How fast the pointer falls back.</summary>
    [Authored] private float _maxFallDownAngleDeltaPerSecond = 90;
    /// <summary>The share of a field after which the pointer clicks.</summary>
    [Authored] private float _percentageOfBumpWhenToClick = 0.8f;

    private readonly List<LuckyWheelSegment> _segments = [];
    private float _elapsed;
    private float _pace = 1;

    /// <summary>New prizes, clockwise from the top.</summary>
    public void SetupSegments(IReadOnlyList<SingleLuckyWheelPoolMember> prizes, Color[] colors)
    {
        foreach (var parent in new[] { _rewardsParent, _segmentParent, _sticksParent })
            foreach (var child in parent.Children)
                Destroy(child.SceneObject);
        _segments.Clear();
        _spinner.LocalRotation = Quaternion.Identity;
        for (var i = 0; i < prizes.Count; i++)
        {
            var segment = Place(_segmentPrefab, _segmentParent, i);
            segment.Initialize(1f / prizes.Count, colors[i % colors.Length]);
            _segments.Add(segment);
            Place(_rewardPrefab, _rewardsParent, i).Initialize(prizes[i]);
            Place(_stickPrefab.Transform, _sticksParent, i + 0.5f);
        }

        T Place<T>(T template, Transform parent, float field) where T : Component
        {
            var copy = Copy(template, parent);
            copy.Transform.LocalRotation = Maths.Euler(0, 0, -field * FullTurn / prizes.Count);
            return copy;
        }
    }

    /// <summary>Ends the present turn soon.</summary>
    public void Hurry() => _pace = _elapsed > SecondsBeforeHurry ? HurriedPace : 1;

    /// <summary>Turns until the field with this number has won.</summary>
    public IEnumerator WheelSpinningAnimation(int field)
    {
        var count = _segments.Count;
        var mostAside = FullTurn / 2f / count * MostAside;
        // Fields follow each other clockwise, and the wheel turns the other way: each field's own angle brings it to the top.
        var stop = (RandomHelper.RandomItem(_rotations) + (float)field / count) * FullTurn + GlobalRandom.Range(-mostAside, mostAside);
        var way = RandomHelper.RandomItem(_rotationsCurves)!;
        var (pointer, clicked) = (0f, -1);
        (_elapsed, _pace) = (0, 1);
        while (_elapsed < _wheelSpinningDuration)
        {
            yield return null;
            _elapsed += Clock.UnscaledDelta * _pace;
            var angle = stop * way.Evaluate(Math.Min(1, _elapsed / _wheelSpinningDuration));
            _spinner.LocalRotation = Maths.Euler(0, 0, angle);

            var sticks = angle * count / FullTurn + 0.5f;
            var toNextStick = sticks % 1;
            pointer = Math.Min(_bumpCurve.Evaluate(toNextStick), Maths.MoveTowards(pointer, 0, _maxFallDownAngleDeltaPerSecond * Clock.UnscaledDelta));
            _wheelHead.LocalRotation = Maths.Euler(0, 0, pointer);
            if ((int)sticks == clicked || toNextStick <= _percentageOfBumpWhenToClick)
                continue;
            clicked = (int)sticks;
            SoundSystem.Play(Sounds.WheelSpinClick);
        }
        _wheelHead.LocalRotation = Quaternion.Identity;
        _segments[field].PlayWinGlowAnim();
    }
}
