namespace Tavu.View;

/// <summary>A row of equal parts, as many as there are steps.</summary>
public sealed class ProgressBarSegmentsController : Component
{
    [Authored] private readonly List<SceneObject> _segments = [];
    [Authored] public SceneObject SegmentPrefab = null!;

    public void SetSegmentCount(int count)
    {
        while (_segments.Count < count)
            _segments.Add(Copy(SegmentPrefab, Transform));
        for (var i = 0; i < _segments.Count; i++)
            _segments[i].SetActive(i < count);
    }
}
