using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.View.Behaviour;

public sealed class ViewAnimationBehaviour : AComponentViewBehaviour<ClipPlayer>;

public sealed class ViewAnimatorBehaviour : AComponentViewBehaviour<Animator>
{
    /// <summary>The animator runs on while its view is hidden.</summary>
    [Authored] public bool IgnoreViewVisibility;

    protected override bool IsSwitching => !IgnoreViewVisibility;
}

/// <summary>For views that play particles themselves.</summary>
public class ViewParticleSystemBehaviour : AComponentViewBehaviour<ParticleSystem>
{
    protected override bool IsSwitching => false;
}

public sealed class ViewParticlesBehaviour : AComponentViewBehaviour<ParticleSystem>
{
    /// <summary>The particles stay while their view is hidden.</summary>
    [Authored] public bool IgnoreViewVisibility;

    protected override bool IsSwitching => !IgnoreViewVisibility;
}

public sealed class ViewRectMask2DBehaviour : AComponentViewBehaviour<RectMask>;

public sealed class ViewTextBehaviour : AComponentViewBehaviour<Text>;

public sealed class ViewTrailRendererBehaviour : AComponentViewBehaviour<TrailRenderer>;
