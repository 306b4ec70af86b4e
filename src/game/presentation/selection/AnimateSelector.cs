/*
 * Runs a short growth of the selector materials, from 0 to full size, after each selected cell or
 * unit. Animate sets the scale to 0 and enables the component, EachFrame raises it, and at 1 the
 * component switches itself off until the next selection. The scale is written into the materials
 * themselves, so WhenStarted notes their values and WhenDestroyed writes them back.
 */
using Engine.Rendering;

namespace Map.Presentation;

/// <summary>Marks on the map grow from their middle whenever something is selected.</summary>
public sealed class AnimateSelector : Component
{
    /// <summary>Full sizes in a second.</summary>
    private const float Speed = 6;
    private static readonly int ScaleName = NameId.Of("_Scale");

    [Authored] private List<Material> selectorMats = [];

    private readonly EventSubscriptions _subscriptions = new();
    /// <summary>
    /// Matches selectorMats by index; it stays empty until WhenStarted, and then Zip restores
    /// nothing.
    /// </summary>
    private float[] origScales = [];
    private float _scale = 1;

    public void Animate()
    {
        IsEnabled = true;
        SetScale(0);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        origScales = [.. selectorMats.Select(material => material.GetFloat(ScaleName))];
        if (!AGame.HasInstance || !AGame.TryGetService(out IMapEventAggregator? events))
            return;
        _subscriptions.Add<SelectCellEvent>(events, _ => Animate());
        _subscriptions.Add<SelectUnitEvent>(events, _ => Animate());
    }

    /// <summary>The materials outlive the match.</summary>
    protected override void WhenDestroyed()
    {
        _subscriptions.End();
        foreach (var (material, scale) in selectorMats.Zip(origScales))
            material.SetFloat(ScaleName, scale);
        base.WhenDestroyed();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        // With frames of 0.05 seconds each step is 0.3: 0.3, 0.6, 0.9, then 1 by the limit.
        SetScale(Math.Min(1, _scale + Clock.Delta * Speed));
        IsEnabled = _scale < 1;
    }

    private void SetScale(float scale)
    {
        _scale = scale;
        foreach (var material in selectorMats)
            material.SetFloat(ScaleName, scale);
    }
}
